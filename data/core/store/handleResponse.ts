import { createEmitter } from '#/platform/createEmitter';
import type { ApiError } from '../../records';
import type { ActionRecord } from '../actions';
import { stageIn } from '../actionStatuses';
import { withListProgress } from '../listPages';
import type { ScreenHandle } from '../screenHandle';
import { type PendingRequest, runsEpics } from './pendingRequests';
import type { StoreParts } from './StoreParts';

/**
 * Emits failed mutations that neither an epic nor the caller handles. `refusal` is null if the server may have applied
 * the mutation.
 */
export const unhandledMutationFailure = createEmitter<{ refusal: ApiError | null; screen: ScreenHandle }>();

/** Handles what a request emits: its start, the response, the records that `thenDispatch` has added, and its end. */
export function handleResponse(record: ActionRecord, request: PendingRequest, parts: StoreParts): void {
  const { state, epics } = parts;
  switch (stageIn(request.trigger, record)) {
    case 'REQUEST':
      if (request.hasNoData) state.reduce(record);
      break;
    case 'SUCCESS':
      succeed(record, request, parts);
      break;
    case 'FAILURE':
      fail(record, request, parts);
      break;
    case 'FULFILL':
      endLoading(record, request, parts);
      break;
    default:
      if (!runsEpics(request) || request.isTooLate) return;
      state.set(record);
      epics.run(record);
  }
}

function succeed(record: ActionRecord, request: PendingRequest, { state, epics, refetching }: StoreParts): void {
  const { query, handler } = request;
  const list = query && state.cache.succeed(query, record.pageCount);
  request.isTooLate = !!query && !list;
  if (request.isTooLate) return;
  const response = list ? { ...record, payload: withListProgress(record.payload, list) } : record;
  if (handler.isQuery) state.reduce(response);
  else {
    state.set(response);
    refetching.refetchOvertaken(response);
  }
  if (runsEpics(request)) epics.run(response);
}

function fail(record: ActionRecord, request: PendingRequest, { state, epics }: StoreParts): void {
  const { query, handler, isSilent, screen } = request;
  if (query && !state.cache.acceptsResponse(query)) return;
  if (handler.isMutation && !isSilent && !epics.handlesFailure(record)) {
    unhandledMutationFailure.emit({ refusal: record.refusal ?? null, screen });
  }
  if (query) state.cache.fail(query);
  // If there is old data, a failure keeps it and shows no error.
  if (!query || !state.cache.hasData(query)) state.reduce(record);
  if (runsEpics(request)) epics.run(record);
}

function endLoading(record: ActionRecord, { trigger }: PendingRequest, { state, pending }: StoreParts): void {
  // Other requests of this type may still be loading. The last of them ends the loading state.
  if (!pending.alike(trigger).some(({ hasNoData }) => hasNoData)) state.reduce(record);
}
