import type { Form, FormAnswer, FormAnswerResult, Id } from '../records';
import { defineDomain, value } from '../core/domain';
import { myFormApi as api } from './api';

const domain = defineDomain(
  'MYFORM',
  {
    requestDuel: api.requestDuel,
    acceptDuel: api.acceptDuel,
    rejectDuel: api.rejectDuel,
    createPool: api.createPool,
    cancelPool: api.cancelPool,
    loadDuelRequests: api.getDuelRequests,
    loadDuelConversationTemplates: api.getDuelConversationTemplates,

    // Offered, but used by no page yet.
    sendReadyDuel: api.sendReadyDuel,
  },
  // Orders to the duel connection and to the quiz in play.
  {
    /** With the form that is played, or without one, to look for a rival. */
    startConnection: value<Partial<Form> | void>(),
    removeConnection: value<Id | void>(),
    formCompleteSuccess: value<FormAnswerResult | null | void>(),
    sendUserAnswer: value<FormAnswer>(),
    setReadyDuel: value<Id | null>(),
    setLeaveDuel: value<Id | null>(),
    /** Seconds that the rival has left to come back. */
    setRivalTimer: value<number | null>(),

    // Offered, but used by no page yet.
    formCompleteFail: value<void>(),
  },
);

export const myFormConst = domain.consts;
export const myFormAction = domain.actions;
export const myFormEpic = domain.epics;
