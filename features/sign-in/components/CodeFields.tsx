/*
 * Renders the step in which the user types a one-time code and confirms it. The caller owns the
 * code: OtpFormContent reports input through onCodeChange, and the updated code prop then decides
 * whether the button is enabled. Completing the code submits nothing by itself; onVerify is only
 * reached through the button.
 */
import { type Ref, useEffect, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewInstance } from 'react-native';
import { Text } from '#/ui-kit/base/Text';
import { Touchable } from '#/ui-kit/base/Touchable';
import type { TextKey } from '#/ui-kit/texts';
import { type IOtpFormProps, type OtpForm, OtpFormContent } from '#/ui-kit/widgets/OtpFormContent';
import { SubmitButton } from './SubmitButton';

const codeLength = 6;

interface CodeFieldsProps {
  code: string;
  onCodeChange: (code: string) => void;
  codeRef?: Ref<OtpForm>;
  notReceivedText?: TextKey;
  resendText?: TextKey;
  resendStyle?: StyleProp<TextStyle>;
  otpProps?: IOtpFormProps['otpProps'];
  /** Returns to the step that requests the code. */
  onRetry: () => void;
  onVerify: () => unknown;
  isLoading?: boolean;
}

/** Fields for a one-time code. */
export function CodeFields({
  code,
  onCodeChange,
  codeRef,
  notReceivedText = 'login_otp_not_received',
  resendText = 'login_button_again',
  resendStyle,
  otpProps,
  onRetry,
  onVerify,
  isLoading,
}: CodeFieldsProps) {
  const button = useRef<ViewInstance>(null);
  // Checks the length only, so 5 characters leave the button disabled and any 6 enable it.
  const isComplete = code.length === codeLength;
  // Completing the code removes the focus from its last field. Move it to the button, so that Enter submits.
  useEffect(() => {
    // Runs after the render that enabled the button, which matters because browsers don't focus a
    // disabled one. The effect depends on isComplete and not on code, so focus moves when the code
    // becomes complete, not on each keystroke.
    if (isComplete && Platform.OS === 'web') button.current?.focus();
  }, [isComplete]);
  return (
    <>
      <OtpFormContent ref={codeRef} count={codeLength} onSubmit={onCodeChange} otpProps={otpProps} />
      {/* Test tools read the code here. */}
      <TextInput testID="otp_field" value={code} editable={false} aria-hidden tabIndex={-1} style={styles.hidden} />
      <View style={styles.resend}>
        <Text text={notReceivedText} color="SoftGray" />
        <Touchable role="link" eventName="login_otp_retry" hitSlop={10} onPress={onRetry}>
          <Text text={resendText} weight="700" color="PrimaryColor" style={resendStyle} />
        </Touchable>
      </View>
      <SubmitButton
        ref={button}
        text="login_confirm_otp"
        disabled={!isComplete}
        isBusy={isLoading}
        onPress={onVerify}
      />
    </>
  );
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', width: 0, height: 0, padding: 0, borderWidth: 0, opacity: 0 },
  resend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 8, rowGap: 4 },
});
