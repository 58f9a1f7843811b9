import { onDone, onRefused, onUnknown } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { tell, tellRefusal } from '#/ui-kit/dialog';

const { saveFundrixUserCard, LoadCurrentUserFundrixCard } = myMechanicAction;

/** What somebody hears who has saved their payment card. */
export const cardSteps = [
  onDone(saveFundrixUserCard, (_answer) => {
    tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
  onRefused(saveFundrixUserCard, (refusal) => tellRefusal(refusal, { button: 'dialog_okay' })),
  // What was typed is still there, and nothing is there twice when it is sent again.
  onUnknown(saveFundrixUserCard, () => {
    tell({ text: 'dialog_error_occurred_try_again', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
];
