import type { ActionRecord } from '../actions';
import { pageOf } from '../queryKeyOf';
import type { RequestHandler } from '../requestHandlers';
import type { ScreenHandle } from '../screenHandle';
import { lastInvalidation } from '../tags';
import { isSameContent } from './isSameContent';
import type { CachedQuery, QueryCache } from './queryCache';
import type { RequestResult } from './screenStore';

export type PendingRequests = ReturnType<typeof createPendingRequests>;

/** The running requests of a store. An identical one joins the first, so it isn't sent twice. */
export function createPendingRequests(cache: QueryCache) {
  /** In the order in which they were sent. */
  const pending = new Set<PendingRequest>();

  /** Returns the running requests of the same type and slice. */
  const alike = ({ type, meta }: ActionRecord) =>
    [...pending].filter(({ trigger }) => trigger.type === type && trigger.meta?.name === meta?.name);

  function findIdentical(record: ActionRecord, reusesPending = false): PendingRequest | undefined {
    const requests = alike(record);
    return requests.find(({ trigger, query, handler }, index) => {
      // A mutation since then may have changed the response.
      if (query && handler.isQuery && !reusesPending && query.order < lastInvalidation()) return false;
      const isCurrent = query ? cache.canBeJoined(query) : index === requests.length - 1;
      return isCurrent && isSameContent([trigger.payload, trigger.meta], [record.payload, record.meta]);
    });
  }

  return {
    alike,

    /** Returns false if no identical request is running. */
    join(record: ActionRecord, { isRefetch, isSilent, reusesPending, onSettled }: DispatchOptions): boolean {
      const identical = findIdentical(record, reusesPending);
      if (!identical) return false;
      if (onSettled) identical.listeners.push(onSettled);
      if (identical.query) identical.query.runsEpics ||= !isRefetch;
      identical.isSilent ||= isSilent;
      return true;
    },

    add(request: PendingRequest): void {
      pending.add(request);
    },

    /** Ends a request and tells those who wait for it how. Its first result counts. */
    settle(request: PendingRequest, result: RequestResult): void {
      pending.delete(request);
      for (const notify of request.listeners.splice(0)) notify(result);
    },

    /** Whether anything is running that may change something on the server. */
    hasMutations: () => [...pending].some(({ handler }) => !handler.isQuery),

    /**
     * Returns the number of a later page that is still loading while its list is refetched, or 0. The refetch must
     * include that page, because the response to the earlier request may be ignored.
     */
    pageReplacedBy: (refetch: CachedQuery) =>
      Math.max(
        0,
        ...[...pending].map(({ query, trigger }) =>
          query && cache.isPageReplacedBy(query, refetch) ? pageOf(trigger.payload) : 0,
        ),
      ),

    clear: () => pending.clear(),
  };
}

/** How a record is dispatched. Most options are for the triggers of requests. */
export interface DispatchOptions {
  /** The screen on which the user has pressed something. By default, that of the store. */
  screen?: ScreenHandle;
  /** Sent with `sendSilently`: the caller tells the user about a failure. */
  isSilent?: boolean;
  /** An automatic refetch: the response updates values but runs no epics. */
  isRefetch?: boolean;
  /**
   * For automatic refetches: joins an identical pending query unless its own tags were invalidated since. Other requests
   * don't join it after any invalidation.
   */
  reusesPending?: boolean;
  onSettled?: (result: RequestResult) => void;
  /** The request that has emitted this record. */
  responseTo?: PendingRequest;
}

export interface PendingRequest extends Pick<DispatchOptions, 'isSilent'> {
  trigger: ActionRecord;
  handler: RequestHandler;
  /** Null for a mutation without `meta.for`. */
  query: CachedQuery | null;
  /** There is no data for it yet, so the screen shows that it is loading. */
  hasNoData: boolean;
  /** The response came too late. Ignore it, and the records that follow it. */
  isTooLate?: boolean;
  screen: ScreenHandle;
  listeners: ((result: RequestResult) => void)[];
}

export const runsEpics = ({ query }: PendingRequest): boolean => query?.runsEpics ?? true;
