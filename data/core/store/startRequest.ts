import { type Subscription, tap } from 'rxjs';
import type { ActionRecord } from '../actions';
import { stageIn } from '../actionStatuses';
import { pageOf } from '../queryKeyOf';
import type { RequestHandler } from '../requestHandlers';
import type { DispatchOptions, PendingRequest } from './pendingRequests';
import { cancelled } from './sliceApi';
import type { StoreParts } from './StoreParts';

/** Sends a request, and dispatches the records that it emits. Unsubscribe to cancel it. */
export function startRequest(
  trigger: ActionRecord,
  handler: RequestHandler,
  { screen, isSilent, isRefetch, onSettled }: DispatchOptions & Pick<PendingRequest, 'screen'>,
  { state, pending, dispatch }: StoreParts,
): Subscription {
  const { cache } = state;
  const query = cache.createQuery(trigger, !isRefetch);
  if (query) cache.start(query);
  if (!isRefetch) state.set(trigger);
  const request: PendingRequest = {
    trigger,
    handler,
    query,
    hasNoData: !query || !cache.hasData(query),
    isSilent,
    screen,
    listeners: onSettled ? [onSettled] : [],
  };
  pending.add(request);
  const isFirstPage = query && pageOf(trigger.payload) === 1;
  const countPages = isFirstPage ? () => Math.max(cache.countPages(query), pending.pageReplacedBy(query)) : undefined;
  return handler
    .run(trigger, state.redux.getState(), countPages)
    .pipe(
      tap({
        next(record) {
          const stage = stageIn(trigger, record);
          if (stage === 'SUCCESS') pending.settle(request, { isSuccess: true, data: record.payload });
          else if (stage === 'FAILURE') pending.settle(request, { isSuccess: false, refusal: record.refusal ?? null });
        },
        complete: () => pending.settle(request, { isSuccess: false, refusal: null }),
        unsubscribe: () => pending.settle(request, cancelled),
      }),
    )
    .subscribe((record) => dispatch(record, { responseTo: request }));
}
