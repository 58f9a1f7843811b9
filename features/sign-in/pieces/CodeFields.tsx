import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base/Text';
import { Touchable } from '#/ui-kit/base/Touchable';
import type { TextKey } from '#/ui-kit/texts';
import { type OtpForm, OtpFormContent } from '#/ui-kit/widgets/OtpFormContent';
import { SubmitButton } from './SubmitButton';

const codeLength = 6;

interface CodeFieldsProps {
  code: string;
  onCodeChange: (code: string) => void;
  codeRef?: Ref<OtpForm>;
  notReceived?: TextKey;
  again?: TextKey;
  /** Back to where the code was asked for. */
  onRetry: () => void;
  onVerify: () => void;
  isLoading?: boolean;
}

/** Entry of the one-time code that somebody has been sent. */
export function CodeFields({
  code,
  onCodeChange,
  codeRef,
  notReceived = 'login_otp_not_received',
  again = 'login_button_again',
  onRetry,
  onVerify,
  isLoading,
}: CodeFieldsProps) {
  return (
    <>
      <OtpFormContent ref={codeRef} count={codeLength} onSubmit={onCodeChange} />
      <View style={styles.again}>
        <Text text={notReceived} color="SoftGray" />
        <Touchable role="link" label="login_otp_retry" hitSlop={10} onPress={onRetry}>
          <Text text={again} weight="700" color="PrimaryColor" />
        </Touchable>
      </View>
      <SubmitButton text="login_confirm_otp" disabled={code.length !== codeLength} isBusy={isLoading} onPress={onVerify} />
    </>
  );
}

const styles = StyleSheet.create({
  again: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 8, rowGap: 4 },
});
