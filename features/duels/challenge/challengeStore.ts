import { createScreenStore, type StateOf } from '#/data/core';
import { myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import { activeRouteName, navigateBack } from '#/ui-kit/navigation';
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
const leave = () => activeRouteName() === 'Teammates' && navigateBack(2);

export const challengeStore = createScreenStore(slices, tellRequestSent(leave));
