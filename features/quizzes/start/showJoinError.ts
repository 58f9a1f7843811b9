import type { ScreenHandle } from '#/data/core';
import type { ApiError } from '#/data/records';
import { QuizErrorMessage } from '#/ui-kit/texts';

/** Why the server doesn't let somebody into a form, in the words of the code or else in its own. */
export function showJoinError(screen: ScreenHandle, refusal: ApiError | null): void {
  const own = QuizErrorMessage(refusal?.ErrorCode) || refusal?.ErrorMessages?.[0];
  screen.showAlert({ text: own ? { own } : 'join_exam_error' });
}
