import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { t, type TextKey, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { type OtpForm, OtpFormContent } from '../widgets/OtpFormContent';
import { SubmitButton } from './SubmitButton';

export const codeLength = 6;

interface CodePageProps {
  title: string;
  description: string;
  /** What is left of the code's time. */
  timerText?: string;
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
export function CodePage({
  title,
  description,
  timerText,
  code,
  onCodeChange,
  codeRef,
  notReceived = 'login_otp_not_received',
  again = 'login_button_again',
  onRetry,
  onVerify,
  isLoading,
}: CodePageProps) {
  const { Space } = useTheme();
  useLanguage();
  return (
    <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard }}>
      <Text size="HeaderSize" weight="600" align="center">
        {title}
      </Text>
      <View style={styles.row}>
        <Text color="SoftGray" align={timerText ? 'left' : 'center'} style={styles.description}>
          {description}
        </Text>
        {timerText && (
          <Text weight="600" color="PrimaryColor" role="timer" style={styles.timer}>
            {timerText}
          </Text>
        )}
      </View>
      <OtpFormContent ref={codeRef} count={codeLength} onSubmit={onCodeChange} />
      <View style={styles.again}>
        <Text text={notReceived} color="SoftGray" />
        <Touchable role="link" label="login_otp_retry" hitSlop={10} onPress={onRetry}>
          <Text weight="700" color="PrimaryColor">
            {t(again)}
          </Text>
        </Touchable>
      </View>
      <SubmitButton text="login_confirm_otp" disabled={code.length !== codeLength} isBusy={isLoading} onPress={onVerify} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-start', gap: 12 },
  description: { flex: 1 },
  // Numbers of equal width, so that the text beside them stands still.
  timer: { fontVariant: ['tabular-nums'] },
  again: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 8, rowGap: 4 },
});
