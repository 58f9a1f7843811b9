import { onSuccess } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';

const { loadFormDefinitionDuels, loadRemainingDuels } = myMechanicAction;

/** Loads how many duels the user has left, which the server counts by form definition. */
export const countDuels = onSuccess(loadFormDefinitionDuels, (definitions) => {
  const [first] = definitions ?? [];
  return first && loadRemainingDuels.trigger(first.FormDefinitionId);
});
