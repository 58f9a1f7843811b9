import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf, untold } from '#/data/core';
import { myFormAction, myFormReducer } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { bestOfMonthPipelines } from './bestOfMonth';
import { pingPipeline } from './connection/pingPipeline';
import { awaitForm, duelPipelines } from './duels/duelPipelines';
import { currentRoot } from './routes/currentRoot';
import { systemAction, systemReducer } from './systemActions';

const slices = {
  currentInfo: {
    /** As whom an administrator acts. */
    userInfo: myCommonReducer.userInfo,
    forms: myFormReducer.duelRequests,
    formInvitations: myMechanicReducer.duelInvitations,
    formDetail: myMechanicReducer.formDetail,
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
  ...duelPipelines(loadDuelStatus),
  ...(currentRoot === 'T' ? bestOfMonthPipelines(setShowBestTable) : []),
  ...(currentRoot === 'V' ? [pingPipeline] : []),
  untold(myCommonAction.setLoggerLog),
]);

/** Duels that others have asked for: the duel banner shows them. */
export function loadDuelStatus(): void {
  void rootStore.ask(myFormAction.loadDuelRequests);
  void rootStore.ask(myMechanicAction.loadDuelInvitations);
}

/** Leads to a form or duel, whatever its state; see the pipelines that follow its answer. */
export function openForm(formId: string): void {
  awaitForm();
  void rootStore.ask(myMechanicAction.loadCurrentUserFormDetail, { FormId: formId });
}

export function rejectDuel(formId: string): void {
  // The answer doesn't say which one it was.
  rootStore.send(myMechanicAction.rejectDuel.trigger(formId, { for: formId }));
}

/** Settings of the tenant for the shell, such as the picture above the tabs. */
export function loadCurrentUserParam(referenceType: string): void {
  void rootStore.ask(myCommonAction.loadCurrentUserParams, { ReferenceType: referenceType });
}

export function loadMostValuableParties(): void {
  void rootStore.ask(myMechanicAction.loadMostValuableParties, { PageNumber: 1, PageSize: 25 });
}

export function setShowBestTable(isShown: boolean): void {
  rootStore.set(systemAction.setShowBestTable, isShown);
}

export function setShowTooltip(isShown: boolean): void {
  rootStore.set(systemAction.setShowTooltip, isShown);
}
