import type { Asking } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FundrixCard } from '#/data/records';

/** Saves somebody's payment card, and says what has become of it. */
export async function saveCard({ attempt, ask, screen }: Asking, card: FundrixCard): Promise<void> {
  const end = await attempt(myMechanicAction.saveFundrixUserCard, card);
  const button = 'dialog_okay';
  if (end.isDone) screen.tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button });
  else if (end.refusal) return screen.tellFailure(end, { button });
  // What was typed is still there, and nothing is there twice when it is sent again.
  else screen.tell({ text: 'dialog_error_occurred_try_again', button });
  void ask(myMechanicAction.LoadCurrentUserFundrixCard);
}
