import type { ActionRecord } from './actions';
import { type RequestOrRootType, rootTypeOf } from './actionStatuses';
import type { RequestStates } from './store/namedSlice';

/** Returns the triggers that retry the failed queries of a slice, or only those of `requests`. */
export function failedTriggers(
  slice: Partial<RequestStates> | undefined,
  requests?: readonly RequestOrRootType[],
): ActionRecord[] {
  const failed = slice?.failedRequests ?? {};
  return requests ? requests.flatMap((request) => failed[rootTypeOf(request)] ?? []) : Object.values(failed);
}
