import { onDone, onRefused, onUnknown } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { tell, tellRefusal, tellUnknown } from '#/ui-kit/dialog';

const { saveFundrixUserCard, LoadCurrentUserFundrixCard } = myMechanicAction;

/** What somebody hears who has saved their payment card. */
export const cardSteps = [
  onDone(saveFundrixUserCard, (_answer) => {
    tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
  onRefused(saveFundrixUserCard, (refusal) => tellRefusal(refusal, { button: 'dialog_okay' })),
  onUnknown(saveFundrixUserCard, () => {
    tellUnknown({ button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
];
