import { Keyboard, StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '#/ui-kit/base/Button';

/** The one button of a sign-in form; while it waits for input it is fainter. */
export function SubmitButton({ style, onPress, isBusy, ...rest }: ButtonProps) {
  // A wheel in the button would turn beside the loader that lies over the form.
  const submit = () => {
    if (isBusy) return undefined;
    // A phone's keyboard would go on writing into a field whose page has slid away.
    Keyboard.dismiss();
    return onPress?.();
  };
  return (
    <Button
      eventName="login_otp_verify"
      {...rest}
      onPress={submit}
      style={[styles.button, rest.disabled && styles.waiting, style]}
      textStyle={styles.text}
    />
  );
}

const styles = StyleSheet.create({
  button: { height: 50 },
  waiting: { opacity: 0.7 },
  text: { fontSize: 16 },
});
