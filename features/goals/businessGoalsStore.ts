import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, onSuccess, type Run, type StateOf } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { missionSlices, missionSteps } from '#/features/missions/missionSteps';
import { keepGoals } from './keptGoals';

const slices = {
  currentInfo: {
    ...missionSlices,
    /** Who is signed in, and whether somebody else acts as them. */
    userInfo: myCommonReducer.userInfo,
  },
};
export type State = StateOf<typeof slices>;

const keepOwnGoals = onSuccess(myMechanicAction.loadCurrentUserMissions, (_page, { state }: Run<State>) =>
  keepGoals(state.currentInfo),
);

/** The goals may arrive before it is known whose they are. */
const keepEarlyGoals = onSuccess(myCommonAction.loadAuthInfo, (_info, { state }: Run<State>) => {
  if (state.currentInfo.userMissions?.length) keepGoals(state.currentInfo);
});

export const businessGoalsStore = createScreenStore(slices, [
  ...missionSteps({ kind: 'IND', expand: 'Nodes' }),
  keepOwnGoals,
  keepEarlyGoals,
]);
