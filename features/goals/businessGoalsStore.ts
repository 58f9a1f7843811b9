import { myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { missionSlices, missionSteps } from '#/features/missions/missionSteps';

const slices = {
  currentInfo: {
    ...missionSlices,
    /** Who is signed in, and whether somebody else acts as them. */
    userInfo: myCommonReducer.userInfo,
  },
};
export type State = StateOf<typeof slices>;

export const businessGoalsStore = createScreenStore(slices, missionSteps({ kind: 'IND', expand: 'Nodes' }));
