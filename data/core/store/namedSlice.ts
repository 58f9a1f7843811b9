import type { ActionRecord } from '../actions';
import type { ActionStatuses } from '../actionStatuses';
import { actionStatusesReducer, stageOf } from '../actionStatuses';
import { requestHandlerOf } from '../requestHandlers';
import { type Reducer, replace, type ValueReducer } from '../reducers';

/** Failed queries by root type, each with the record that sends it again. */
export type FailedRequests = Readonly<Record<string, ActionRecord>>;

export interface RequestStates {
  actionStatuses: ActionStatuses;
  failedRequests: FailedRequests;
}

export type SliceState = RequestStates & Record<string, unknown>;

export interface NamedSlice {
  reduce: Reducer<SliceState>;
  /** The values that a record of this type changes. */
  valuesOf(type: string): readonly string[];
  /** Those of them that the record has replaced or cleared. Leaves out lists of which it has only changed some rows. */
  setBy(type: string, state: Record<string, unknown>): readonly string[];
  /** Whether one of these values keeps the responses to several payloads side by side. */
  isKeyed(type: string): boolean;
  /** The root types of the queries that fill these values. */
  requestsFor(values: Iterable<string>): readonly string[];
}

const isIndexed = (reducer: unknown): reducer is ValueReducer<unknown> =>
  typeof reducer === 'function' && 'handlers' in reducer;

const none: readonly string[] = [];

/**
 * Combines the reducers of a slice. A record only reaches the values that handle its type, so it costs the same in a
 * large slice.
 */
export function namedSlice(reducers: Record<string, Reducer<unknown>>): NamedSlice {
  const valuesByType = new Map<string, string[]>();
  const keyedTypes = new Set<string>();
  const always: string[] = [];
  for (const [key, reducer] of Object.entries(reducers)) {
    if (isIndexed(reducer)) {
      for (const type of reducer.handlers.keys()) valuesByType.set(type, [...(valuesByType.get(type) ?? []), key]);
      for (const type of reducer.keyedTypes) keyedTypes.add(type);
    } else always.push(key);
  }
  const valuesOf = (type: string) => valuesByType.get(type) ?? none;

  const setBy = (type: string, state: Record<string, unknown>) => {
    const values = valuesOf(type);
    if (stageOf(type)?.[1] !== 'SUCCESS') return values;
    return values.filter((key) => {
      const { handlers, initial } = reducers[key] as ValueReducer<unknown>;
      return handlers.get(type) === (replace as unknown) || state[key] === null || state[key] === initial;
    });
  };

  /** Forgets a failure when its query is sent again, or when something else loads or sets the same values. */
  const keepFailures = (failed: FailedRequests, record: ActionRecord, state: Record<string, unknown>) => {
    const { type, trigger } = record;
    const [rootType = '', stage] = stageOf(type) ?? [];
    if (stage === 'FAILURE' && trigger) return { ...failed, [rootType]: trigger };
    if (failed === nothingFailed) return failed;
    const isSentOrLoaded =
      stage === 'TRIGGER' || (stage === 'SUCCESS' && !!requestHandlerOf(`${rootType}/TRIGGER`)?.isQuery);
    const filled = isSentOrLoaded ? valuesOf(`${rootType}/SUCCESS`) : setBy(type, state);
    const remaining = Object.entries(failed).filter(
      ([other]) =>
        !(isSentOrLoaded && other === rootType) && !valuesOf(`${other}/SUCCESS`).some((key) => filled.includes(key)),
    );
    if (remaining.length === Object.keys(failed).length) return failed;
    return remaining.length ? Object.fromEntries(remaining) : nothingFailed;
  };

  const reduce: NamedSlice['reduce'] = (state, record) => {
    if (state === undefined) {
      const initial = Object.entries(reducers).map(([key, reducer]) => [key, reducer(undefined, record)]);
      const requests: RequestStates = { actionStatuses: {}, failedRequests: nothingFailed };
      return { ...Object.fromEntries(initial), ...requests };
    }
    let next = state;
    const update = (key: string, value: unknown) => {
      if (value === next[key]) return;
      if (next === state) next = { ...state };
      next[key] = value;
    };
    update('actionStatuses', actionStatusesReducer(state.actionStatuses, record));
    for (const key of always) update(key, reducers[key]?.(state[key], record));
    for (const key of valuesOf(record.type)) update(key, reducers[key]?.(state[key], record));
    update('failedRequests', keepFailures(state.failedRequests, record, next));
    return next;
  };
  const requestsFor = (values: Iterable<string>) => {
    const types = [...values].flatMap((key) => {
      const reducer = reducers[key];
      return isIndexed(reducer) ? [...reducer.handlers.keys()] : [];
    });
    const rootTypes = types.flatMap((type) => {
      const [rootType = '', stage] = stageOf(type) ?? [];
      return stage === 'SUCCESS' && requestHandlerOf(`${rootType}/TRIGGER`)?.isQuery ? [rootType] : [];
    });
    return [...new Set(rootTypes)];
  };
  return { reduce, valuesOf, setBy, isKeyed: (type) => keyedTypes.has(type), requestsFor };
}

const nothingFailed: FailedRequests = {};
