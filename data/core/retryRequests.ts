import type { ActionRecord } from './actions';
import type { RequestStates } from './namedSlice';

/** The records that ask again for what could not be loaded. Those that another one has made up for are gone. */
export function failedTriggers(slice: Partial<RequestStates> | undefined, rootTypes: readonly string[]): ActionRecord[] {
  const { failedRequests } = slice ?? {};
  return failedRequests ? rootTypes.flatMap((rootType) => failedRequests[rootType] ?? []) : [];
}
