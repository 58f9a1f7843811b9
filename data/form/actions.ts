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

    // No screen uses the rest of this list yet.
    sendReadyDuel: api.sendReadyDuel,
  },
  // For the duel connection and the running quiz.
  {
    /** The payload is the duel to play. Without it, the user waits for a rival. */
    startConnection: value<Partial<Form> | void>(),
    removeConnection: value<Id | void>(),
    formCompleteSuccess: value<FormAnswerResult | null | void>(),
    sendUserAnswer: value<FormAnswer>(),
    setReadyDuel: value<Id | null>(),
    setLeaveDuel: value<Id | null>(),
    /** Seconds until the disconnected rival must be back. */
    setRivalTimer: value<number | null>(),

    // No screen uses the rest of this list yet.
    formCompleteFail: value<void>(),
  },
);

export const myFormConst = domain.consts;
export const myFormAction = domain.actions;
export const myFormEpic = domain.epics;
