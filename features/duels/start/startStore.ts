import { createScreenStore, onSuccess, type StateOf } from '#/data/core';
import { myCommonReducer } from '#/data/common';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';

const { loadFormDefinitionDuels, loadRemainingDuels } = myMechanicAction;

const slices = {
  currentInfo: {
    formDefinitions: myMechanicReducer.formDefinitions,
    remainingDuelCount: myMechanicReducer.remainingDuelCount,
    params: myCommonReducer.params,
  },
};
export type StartState = StateOf<typeof slices>;

/** Duels are counted by what they are played with. */
const countDuels = onSuccess(loadFormDefinitionDuels, (definitions, { meta }) => {
  const [first] = definitions ?? [];
  return first && loadRemainingDuels.trigger(first.FormDefinitionId, { name: meta.name });
});

export const startStore = createScreenStore(slices, [countDuels]);
