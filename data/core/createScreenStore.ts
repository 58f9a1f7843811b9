import type { Observable } from 'rxjs';
import { Subject, Subscription, catchError, tap } from 'rxjs';
import type { Store } from 'redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import { createEmitter } from '#/platform/createEmitter';
import type { ApiError } from '../records';
import type { ActionRecord } from './actions';
import { inSlice } from './actions';
import { type RequestOrRootType, rootTypeOf, stageOf } from './actionStatuses';
import type { SliceApi, RequestResult, Failure } from './sliceApi';
import { lastInvalidation, onTagsInvalidated } from './tags';
import { type AnyPage, withListProgress, listProgressOf } from './listPages';
import type { RequestStates } from './namedSlice';
import { namedSlice } from './namedSlice';
import { expireScreenHandles, focusedScreen, type ScreenHandle } from './screenHandle';
import type { Epic } from './epics';
import type { RequestHandler } from './requestHandlers';
import { failureKindOf } from './epics';
import { requestHandlerOf } from './requestHandlers';
import { staleTimeMs, type CachedQuery, createQueryCache } from './queryCache';
import { isSameContent } from './isSameContent';
import { pageOf, withPage } from './queryKeyOf';
import type { Reducer, ValueReducer } from './reducers';

type Slices = Record<string, Record<string, ValueReducer<never> | Reducer<never>>>;
type ValueOf<R> = R extends (state: infer _S, record: ActionRecord) => infer S ? S : never;

/** The state of a store: the values of each slice, and the states of its requests. */
export type StateOf<L> = {
  [N in keyof L]: { [K in keyof L[N]]: ValueOf<L[N][K]> } & RequestStates;
};

export interface ScreenStore<S = unknown> extends Store<S, ActionRecord>, Omit<SliceApi<S>, 'screen'> {
  dispatch<R extends ActionRecord>(record: R): R;
  /**
   * The screen that uses this store, or used it last. Stores outside of screens, such as the drawer's, have none and
   * act for the focused screen.
   */
  screen?: ScreenHandle;
  /** Sends requests and sets values in a slice other than the store's first. */
  in(slice: keyof S & string): SliceApi<S>;
  /** Returns the root types of the queries that fill these values. */
  requestsFor(slice: string, values: Iterable<string>): readonly string[];
  /** Fetches the next page of a list, or the whole list again, with the payload that fetched this page. */
  fetchNextPage(page: AnyPage): Promise<void>;
  refetchList(page: AnyPage): Promise<void>;
  /**
   * Call this when the screen gains or loses focus. On focus, the store refetches queries that have failed or were
   * invalidated, and also old data unless `skipsRefetch` is set.
   */
  setFocused(isFocused: boolean, skipsRefetch?: boolean): void;
  /**
   * Retries the failed queries of all slices, since most of them failed for the same reason. Failed requests that fill
   * no value came from a press and are only retried if `presses` names them.
   */
  retry(slice: string, presses?: readonly RequestOrRootType[]): void;
  /** Clears these values and loads them again as on the first load, with placeholders and epics. */
  resetQueries(slice: string, values: Iterable<string>): void;
  /** Restores the initial state. Responses to running requests are ignored. */
  reset(): void;
  /** Creates a store with the same slices and epics but a state of its own, for a second screen of the same kind. */
  createInstance(): ScreenStore<S>;
  /** Stops the store once its running mutations have settled, so that the user still learns how they ended. */
  dispose(): void;
}

/** An epic of a screen. The type excludes request epics, because a store already runs requests by itself. */
export type ScreenEpic = Epic & { readonly handles?: undefined; readonly handledFailures?: readonly string[] };

/**
 * Emits failed mutations that neither an epic nor the caller handles. `refusal` is null if the server may have applied
 * the mutation.
 */
export const unhandledMutationFailure = createEmitter<{ refusal: ApiError | null; screen: ScreenHandle }>();

type AnyState = Record<string, Record<string, unknown>>;

interface PendingRequest {
  trigger: ActionRecord;
  query: CachedQuery | null;
  isQuery: boolean;
  isMutation: boolean;
  /** There is no data for it yet, so the screen shows that it is loading. */
  hasNoData: boolean;
  /** An automatic refetch: the response updates values but runs no epics. */
  isRefetch: boolean;
  isTooLate?: boolean;
  screen: ScreenHandle;
  /** Sent with `sendSilently`: the caller tells the user about a failure. */
  isSilent?: boolean;
  listeners: ((result: RequestResult) => void)[];
}

interface QueuedAction {
  record: ActionRecord;
  screen?: ScreenHandle;
  isSilent?: boolean;
  onSettled?: (result: RequestResult) => void;
  isRefetch?: boolean;
  /**
   * For automatic refetches: reuses an identical pending query unless its own tags were invalidated since. Other
   * requests don't reuse it after any invalidation.
   */
  reusesPending?: boolean;
  /** The request that has emitted this record. */
  responseTo?: PendingRequest;
}

const cancelled: Failure = { isSuccess: false, refusal: null, isCancelled: true };

const isOfKind = (a: ActionRecord, b: ActionRecord) => a.type === b.type && a.meta?.name === b.meta?.name;

const resetType = '@@RESET';
const stores = new Set<ScreenStore>();

/**
 * Resets the stores of all screens when the user changes. Functions that still run after a press of the former user can
 * send nothing more.
 */
export function resetScreenStores(): void {
  expireScreenHandles();
  for (const store of stores) store.reset();
}

const restartOnError = catchError((error: unknown, source: Observable<ActionRecord>) => {
  console.error('An epic failed and was restarted:', error);
  return source;
});

/**
 * Creates the store of a screen. Dispatching the trigger of a request sends it.
 *
 * All epics receive all action records in the same order, each with the state after it. What they emit is queued and
 * dispatched afterwards. An epic that throws continues with the next record.
 */
export function createScreenStore<const L extends Record<string, object>>(
  slices: L,
  epics: readonly ScreenEpic[] = [],
): ScreenStore<StateOf<L>> {
  // TypeScript misses a request epic in a mixed array.
  if (epics.some((epic) => 'handles' in epic)) {
    throw new Error("Don't pass request epics to a store. It runs requests by itself.");
  }
  const named = new Map(
    Object.entries(slices as unknown as Slices).map(([name, reducers]) => [
      name,
      namedSlice(reducers as Record<string, Reducer<unknown>>),
    ]),
  );

  const reducer = (state: AnyState | undefined, record: ActionRecord): AnyState => {
    if (state === undefined || record.type === resetType) {
      return Object.fromEntries([...named].map(([name, { reduce }]) => [name, reduce(undefined, record)]));
    }
    const name = record.meta?.name;
    const slice = name ? named.get(name) : undefined;
    if (!name || !slice) return state;
    const next = slice.reduce(state[name], record);
    return next === state[name] ? state : { ...state, [name]: next };
  };

  const [firstSlice = ''] = named.keys();
  const handledByEpics = new Set(epics.flatMap(({ handledFailures = [] }) => handledFailures));
  const record$ = new Subject<ActionRecord>();
  const queue: QueuedAction[] = [];
  const newQueryCache = () => createQueryCache((name) => named.get(name ?? ''));
  let isRunning = false;
  let queryCache = newQueryCache();
  let subscriptions = new Subscription();
  /** In the order in which they were sent. */
  const pendingRequests = new Set<PendingRequest>();
  let isDisposed = false;
  let isFocused = true;
  let reduce: (record: ActionRecord) => unknown = () => undefined;

  const store = legacy_createStore(
    reducer as never,
    applyMiddleware(() => (next) => {
      reduce = next as typeof reduce;
      return (action) => enqueue({ record: action as ActionRecord });
    }) as never,
  ) as unknown as ScreenStore<StateOf<L>>;

  function enqueue(item: QueuedAction): ActionRecord {
    queue.push(item);
    processQueue();
    return item.record;
  }

  function processQueue() {
    if (isRunning) return;
    isRunning = true;
    try {
      for (let item = queue.shift(); item; item = queue.shift()) {
        const handler = requestHandlerOf(item.record.type);
        if (handler) startRequest(item, handler);
        else if (item.responseTo) handleResponse(item.record, item.responseTo);
        else publish(item.record);
      }
    } finally {
      isRunning = false;
    }
  }

  function publish(record: ActionRecord) {
    applyToState(record);
    record$.next(record);
  }

  /**
   * Also tells the query cache that values which were set or cleared this way no longer hold the response to a query.
   */
  function applyToState(record: ActionRecord) {
    reduce(record);
    const { name = '' } = record.meta ?? {};
    const values = (store.getState() as AnyState)[name];
    queryCache.forget(record, (values && named.get(name)?.setBy(record.type, values)) ?? []);
  }

  /** Sends a request, or joins an identical one that is still running. */
  function startRequest(item: QueuedAction, { run, isQuery, isMutation }: RequestHandler) {
    const { record, screen = currentScreen(), isSilent, onSettled, isRefetch = false, reusesPending = false } = item;
    const duplicate = findDuplicate(record, reusesPending);
    if (duplicate) {
      if (onSettled) duplicate.listeners.push(onSettled);
      duplicate.isRefetch &&= isRefetch;
      duplicate.isSilent ||= isSilent;
      return;
    }
    // A function that runs after a press may send its next request when the screen is closed and its store stopped.
    if (item.screen && subscriptions.closed) start();
    const query = queryCache.createQuery(record, !isRefetch);
    const clearAction = query && queryCache.start(query);
    if (clearAction) reduce(clearAction);
    if (!isRefetch) applyToState(record);
    const hasNoData = !query || !queryCache.hasData(query);
    const listeners = onSettled ? [onSettled] : [];
    const request: PendingRequest = {
      trigger: record,
      query,
      isQuery,
      isMutation,
      hasNoData,
      isRefetch,
      screen,
      isSilent,
      listeners,
    };
    pendingRequests.add(request);
    const settle = (result: RequestResult) => {
      pendingRequests.delete(request);
      for (const notify of request.listeners.splice(0)) notify(result);
    };
    const isFirst = query && pageOf(record.payload) === 1;
    const countPages = isFirst ? () => Math.max(queryCache.countPages(query), pendingPageOf(query)) : undefined;
    const responses$ = run(record, store.getState(), countPages).pipe(
      tap({
        next({ type, payload, refusal = null }) {
          const [rootType, stage] = stageOf(type) ?? [];
          if (`${rootType}/TRIGGER` !== record.type) return;
          if (stage === 'SUCCESS') settle({ isSuccess: true, data: payload });
          else if (stage === 'FAILURE') settle({ isSuccess: false, refusal });
        },
        complete: () => settle({ isSuccess: false, refusal: null }),
        unsubscribe: () => settle(cancelled),
        finalize: disposeWhenIdle,
      }),
    );
    subscriptions.add(responses$.subscribe((response) => enqueue({ record: response, responseTo: request })));
    if (!isRefetch) record$.next(record);
  }

  /**
   * Returns the number of a later page that is still loading while its list is refetched, or 0. The refetch must
   * include that page, because the response to the earlier request may be ignored.
   */
  const pendingPageOf = (refetch: CachedQuery) =>
    Math.max(
      0,
      ...[...pendingRequests].map(({ query, trigger }) =>
        query && queryCache.isPageReplacedBy(query, refetch) ? pageOf(trigger.payload) : 0,
      ),
    );

  function findDuplicate(record: ActionRecord, reusesPending: boolean): PendingRequest | undefined {
    const ofKind = [...pendingRequests].filter(({ trigger }) => isOfKind(trigger, record));
    return ofKind.find(({ trigger, query, isQuery }, index) => {
      // A mutation since then may have changed the response.
      if (query && isQuery && !reusesPending && query.order < lastInvalidation()) return false;
      const isCurrent = query ? queryCache.isLatest(query) : index === ofKind.length - 1;
      return isCurrent && isSameContent([trigger.payload, trigger.meta], [record.payload, record.meta]);
    });
  }

  function handleResponse(record: ActionRecord, request: PendingRequest) {
    const { trigger, query, isRefetch, hasNoData } = request;
    const [rootType, stage] = stageOf(record.type) ?? [];
    const isFollowUp = `${rootType}/TRIGGER` !== trigger.type;
    if (isFollowUp) {
      if (!isRefetch && !request.isTooLate) publish(record);
      return;
    }
    if (stage === 'SUCCESS') {
      const list = query && queryCache.succeed(query, record.pageCount);
      request.isTooLate = !!query && !list;
      if (request.isTooLate) return;
      const response = list ? { ...record, payload: withListProgress(record.payload, list) } : record;
      if (request.isQuery) reduce(response);
      else {
        applyToState(response);
        const { name = '' } = response.meta ?? {};
        queryCache.invalidate(name, named.get(name)?.valuesOf(response.type) ?? []);
        refetchStale(Infinity);
      }
      if (!isRefetch) record$.next(response);
    } else if (stage === 'FAILURE') {
      if (query && !queryCache.isCurrent(query)) return;
      if (request.isMutation && !request.isSilent && !handledByEpics.has(failureKindOf(record))) {
        unhandledMutationFailure.emit({ refusal: record.refusal ?? null, screen: request.screen });
      }
      const clearAction = query && queryCache.fail(query);
      if (clearAction) reduce(clearAction);
      // If there is old data, a failure keeps it and shows no error.
      if (!query || !queryCache.hasData(query)) reduce(record);
      if (!isRefetch) record$.next(record);
    } else if (stage === 'REQUEST') {
      if (hasNoData) reduce(record);
    } else if (![...pendingRequests].some((other) => other.hasNoData && isOfKind(other.trigger, trigger))) {
      // Other requests of this type may still be loading. The last of them ends the loading state.
      reduce(record);
    }
  }

  const state$ = {
    get value() {
      return store.getState();
    },
    in: (name: string) => store.in(name as never),
  };
  const stop = () => {
    subscriptions.unsubscribe();
    queue.length = 0;
    pendingRequests.clear();
  };
  const start = () => {
    subscriptions = new Subscription();
    stores.add(store as ScreenStore);
    for (const epic of epics) {
      const emitted = epic(record$, state$).pipe(restartOnError);
      subscriptions.add(emitted.subscribe((record) => enqueue({ record: inSlice(record, firstSlice) })));
    }
  };

  const currentScreen = () => store.screen ?? focusedScreen();
  store.in = (name) => {
    const screen = currentScreen();
    const makeSender =
      (isSilent: boolean): SliceApi['sendRequest'] =>
      (request, ...[payload]) =>
        new Promise((resolve) => {
          const record = request.triggerWithName(name, ...([payload] as never));
          // Otherwise it would be sent as the next user.
          if (screen.hasSessionEnded()) resolve(cancelled);
          else enqueue({ record, screen, isSilent, onSettled: resolve as (result: RequestResult) => void });
        });
    const dispatchToSlice = (record: ActionRecord) =>
      void (screen.hasSessionEnded() || enqueue({ record: inSlice(record, name), screen }));
    return {
      screen,
      getState: store.getState,
      sendRequest: makeSender(false),
      sendSilently: makeSender(true),
      set: (value, ...[payload]) => dispatchToSlice(value.triggerWithName(name, ...([payload] as never))),
      dispatchToSlice,
    };
  };
  const firstSliceApi = () => store.in(firstSlice as never);
  store.sendRequest = (...request) => firstSliceApi().sendRequest(...request);
  store.sendSilently = (...request) => firstSliceApi().sendSilently(...request);
  store.set = (...value) => firstSliceApi().set(...value);
  store.dispatchToSlice = (record) => firstSliceApi().dispatchToSlice(record);
  const fetchPage = (page: AnyPage, number: number) =>
    new Promise<void>((resolve) => {
      const list = listProgressOf(page);
      if (!list || !queryCache.isListCurrent(list)) return resolve();
      const { trigger } = list;
      enqueue({ record: { ...trigger, payload: withPage(trigger.payload, number) }, onSettled: () => resolve() });
    });
  store.fetchNextPage = (page) =>
    page.HasNext ? fetchPage(page, (listProgressOf(page)?.pageCount ?? 0) + 1) : Promise.resolve();
  store.refetchList = (page) => fetchPage(page, 1);
  store.requestsFor = (name, values) => named.get(name)?.requestsFor(values) ?? [];

  const refetchStale = (maxAgeMs: number, hasGainedFocus = false) => {
    // Requests that the screen sends in the same tick go first. Identical refetches then join them.
    queueMicrotask(() => {
      if (!isFocused || isDisposed) return;
      for (const { trigger, runsEpics } of queryCache.refetches(maxAgeMs, hasGainedFocus)) {
        enqueue({ record: trigger, isRefetch: !runsEpics, reusesPending: true });
      }
      clearIdleStatuses();
    });
  };
  /**
   * Queries whose data `clearInvalidated` has cleared count as loading until they are refetched. This ends that state
   * if the screen has sent another query instead.
   */
  function clearIdleStatuses() {
    for (const [name, { actionStatuses }] of Object.entries(store.getState() as Record<string, RequestStates>)) {
      for (const rootType of Object.keys(actionStatuses)) {
        const isOfType = ({ type, meta }: ActionRecord) => type === `${rootType}/TRIGGER` && meta?.name === name;
        if (![...pendingRequests].some(({ trigger }) => isOfType(trigger))) {
          reduce({ type: `${rootType}/FULFILL`, meta: { name } });
        }
      }
    }
  }
  const stopListening = onTagsInvalidated(() => {
    refetchStale(Infinity);
    for (const record of queryCache.clearInvalidated()) reduce(record);
  });
  store.setFocused = (isFocusedNow, skipsRefetch = false) => {
    isFocused = isFocusedNow;
    refetchStale(skipsRefetch ? Infinity : staleTimeMs, true);
  };
  store.resetQueries = (name, values) => {
    for (const { clearAction, trigger } of queryCache.reset(name, values)) {
      applyToState(clearAction);
      enqueue({ record: trigger });
    }
  };

  store.retry = (name, presses = []) => {
    const pressed = presses.map(rootTypeOf);
    for (const [slice, { failedRequests }] of Object.entries(store.getState() as Record<string, RequestStates>)) {
      for (const [rootType, record] of Object.entries(failedRequests)) {
        const fillsValues = !!named.get(slice)?.valuesOf(`${rootType}/SUCCESS`).length;
        if (fillsValues || (slice === name && pressed.includes(rootType))) enqueue({ record });
      }
    }
  };

  store.reset = () => {
    stop();
    store.screen = undefined;
    queryCache = newQueryCache();
    reduce({ type: resetType });
    start();
  };
  store.createInstance = () => createScreenStore(slices, epics);
  function disposeWhenIdle() {
    if (!isDisposed || [...pendingRequests].some(({ isQuery }) => !isQuery)) return;
    stop();
    stopListening();
    stores.delete(store as ScreenStore);
  }
  store.dispose = () => {
    isDisposed = true;
    disposeWhenIdle();
  };
  start();
  return store;
}
