import { Keyboard, StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '#/ui-kit/base/Button';

/** The submit button of a sign-in form. It looks faint while it is disabled. */
export function SubmitButton({ style, onPress, isBusy, ...rest }: ButtonProps) {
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
      // Forms that pass `isBusy` have a loader.
      hasSpinner={isBusy === undefined}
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
