import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base/Text';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { CodeFields } from './CodeFields';
import type { CodeFormProps } from './codeForm';
import { SignInLayout } from './SignInLayout';
import { SlidingPages } from './SlidingPages';
import { useCodeEntry } from './useCodeEntry';

interface CodeSignInProps extends CodeFormProps {
  /** Title and description appear above the code. */
  title: string;
  description: string;
  /** Clears the fields of the first step. */
  onClear: () => void;
  /** Sends another code when the last one has expired. Without it, the user returns to the first step. */
  onRefresh?: () => void;
  /** The first step, which requests the code. */
  children: ReactNode;
}

/** A sign-in in two steps: the user requests a code and enters it. */
export function CodeSignIn({ title, description, children, ...form }: CodeSignInProps) {
  const { Space } = useTheme();
  const { activeIndex, isLoading, onOtpSubmit } = form;
  const { fields, timerText, onShown } = useCodeEntry(form);
  const pageStyle = { paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard };
  return (
    <SignInLayout title="login_button">
      <SlidingPages index={activeIndex === 1 ? 0 : 1} onShown={onShown}>
        <View style={pageStyle}>{children}</View>
        <View style={pageStyle}>
          <Text size="HeaderSize" weight="600" align="center">
            {title}
          </Text>
          <View style={styles.row}>
            <Text color="SoftGray" style={styles.description}>
              {description}
            </Text>
            <Text weight="600" color="PrimaryColor" role="timer" style={styles.timer}>
              {timerText}
            </Text>
          </View>
          <CodeFields {...fields} isLoading={isLoading} onVerify={() => onOtpSubmit(fields.code)} />
        </View>
      </SlidingPages>
      <Loader isLoading={isLoading} />
    </SignInLayout>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-start', gap: 12 },
  description: { flex: 1 },
  // Digits of equal width keep the text beside them from moving.
  timer: { fontVariant: ['tabular-nums'] },
});
