import type { ScreenHandle } from '#/data/core';
import type { ApiError } from '#/data/records';
import { QuizErrorMessage } from '#/ui-kit/texts';

/** Says why the server has refused a join: with the text for the code, or else with the server's own message. */
export function showJoinError(screen: ScreenHandle, refusal: ApiError | null): void {
  const message = QuizErrorMessage(refusal?.ErrorCode) || refusal?.ErrorMessages?.[0];
  screen.showAlert({ text: message ? { literal: message } : 'join_exam_error' });
}
