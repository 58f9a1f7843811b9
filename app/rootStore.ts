import { createScreenStore, type StateOf } from '../data/core';
import { myCommonEpic, myCommonReducer } from '../data/common';
import { systemReducer } from './systemActions';

const slices = {
  currentInfo: {
    /** Who is signed in, and whether somebody else acts as them. */
    userInfo: myCommonReducer.userInfo,
    connectionStatus: myCommonReducer.connectionStatus,
    tooltip: systemReducer.tooltip,
    showBest: systemReducer.showBest,
    params: myCommonReducer.params,
    activeTour: systemReducer.activeTour,
  },
};

export type RootState = StateOf<typeof slices>;

/** What lies around all screens: banners, tour, duels that wait for an answer. */
export const rootStore = createScreenStore(slices, [
  myCommonEpic.loadAuthInfo,
  myCommonEpic.saveLoggerLog,
  myCommonEpic.loadCurrentUserParams,
]);
