import { Subject, Subscription, catchError } from 'rxjs';
import type { Store } from 'redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import type { ActionRecord } from './actions';
import type { ActionStatuses } from './actionStatuses';
import { actionStatusesReducer, stageOf } from './actionStatuses';
import type { Epic } from './pipelines';
import type { Reducer, SliceReducer } from './slices';

type Slices = Record<string, Record<string, SliceReducer<never> | Reducer<never>>>;
type ValueOf<R> = R extends (state: infer _S, record: ActionRecord) => infer S ? S : never;

/** The state of a store: each named slice with its values and the status of its requests. */
export type StateOf<L> = {
  [N in keyof L]: { [K in keyof L[N]]: ValueOf<L[N][K]> } & { actionStatuses: ActionStatuses };
};

export interface ScreenStore<S = unknown> extends Store<S, ActionRecord> {
  dispatch<R extends ActionRecord>(record: R): R;
  /** Back to the initial values; runs that are still going end without a trace. */
  reset(): void;
}

type AnyState = Record<string, Record<string, unknown>>;

const isIndexed = (reducer: unknown): reducer is SliceReducer<unknown> =>
  typeof reducer === 'function' && 'handlers' in reducer;

/**
 * One reducer for a named slice. It looks up which values a record type concerns, so that a record costs
 * the same however many values the slice holds.
 */
function namedSlice(reducers: Record<string, Reducer<unknown>>): Reducer<Record<string, unknown>> {
  const concerned = new Map<string, string[]>();
  const always: string[] = [];
  for (const [key, reducer] of Object.entries(reducers)) {
    if (isIndexed(reducer)) {
      for (const type of reducer.handlers.keys()) concerned.set(type, [...(concerned.get(type) ?? []), key]);
    } else always.push(key);
  }
  const keysFor = (type: string) => (always.length ? [...always, ...(concerned.get(type) ?? [])] : concerned.get(type));

  return (state, record) => {
    if (state === undefined) {
      const initial = Object.entries(reducers).map(([key, reducer]) => [key, reducer(undefined, record)]);
      return { ...Object.fromEntries(initial), actionStatuses: actionStatusesReducer(undefined, record) };
    }
    let next = state;
    const put = (key: string, value: unknown) => {
      if (value === next[key]) return;
      if (next === state) next = { ...state };
      next[key] = value;
    };
    put('actionStatuses', actionStatusesReducer(state.actionStatuses as ActionStatuses, record));
    for (const key of keysFor(record.type) ?? []) put(key, reducers[key]?.(state[key], record));
    return next;
  };
}

/** Drops an answer when a later trigger of the same request or topic in the same slice asked for something else. */
function outdatedAnswers() {
  const asked = new Map<string, { rootType?: string; wanted: unknown }>();
  return ({ type, meta }: ActionRecord): boolean => {
    const wanted = meta?.for;
    if (wanted === undefined) return false;
    const [rootType, stage] = stageOf(type) ?? [];
    const key = `${meta?.name}|${meta?.topic ?? rootType}`;
    if (stage === 'TRIGGER') asked.set(key, { rootType, wanted });
    const last = asked.get(key);
    if (!last || last.wanted === wanted) return false;
    // The status map knows requests by type only: this end would pass for that of the later request.
    return stage !== 'FULFILL' || last.rootType === rootType;
  };
}

const resetType = '@@RESET';
const stores = new Set<ScreenStore>();

/** Empties every screen's store, also those made later than this function was first called. */
export function resetScreenStores(): void {
  for (const store of stores) store.reset();
}

/**
 * The store of a screen: named slices and the pipelines that run over them. Every pipeline gets every
 * record in the same order and sees the state after it; what a pipeline emits is dispatched afterwards,
 * in the order emitted. A pipeline that throws goes on with the next record.
 */
export function createScreenStore<const L extends Record<string, object>>(
  slices: L,
  pipelines: readonly Epic[] = [],
): ScreenStore<StateOf<L>> {
  const named = Object.entries(slices as unknown as Slices).map(
    ([name, reducers]) => [name, namedSlice(reducers as Record<string, Reducer<unknown>>)] as const,
  );
  const byName = new Map(named);

  const reducer = (state: AnyState | undefined, record: ActionRecord): AnyState => {
    if (state === undefined || record.type === resetType) {
      return Object.fromEntries(named.map(([name, reduce]) => [name, reduce(undefined, record)]));
    }
    const name = record.meta?.name;
    const reduce = name ? byName.get(name) : undefined;
    if (!name || !reduce) return state;
    const next = reduce(state[name], record);
    return next === state[name] ? state : { ...state, [name]: next };
  };

  const record$ = new Subject<ActionRecord>();
  const queue: { record: ActionRecord; isReduced: boolean }[] = [];
  let isRunning = false;
  let isOutdated = outdatedAnswers();
  let running = new Subscription();

  const run = () => {
    if (isRunning) return;
    isRunning = true;
    try {
      for (let item = queue.shift(); item; item = queue.shift()) {
        if (!item.isReduced) {
          if (isOutdated(item.record)) continue;
          reduce(item.record);
        }
        record$.next(item.record);
      }
    } finally {
      isRunning = false;
    }
  };
  const emit = (record: ActionRecord) => {
    queue.push({ record, isReduced: false });
    run();
  };
  let reduce: (record: ActionRecord) => unknown = () => undefined;

  const store = legacy_createStore(
    reducer as never,
    applyMiddleware(() => (next) => {
      reduce = next as typeof reduce;
      return (action) => {
        const record = action as ActionRecord;
        if (isOutdated(record)) return record;
        next(record);
        queue.push({ record, isReduced: true });
        run();
        return record;
      };
    }) as never,
  ) as unknown as ScreenStore<StateOf<L>>;

  const state$ = {
    get value() {
      return store.getState();
    },
  };
  const start = () => {
    running = new Subscription();
    for (const pipeline of pipelines) {
      const emitted$ = pipeline(record$, state$).pipe(
        catchError((error: unknown, again) => {
          console.error('A pipeline failed and goes on:', error);
          return again;
        }),
      );
      running.add(emitted$.subscribe(emit));
    }
  };

  store.reset = () => {
    running.unsubscribe();
    queue.length = 0;
    isOutdated = outdatedAnswers();
    reduce({ type: resetType });
    start();
  };
  start();
  stores.add(store as ScreenStore);
  return store;
}
