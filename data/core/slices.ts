import type { ActionRecord, SimpleAction } from './actions';
import { ComplexAction } from './actions';

export type Handler<S> = (state: S, record: ActionRecord<never>) => S;

/** A value in a store: where it starts, and which records change it. */
export interface SliceReducer<S> {
  (state: S | undefined, record: ActionRecord): S;
  readonly initial: S;
  readonly handlers: ReadonlyMap<string, Handler<S>>;
  /** Types whose answers stand side by side in this value, whatever each was asked for. */
  readonly keyedTypes: ReadonlySet<string>;
}

type Source = ComplexAction<never, never> | SimpleAction<never> | ComplexAction | SimpleAction;
interface Listener<S> {
  handler: Handler<S>;
  types: string[];
  isKeyed?: true;
}

// A request changes slices only with its success; other stages belong to the status map.
const typeOf = (source: Source) => (source instanceof ComplexAction ? source.SuccessType : source.Type);

/** The usual handler: the new value is what the record carries. */
export const replace: Handler<never> = (_state, record) => (record.payload ?? null) as never;

/** Listens to the success of requests and to simple actions with a handler of its own. */
export function on<S, P = never>(
  handler: (state: S, record: ActionRecord<P>) => S,
  ...sources: AnySource[]
): Listener<S> {
  return { handler: handler as unknown as Handler<S>, types: sources.map((source) => typeOf(source as Source)) };
}

/** The same for a value that gathers answers to different questions, such as the lists of several groups. */
export function onKeyed<S, P = never>(
  handler: (state: S, record: ActionRecord<P>) => S,
  ...sources: AnySource[]
): Listener<S> {
  return { ...on(handler, ...sources), isKeyed: true };
}

/** Listens to another stage of requests: for a list that lets go of its rows when something else is asked for. */
export function onStage<S, P = never>(
  stage: 'TriggerType' | 'FailureType',
  handler: (state: S, record: ActionRecord<P>) => S,
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
  ...requests: ComplexAction<any, any>[]
): Listener<S> {
  return { handler: handler as unknown as Handler<S>, types: requests.map((request) => request[stage]) };
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request or simple action, whatever it carries
export type AnySource = ComplexAction<any, any> | SimpleAction<any>;

/**
 * `slice<User | null>(null, loadUser, setActiveUser)` holds what those records carry;
 * `slice<Page | null>(null, on(handle_successPaged, loadRows))` merges them by a rule.
 */
export function slice<S>(initial: S, ...listeners: (AnySource | Listener<S>)[]): SliceReducer<S> {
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
  const reducer = (state: S | undefined, record: ActionRecord): S => {
    const current = state === undefined ? initial : state;
    const handler = handlers.get(record.type);
    if (!handler) return current;
    const next = handler(current, record as ActionRecord<never>);
    return next === undefined ? (null as S) : next;
  };
  return Object.assign(reducer, { initial, handlers, keyedTypes });
}

export type Reducer<S> = (state: S | undefined, record: ActionRecord) => S;

/** Lets a reducer see only the records meant for the slice of that name. */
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

// Screens empty a list with an empty record in its place.
const rows = <T>(page: Paged<T> | null | undefined): T[] => (Array.isArray(page?.Data) ? page.Data : []);
const isFirstPage = (page: Paged<unknown>) => Number(page.PageNumber) === 1;

/** Page 1 replaces what is stored, later pages are appended; the record itself is never changed. */
export function handle_successPaged<P extends Paged<unknown>>(state: P | null, { payload }: ActionRecord<P>): P | null {
  if (!payload?.Data) return null;
  return !isFirstPage(payload) && rows(state).length > 0
    ? { ...payload, Data: [...rows(state), ...rows(payload)] }
    : payload;
}

/** The same for a slice that holds the bare list. */
export function handle_successPagedList<T>(state: T[] | null, { payload }: ActionRecord<Paged<T>>): T[] | null {
  if (!payload) return null;
  if (state && !isFirstPage(payload)) return [...state, ...rows(payload)];
  return payload.Data ? rows(payload) : null;
}
