import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FundrixCard } from '#/data/records';

/** Saves the payment card and shows an alert with the result. */
export async function saveCard({ sendSilently, sendRequest, screen }: SliceApi, card: FundrixCard): Promise<void> {
  const result = await sendSilently(myMechanicAction.saveFundrixUserCard, card);
  const button = 'dialog_okay';
  if (result.isSuccess) {
    screen.showAlert({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button });
  } else if (result.refusal) return screen.showError(result, { button });
  // The response was lost. Trying again is safe: the input is kept, and saving twice creates no second card.
  else screen.showAlert({ text: 'dialog_error_occurred_try_again', button });
  void sendRequest(myMechanicAction.LoadCurrentUserFundrixCard);
}
