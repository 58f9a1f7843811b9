import { onDone, onRefused, onUnknown } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { ApiError } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

const { saveFundrixUserCard, LoadCurrentUserFundrixCard } = myMechanicAction;

const tellFailure = ({ ErrorMessages }: ApiError) =>
  tell({ text: { own: ErrorMessages?.[0] || t('dialog_error_occurred') }, button: 'dialog_okay' });

/** What somebody hears who has saved their payment card. */
export const cardSteps = [
  onDone(saveFundrixUserCard, (_answer) => {
    tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
  onRefused(saveFundrixUserCard, tellFailure),
  onUnknown(saveFundrixUserCard, () => {
    tellFailure({});
    return LoadCurrentUserFundrixCard.trigger(null);
  }),
];
