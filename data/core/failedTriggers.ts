import type { ActionRecord } from './actions';
import { type NamedRequest, rootTypeOf } from './actionStatuses';
import type { RequestStates } from './namedSlice';

/**
 * The records that ask again for what could not be loaded, for all of a slice or for some kinds of requests. Those that
 * another one has made up for are gone.
 */
export function failedTriggers(
  slice: Partial<RequestStates> | undefined,
  requests?: readonly NamedRequest[],
): ActionRecord[] {
  const failed = slice?.failedRequests ?? {};
  return requests ? requests.flatMap((request) => failed[rootTypeOf(request)] ?? []) : Object.values(failed);
}
