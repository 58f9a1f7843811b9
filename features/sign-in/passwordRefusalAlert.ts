import type { ApiError } from '#/data/records';
import type { AlertOptions } from '#/ui-kit/dialog';
import type { TextKey } from '#/ui-kit/texts';

const texts: Partial<Record<number, TextKey>> = {
  400: 'account_or_password_error',
  401: 'account_or_password_error',
  403: 'account_or_password_error',
  404: 'account_or_password_error',
  422: 'account_or_password_error',
  // The server has locked the account.
  423: 'login_too_many_attempts',
  429: 'login_too_many_attempts',
};

/** Explains why the user couldn't sign in. Without a refusal, nothing is known about the password. */
export const passwordRefusalAlert = (refusal: ApiError | null): AlertOptions => ({
  text: texts[refusal?.status ?? 0] ?? 'dialog_error_occurred',
});
