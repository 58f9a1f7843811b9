import { myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { missionSlices, missionEpics } from '#/features/missions/missionEpics';

const slices = {
  currentInfo: {
    ...missionSlices,
    /** Who is signed in, and whether somebody else acts as them. */
    userInfo: myCommonReducer.userInfo,
  },
};
export type State = StateOf<typeof slices>;

export const businessGoalsStore = createScreenStore(slices, missionEpics({ kind: 'IND', expand: 'Nodes' }));
