import { useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import { useLatest } from '../useLatest';
import { useTimer } from '../useTimer';

/** The state of a text field that is validated on every change, and by `validateFields`. */
export function useValidatedField(isValid: (text: string) => boolean) {
  const field = useRef<TextInputInstance>(null);
  const [text, setText] = useState('');
  const [hasError, setError] = useState(false);
  const latest = useLatest({ text, isValid });

  return {
    field,
    text,
    hasError,
    change(next: string) {
      setText(next);
      setError(!isValid(next));
    },
    check(): boolean {
      const isTextValid = latest.current.isValid(latest.current.text);
      setError(!isTextValid);
      return isTextValid;
    },
    clear() {
      setText('');
      setError(false);
    },
  };
}

export type ValidatedField = ReturnType<typeof useValidatedField>;

/** Validates the fields of a form and focuses the first invalid one. */
export function validateFields(...fields: ValidatedField[]): boolean {
  const invalid = fields.filter((one) => !one.check());
  invalid[0]?.field.current?.focus();
  return !invalid.length;
}

const recheckMs = 300;

/** The fields of a new password and its confirmation. Typing in the second also validates the first. */
export function useNewPassword(isValid: (text: string) => boolean) {
  const password = useValidatedField(isValid);
  const confirmation = useValidatedField((text) => text !== '' && text === password.text);
  const timer = useTimer();

  const changeConfirmation = (text: string) => {
    confirmation.change(text);
    timer.start(() => {
      password.check();
      confirmation.check();
    }, recheckMs);
  };
  return { password, confirmation: { ...confirmation, change: changeConfirmation } };
}
