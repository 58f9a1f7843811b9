import type { ActionRecord } from './actions';
import type { RequestStates } from './namedSlice';

/**
 * The records that ask again for what could not be loaded, for all of a slice or for some kinds of requests. Those that
 * another one has made up for are gone.
 */
export function failedTriggers(slice: Partial<RequestStates> | undefined, rootTypes?: readonly string[]): ActionRecord[] {
  const failed = slice?.failedRequests ?? {};
  return rootTypes ? rootTypes.flatMap((rootType) => failed[rootType] ?? []) : Object.values(failed);
}
