import { createScreenStore, type StateOf } from '#/data/core';
import { myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import { tellRequestSent } from '../duelRequests';

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    teammates: myMechanicReducer.teammates,
    formDefinitions: myMechanicReducer.formDefinitions,
  },
};
export type ChallengeState = StateOf<typeof slices>;

// Back past the lobby, to where duels begin.
export const challengeStore = createScreenStore(slices, tellRequestSent(2));
