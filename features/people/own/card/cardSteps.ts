import { onDone, onUnknown } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { tell } from '#/ui-kit/dialog';

const { saveFundrixUserCard, LoadCurrentUserFundrixCard } = myMechanicAction;

/** What somebody hears who has saved their payment card. */
export const cardSteps = [
  onDone(saveFundrixUserCard, (_answer) => {
    tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
  // The same card may be saved twice.
  onUnknown(saveFundrixUserCard, () => {
    tell({ text: 'dialog_error_occurred' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
];
