import type { FormAnswer, FormAnswerResult, Id } from '../records';
import { defineDomain, value } from '../core/domain';
import { myFormApi as api } from './api';

const domain = defineDomain(
  'MYFORM',
  {
    sendReadyDuel: api.sendReadyDuel,
    requestDuel: api.requestDuel,
    acceptDuel: api.acceptDuel,
    rejectDuel: api.rejectDuel,
    createPool: api.createPool,
    cancelPool: api.cancelPool,
    loadDuelRequests: api.getDuelRequests,
    loadDuelConversationTemplates: api.getDuelConversationTemplates,
  },
  // Orders to the duel connection and to the quiz in play.
  {
    startConnection: value<void>(),
    removeConnection: value<Id | void>(),
    formCompleteSuccess: value<FormAnswerResult | null | void>(),
    formCompleteFail: value<void>(),
    sendUserAnswer: value<FormAnswer>(),
    setReadyDuel: value<Id | null>(),
    setLeaveDuel: value<Id | null>(),
    /** Seconds that the rival has left to come back. */
    setRivalTimer: value<number | null>(),
  },
);

export const myFormConst = domain.consts;
export const myFormAction = domain.actions;
export const myFormEpic = domain.epics;
