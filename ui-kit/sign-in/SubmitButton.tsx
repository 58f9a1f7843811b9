import { StyleSheet } from 'react-native';
import { isTenantOf } from '../../config/isTenantOf';
import { Button, type ButtonProps } from '../base/Button';
import { useTheme } from '../theme';

/** The one button of a sign-in form; while it waits for input it is fainter. */
export function SubmitButton({ style, ...rest }: ButtonProps) {
  const { AppTheme, Colors } = useTheme();
  const dark = isTenantOf(AppTheme, 'Hollisbrand') && { backgroundColor: Colors.PrimaryDarkColor, borderWidth: 0 };
  return (
    <Button
      label="login_otp_verify"
      {...rest}
      style={[styles.button, dark, rest.disabled && styles.waiting, style]}
      textStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  button: { height: 50 },
  waiting: { opacity: 0.7 },
  text: { fontSize: 16 },
});
