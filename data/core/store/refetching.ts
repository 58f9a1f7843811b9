import type { ActionRecord } from '../actions';
import { type RequestOrRootType, rootTypeOf } from '../actionStatuses';
import { type AnyPage, listProgressOf } from '../listPages';
import { withPage } from '../queryKeyOf';
import { onTagsInvalidated } from '../tags';
import type { CachedState } from './cachedState';
import type { PendingRequests, DispatchOptions } from './pendingRequests';
import { staleTimeMs } from './queryCache';

export type Refetching = ReturnType<typeof createRefetching>;

/**
 * Sends queries again: when the user returns to the screen or the app, when a mutation has made data stale, and when the
 * user asks for it. Other screens refetch on their next focus.
 */
export function createRefetching(
  state: CachedState,
  pending: PendingRequests,
  dispatch: (trigger: ActionRecord, options?: DispatchOptions) => void,
) {
  const { cache, sliceOf } = state;
  const slices = () => Object.entries(state.redux.getState());
  let isFocused = true;

  /** Refetches what was invalidated, and data that is older than `maxAgeMs`. */
  function refetch(maxAgeMs = Infinity, hasGainedFocus = false) {
    // Requests that the screen sends in the same tick go first. Identical refetches then join them.
    queueMicrotask(() => {
      if (!isFocused) return;
      for (const { trigger, runsEpics } of cache.refetches(maxAgeMs, hasGainedFocus)) {
        dispatch(trigger, { isRefetch: !runsEpics, reusesPending: true });
      }
      clearIdleStatuses();
    });
  }

  /**
   * Queries whose data `clearInvalidated` has cleared count as loading until they are refetched. This ends that state
   * if the screen has sent another query instead.
   */
  function clearIdleStatuses() {
    for (const [name, { actionStatuses }] of slices()) {
      for (const rootType of Object.keys(actionStatuses)) {
        const isRunning = pending.alike({ type: `${rootType}/TRIGGER`, meta: { name } }).length > 0;
        if (!isRunning) state.reduce({ type: `${rootType}/FULFILL`, meta: { name } });
      }
    }
  }

  const stopListening = onTagsInvalidated(() => {
    refetch();
    cache.clearInvalidated();
  });

  const fetchPage = (page: AnyPage, number: number) =>
    new Promise<void>((resolve) => {
      const list = listProgressOf(page);
      if (!list || !cache.isListCurrent(list)) return resolve();
      const { trigger } = list;
      dispatch({ ...trigger, payload: withPage(trigger.payload, number) }, { onSettled: () => resolve() });
    });

  return {
    stopListening,

    setFocused(isFocusedNow: boolean, skipsRefetch = false): void {
      isFocused = isFocusedNow;
      if (isFocused) refetch(skipsRefetch ? Infinity : staleTimeMs, true);
    },

    /** The response to a mutation has changed rows of these values, while a query for them was running. */
    refetchOvertaken({ type, meta: { name = '' } = {} }: ActionRecord): void {
      cache.markOvertaken(name, sliceOf(name)?.valuesOf(type) ?? []);
      refetch();
    },

    fetchNextPage: (page: AnyPage): Promise<void> =>
      page.HasNext ? fetchPage(page, (listProgressOf(page)?.pageCount ?? 0) + 1) : Promise.resolve(),

    refetchList: (page: AnyPage): Promise<void> => fetchPage(page, 1),

    retry(slice: string, presses: readonly RequestOrRootType[] = []): void {
      const pressed = presses.map(rootTypeOf);
      for (const [name, { failedRequests }] of slices()) {
        for (const [rootType, trigger] of Object.entries(failedRequests)) {
          const fillsValues = !!sliceOf(name)?.valuesOf(`${rootType}/SUCCESS`).length;
          if (fillsValues || (slice === name && pressed.includes(rootType))) dispatch(trigger);
        }
      }
    },

    resetQueries(slice: string, values: Iterable<string>): void {
      const resets = cache.resets(slice, values);
      for (const { clearAction } of resets) state.set(clearAction);
      for (const { trigger } of resets) dispatch(trigger);
    },
  };
}
