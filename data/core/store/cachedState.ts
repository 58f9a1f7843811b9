import { legacy_createStore } from 'redux';
import type { ActionRecord } from '../actions';
import { namedSlice, type SliceState } from './namedSlice';
import type { Reducer } from '../reducers';
import { createQueryCache } from './queryCache';

export type Slices = Record<string, Record<string, Reducer<unknown>>>;
type AnyState = Record<string, SliceState>;

const resetType = '@@RESET';

export type CachedState = ReturnType<typeof createCachedState>;

/** The values of a store in Redux, and the cache that knows which queries have filled them. */
export function createCachedState(slices: Slices) {
  const namedSlices = new Map(Object.entries(slices).map(([name, reducers]) => [name, namedSlice(reducers)]));
  const sliceOf = (name = '') => namedSlices.get(name);

  const redux = legacy_createStore((state: AnyState | undefined, record: ActionRecord): AnyState => {
    if (state === undefined || record.type === resetType) {
      return Object.fromEntries([...namedSlices].map(([name, { reduce }]) => [name, reduce(undefined, record)]));
    }
    const name = record.meta?.name ?? '';
    const next = sliceOf(name)?.reduce(state[name], record);
    return !next || next === state[name] ? state : { ...state, [name]: next };
  });

  /** For what queries emit: the cache already knows about it. */
  const reduce = (record: ActionRecord): void => void redux.dispatch(record);
  const cache = createQueryCache(sliceOf, reduce);

  return {
    redux,
    cache,
    sliceOf,
    reduce,

    /** For all other records. The values that they set or clear no longer hold the response to a query. */
    set(record: ActionRecord): void {
      reduce(record);
      const { name = '' } = record.meta ?? {};
      const values = redux.getState()[name];
      cache.forget(record, (values && sliceOf(name)?.setBy(record.type, values)) ?? []);
    },

    /** Restores the initial state. */
    reset(): void {
      cache.clear();
      reduce({ type: resetType });
    },
  };
}
