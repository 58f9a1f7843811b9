import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { myFormAction, myFormReducer } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { bestOfMonthEpics } from './bestOfMonth';
import { pingEpic } from './connection/pingEpic';
import { currentRoot } from './routes/currentRoot';
import { systemAction, systemReducer } from './systemActions';

const slices = {
  currentInfo: {
    /** The user whom an administrator impersonates. */
    userInfo: myCommonReducer.userInfo,
    forms: myFormReducer.duelRequests,
    connectionStatus: myCommonReducer.connectionStatus,
    tooltip: systemReducer.tooltip,
    showBest: systemReducer.showBest,
    mostValuableParties: myMechanicReducer.mostValuableParties,
    params: myCommonReducer.params,
    activeTour: systemReducer.activeTour,
  },
};

export type RootState = StateOf<typeof slices>;

/** The store of everything around the screens: banners, tour and duel requests. */
export const rootStore = createScreenStore(slices, [
  ...(currentRoot === 'T' ? bestOfMonthEpics(setShowBestTable) : []),
  ...(currentRoot === 'V' ? [pingEpic] : []),
]);

/** Loads the duel requests of colleagues for the duel banner. */
export function loadDuelStatus(): void {
  void rootStore.sendRequest(myFormAction.loadDuelRequests);
}

/** Loads settings that the tenant has made on the server, such as the picture above the tabs. */
export function loadCurrentUserParam(referenceType: string): void {
  void rootStore.sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: referenceType });
}

export function loadMostValuableParties(): void {
  void rootStore.sendRequest(myMechanicAction.loadMostValuableParties, { PageNumber: 1, PageSize: 25 });
}

export function setShowBestTable(isShown: boolean): void {
  rootStore.set(systemAction.setShowBestTable, isShown);
}

export function setShowTooltip(isShown: boolean): void {
  rootStore.set(systemAction.setShowTooltip, isShown);
}
