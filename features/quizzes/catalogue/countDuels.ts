import { onSuccess } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';

const { loadFormDefinitionDuels, loadRemainingDuels } = myMechanicAction;

/** How many duels somebody may still begin is counted by what they are played with. */
export const countDuels = onSuccess(loadFormDefinitionDuels, (definitions) => {
  const [first] = definitions ?? [];
  return first && loadRemainingDuels.trigger(first.FormDefinitionId);
});
