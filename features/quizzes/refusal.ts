import type { ApiError } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { QuizErrorMessage, type TextKey } from '#/ui-kit/texts';

/** Says why the server doesn't let somebody into a form, in the words of the code or else in its own. */
export function tellRefusal(
  { ErrorCode, ErrorMessages }: ApiError,
  otherwise: TextKey = 'dialog_error_occurred_try_again',
): void {
  const own = QuizErrorMessage(ErrorCode) || ErrorMessages?.[0];
  tell({ text: own ? { own } : otherwise });
}

export const tellJoinFailure = () => tell({ text: 'join_exam_error' });
