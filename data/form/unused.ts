// No screen uses these yet, but other programs may.
import { getRaw } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import type { FormAnswerResult, Id } from '../records';

/**
 * The payload itself is the form's id and becomes the parameter `formId`.
 */
export const api = {
  sendReadyDuel: getRaw<Id, unknown>('/api/Users/Current/Duel/Ready', 'formId={}!'),
};

/**
 * Shares the prefix MYFORM with `sendUserAnswer`, so don't reuse a name from there.
 */
export const { consts, actions, epics } = defineDomain(
  'MYFORM',
  { sendReadyDuel: api.sendReadyDuel },
  { formCompleteSuccess: setter<FormAnswerResult | null | void>(), formCompleteFail: setter<void>() },
);
