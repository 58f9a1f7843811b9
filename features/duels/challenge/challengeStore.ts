import { createScreenStore, type StateOf } from '#/data/core';
import { myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    teammates: myMechanicReducer.teammates,
    formDefinitions: myMechanicReducer.formDefinitions,
  },
};
export type ChallengeState = StateOf<typeof slices>;

export const challengeStore = createScreenStore(slices);
