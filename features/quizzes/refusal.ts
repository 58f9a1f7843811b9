import type { ApiError } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { QuizErrorMessage, t, type TextKey } from '#/ui-kit/texts';

/** Why the server doesn't let somebody into a form, in the words of the code or else in its own. */
export const refusalText = (
  { ErrorCode, ErrorMessages }: ApiError,
  otherwise: TextKey = 'dialog_error_occurred_try_again',
): string => QuizErrorMessage(ErrorCode) || ErrorMessages?.[0] || t(otherwise);

export const tellRefusal = (refusal: ApiError, otherwise?: TextKey): void =>
  tell({ text: { own: refusalText(refusal, otherwise) } });

export const tellJoinFailure = () => tell({ text: 'join_exam_error' });
