import type { ApiError } from '#/data/records';
import type { AlertOptions } from '#/ui-kit/dialog';

/** Explains why a password was refused. Only "invalid_grant" means that it is wrong. */
export const passwordRefusalAlert = (refusal: ApiError | null): AlertOptions => ({
  text: refusal?.error === 'invalid_grant' ? 'account_or_password_error' : 'dialog_error_occurred',
});
