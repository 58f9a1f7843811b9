import { createScreenStore, type StateOf } from '#/data/core';
import { myCommonReducer } from '#/data/common';
import { myMechanicReducer } from '#/data/mechanic';
import { countDuels } from '#/features/quizzes/catalogue/countDuels';

const slices = {
  currentInfo: {
    formDefinitions: myMechanicReducer.formDefinitions,
    remainingDuelCount: myMechanicReducer.remainingDuelCount,
    params: myCommonReducer.params,
  },
};
export type StartState = StateOf<typeof slices>;

export const startStore = createScreenStore(slices, [countDuels]);
