import type { ActionRecord, SimpleAction } from './actions';
import { ComplexAction } from './actions';

export type Handler<S> = (state: S, record: ActionRecord<never>) => S;

/** A value of a slice: its initial state, and the record types that change it. */
export interface ValueReducer<S> {
  (state: S | undefined, record: ActionRecord): S;
  readonly initial: S;
  readonly handlers: ReadonlyMap<string, Handler<S>>;
  /** Types of responses that this value keeps side by side, one for each payload. */
  readonly keyedTypes: ReadonlySet<string>;
}

type Source = ComplexAction<never, never> | SimpleAction<never> | ComplexAction | SimpleAction;
interface Listener<S> {
  handler: Handler<S>;
  types: string[];
  isKeyed?: true;
}

// By default only the success of a request changes values. The other stages change `actionStatuses`.
const typeOf = (source: Source) => (source instanceof ComplexAction ? source.SuccessType : source.Type);

/** The default handler: the payload becomes the new value. */
export const replace: Handler<never> = (_state, record) => (record.payload ?? null) as never;

/** Computes the new value after these simple actions and successful requests. */
export function on<S, P = never>(
  handler: (state: S, record: ActionRecord<P>) => S,
  ...sources: AnySource[]
): Listener<S> {
  return { handler: handler as unknown as Handler<S>, types: sources.map((source) => typeOf(source as Source)) };
}

/** Like `on`, for a value that keeps the responses to several payloads, such as the lists of several groups. */
export function onKeyed<S, P = never>(
  handler: (state: S, record: ActionRecord<P>) => S,
  ...sources: AnySource[]
): Listener<S> {
  return { ...on(handler, ...sources), isKeyed: true };
}

/** Like `on`, for requests that are sent or have failed. */
export function onStage<S, P = never>(
  stage: 'TriggerType' | 'FailureType',
  handler: (state: S, record: ActionRecord<P>) => S,
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
  ...requests: ComplexAction<any, any>[]
): Listener<S> {
  return { handler: handler as unknown as Handler<S>, types: requests.map((request) => request[stage]) };
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request or simple action
export type AnySource = ComplexAction<any, any> | SimpleAction<any>;

/**
 * Defines a value. `reducer<User | null>(null, loadUser, setActiveUser)` stores the payloads of these actions;
 * `reducer<Page | null>(null, on(handle_successPaged, loadRows))` merges them with a function.
 */
export function reducer<S>(initial: S, ...listeners: (AnySource | Listener<S>)[]): ValueReducer<S> {
  const handlers = new Map<string, Handler<S>>();
  const keyedTypes = new Set<string>();
  for (const listener of listeners) {
    if ('handler' in listener) {
      for (const type of listener.types) {
        handlers.set(type, listener.handler);
        if (listener.isKeyed) keyedTypes.add(type);
      }
    } else handlers.set(typeOf(listener as Source), replace as unknown as Handler<S>);
  }
  const reduce = (state: S | undefined, record: ActionRecord): S => {
    const current = state === undefined ? initial : state;
    const handler = handlers.get(record.type);
    if (!handler) return current;
    const next = handler(current, record as ActionRecord<never>);
    return next === undefined ? (null as S) : next;
  };
  return Object.assign(reduce, { initial, handlers, keyedTypes });
}

export type Reducer<S> = (state: S | undefined, record: ActionRecord) => S;

/** Passes a reducer only the records of the slice with this name. */
export function createNamedReducer<S>(reducer: Reducer<S>, name: string): Reducer<S> {
  return (state, record) =>
    state === undefined || (record.meta?.name && record.meta.name === name) ? reducer(state, record) : state;
}

export function clearReducer(_reducer?: unknown): Reducer<null> {
  return () => null;
}

export interface Paged<T> {
  Data?: T[] | null;
  PageNumber?: number | string;
}

// An object instead of a list clears the value.
const rows = <T>(page: Paged<T> | null | undefined): T[] => (Array.isArray(page?.Data) ? page.Data : []);
const isFirstPage = (page: Paged<unknown>) => Number(page.PageNumber) === 1;

/** Page 1 replaces the stored list, later pages are appended. */
export function handle_successPaged<P extends Paged<unknown>>(state: P | null, { payload }: ActionRecord<P>): P | null {
  if (!payload?.Data) return null;
  return !isFirstPage(payload) && rows(state).length > 0
    ? { ...payload, Data: [...rows(state), ...rows(payload)] }
    : payload;
}

/** Like `handle_successPaged`, for a value that holds only the rows. */
export function handle_successPagedList<T>(state: T[] | null, { payload }: ActionRecord<Paged<T>>): T[] | null {
  if (!payload) return null;
  if (state && !isFirstPage(payload)) return [...state, ...rows(payload)];
  return payload.Data ? rows(payload) : null;
}
