import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { myFormAction, myFormReducer } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { bestOfMonthPipelines } from './bestOfMonth';
import { pingPipeline } from './connection/pingPipeline';
import { currentRoot } from './routes/currentRoot';
import { systemAction, systemReducer } from './systemActions';

const slices = {
  currentInfo: {
    /** As whom an administrator acts. */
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

/** What lies around all screens: banners, tour, duels that wait for an answer. */
export const rootStore = createScreenStore(slices, [
  ...(currentRoot === 'T' ? bestOfMonthPipelines(setShowBestTable) : []),
  ...(currentRoot === 'V' ? [pingPipeline] : []),
]);

/** Duels that others have asked for: the duel banner shows them. */
export function loadDuelStatus(): void {
  void rootStore.sendRequest(myFormAction.loadDuelRequests);
}

/** Settings of the tenant for the shell, such as the picture above the tabs. */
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
