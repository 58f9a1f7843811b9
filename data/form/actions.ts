import type { Form, FormAnswer, Id } from '../records';
import { defineDomain, setter } from '../core/domain';
import { api } from './api';

export const { consts, actions, epics } = defineDomain(
  'MYFORM',
  {
    requestDuel: api.requestDuel,
    acceptDuel: api.acceptDuel,
    rejectDuel: api.rejectDuel,
    createPool: api.createPool,
    cancelPool: api.cancelPool,
    loadDuelRequests: api.getDuelRequests,
    loadDuelConversationTemplates: api.getDuelConversationTemplates,
  },
  // For the duel connection and the running quiz.
  {
    /** The payload is the duel to play. Without it, the user waits for a rival. */
    startConnection: setter<Partial<Form> | void>(),
    removeConnection: setter<Id | void>(),
    sendUserAnswer: setter<FormAnswer>(),
    setReadyDuel: setter<Id | null>(),
    setLeaveDuel: setter<Id | null>(),
    /** Seconds until the disconnected rival must be back. */
    setRivalTimer: setter<number | null>(),
  },
);
