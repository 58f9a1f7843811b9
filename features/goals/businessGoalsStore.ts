import { myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { missionSlices, missionEpics } from '#/features/missions/missionEpics';

const slices = {
  currentInfo: {
    ...missionSlices,
    /** The signed-in user, and whether an administrator impersonates them. */
    userInfo: myCommonReducer.userInfo,
  },
};
export type State = StateOf<typeof slices>;

export const businessGoalsStore = createScreenStore(slices, missionEpics({ kind: 'IND', expand: 'Nodes' }));
