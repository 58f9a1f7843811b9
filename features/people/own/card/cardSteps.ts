import { onFailure, onSuccess } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { ApiError } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { t, type TextKey } from '#/ui-kit/texts';

const { saveFundrixUserCard, LoadCurrentUserFundrixCard } = myMechanicAction;

const refuse = (error: unknown, otherwise: TextKey) =>
  tell({ text: { own: (error as ApiError | null)?.ErrorMessages?.[0] || t(otherwise) }, button: 'dialog_okay' });

/** What somebody hears who has saved their payment card. */
export const cardSteps = [
  onSuccess(saveFundrixUserCard, (answer, { meta }) => {
    if (!answer) return null;
    if (answer.IsError) return refuse(answer, 'dialog_error_occurred');
    tell({ title: 'congratulations', text: 'fundrix_success_update', icon: 'success', button: 'dialog_okay' });
    return LoadCurrentUserFundrixCard.trigger(null, meta);
  }),
  onFailure(saveFundrixUserCard, (error) => refuse(error, 'dialog_error_occurred_try_again')),
];
