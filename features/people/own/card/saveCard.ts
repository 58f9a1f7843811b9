import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FundrixCard } from '#/data/records';

/** Saves somebody's payment card, and says what has become of it. */
export async function saveCard({ sendSilently, sendRequest, screen }: SliceApi, card: FundrixCard): Promise<void> {
  const result = await sendSilently(myMechanicAction.saveFundrixUserCard, card);
  const button = 'dialog_okay';
  if (result.isSuccess) {
    screen.showAlert({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button });
  } else if (result.refusal) return screen.showError(result, { button });
  // What was typed is still there, and nothing is there twice when it is sent again.
  else screen.showAlert({ text: 'dialog_error_occurred_try_again', button });
  void sendRequest(myMechanicAction.LoadCurrentUserFundrixCard);
}
