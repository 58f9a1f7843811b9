import { Keyboard, StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '#/ui-kit/base/Button';

/** The submit button of a sign-in form. It looks faint while it is disabled. */
export function SubmitButton({ style, onPress, isBusy, ...rest }: ButtonProps) {
  // Don't pass `isBusy` on: the loader over the form already shows it.
  const submit = () => {
    if (isBusy) return undefined;
    // A phone's keyboard would keep typing into a field that is no longer visible.
    Keyboard.dismiss();
    return onPress?.();
  };
  return (
    <Button
      eventName="login_otp_verify"
      {...rest}
      onPress={submit}
      style={[styles.button, rest.disabled && styles.disabled, style]}
      textStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  button: { height: 50 },
  disabled: { opacity: 0.7 },
  text: { fontSize: 16 },
});
