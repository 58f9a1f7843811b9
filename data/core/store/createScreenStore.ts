import type { Store } from 'redux';
import { Subscription } from 'rxjs';
import type { ActionRecord } from '../actions';
import { inSlice } from '../actions';
import type { ScreenEpic } from '../epics';
import { type RequestHandler, requestHandlerOf } from '../requestHandlers';
import { expireScreenHandles, focusedScreen } from '../screenHandle';
import { type Slices, createCachedState } from './cachedState';
import { createQueue } from './createQueue';
import { createEpicRunner } from './epicRunner';
import { handleResponse } from './handleResponse';
import { type DispatchOptions, createPendingRequests } from './pendingRequests';
import { createRefetching } from './refetching';
import type { ScreenStore, StateOf } from './screenStore';
import { startRequest } from './startRequest';
import { createSliceApi } from './sliceApi';

const stores = new Set<ScreenStore>();

/**
 * Resets the stores of all screens when the user changes. Functions that still run after a press of the former user can
 * send nothing more.
 */
export function resetScreenStores(): void {
  expireScreenHandles();
  for (const store of stores) store.reset();
}

/**
 * Creates the store of a screen. Dispatching the trigger of a request sends it. All other records change the state, and
 * then run the epics.
 */
export function createScreenStore<const L extends Record<string, object>>(
  slices: L,
  epics: readonly ScreenEpic[] = [],
): ScreenStore<StateOf<L>> {
  const [firstSlice = ''] = Object.keys(slices);
  const { dispatch, clear: clearQueue } = createQueue(process);
  const state = createCachedState(slices as unknown as Slices);
  const getState = state.redux.getState as () => StateOf<L>;
  const pending = createPendingRequests(state.cache);
  const refetching = createRefetching(state, pending, dispatch);
  const epicRunner = createEpicRunner(epics, getState, sliceApiOf, (record) => dispatch(inSlice(record, firstSlice)));
  const parts = { state, pending, refetching, epics: epicRunner, dispatch };
  /** The running requests. Closed while the store is stopped. */
  let requests = new Subscription();
  let isDisposed = false;

  function process(record: ActionRecord, options: DispatchOptions) {
    // Look for triggers first: a response may be followed by one.
    const handler = requestHandlerOf(record.type);
    if (handler) send(record, handler, options);
    else if (options.responseTo) handleResponse(record, options.responseTo, parts);
    else {
      state.set(record);
      epicRunner.run(record);
    }
  }

  function send(trigger: ActionRecord, handler: RequestHandler, options: DispatchOptions) {
    if (pending.join(trigger, options)) return;
    // A function that runs after a press may send its next request when the screen is closed and its store stopped.
    if (options.screen && requests.closed) start();
    const request = startRequest(trigger, handler, { ...options, screen: options.screen ?? currentScreen() }, parts);
    request.add(disposeWhenIdle);
    requests.add(request);
    if (!options.isRefetch) epicRunner.run(trigger);
  }

  function start() {
    requests = new Subscription();
    stores.add(store as ScreenStore);
    epicRunner.start();
  }

  function stop() {
    epicRunner.stop();
    requests.unsubscribe();
    clearQueue();
    pending.clear();
  }

  function disposeWhenIdle() {
    if (!isDisposed || pending.hasMutations()) return;
    stop();
    refetching.stopListening();
    stores.delete(store as ScreenStore);
  }

  const currentScreen = () => store.screen ?? focusedScreen();
  function sliceApiOf(name: string) {
    return createSliceApi(name, currentScreen(), getState, dispatch);
  }

  const store: ScreenStore<StateOf<L>> = {
    ...(state.redux as unknown as Store<StateOf<L>, ActionRecord>),
    dispatch(record) {
      dispatch(record);
      return record;
    },
    in: sliceApiOf,
    sendRequest: (...request) => sliceApiOf(firstSlice).sendRequest(...request),
    sendSilently: (...request) => sliceApiOf(firstSlice).sendSilently(...request),
    set: (...value) => sliceApiOf(firstSlice).set(...value),
    dispatchToSlice: (record) => sliceApiOf(firstSlice).dispatchToSlice(record),
    requestsFor: (slice, values) => state.sliceOf(slice)?.requestsFor(values) ?? [],
    reset() {
      // In a disposed store, this cancels the last mutation, and `disposeWhenIdle` then calls `stop` again.
      stop();
      store.screen = undefined;
      state.reset();
      if (!isDisposed) start();
    },
    setFocused: refetching.setFocused,
    retry: refetching.retry,
    resetQueries: refetching.resetQueries,
    fetchNextPage: refetching.fetchNextPage,
    refetchList: refetching.refetchList,
    createInstance: () => createScreenStore(slices, epics),
    dispose() {
      isDisposed = true;
      // The store goes on until its mutations have settled, but must not refetch what they invalidate.
      refetching.setFocused(false);
      disposeWhenIdle();
    },
  };
  start();
  return store;
}
