import type { Observable } from 'rxjs';
import {
  EMPTY,
  asapScheduler,
  catchError,
  concat,
  debounceTime,
  defer,
  filter,
  from,
  ignoreElements,
  isObservable,
  map,
  mergeMap,
  of,
} from 'rxjs';
import type { ActionMeta, ActionRecord, ComplexAction, SimpleAction } from './actions';
import { inSlice } from './actions';
import type { ApiError } from '../records';
import { refusalOf } from './parseResponse';
import type { SliceApi } from './sliceApi';
import type { Call } from './calls';
import type { CacheTag } from './tags';
import { fetchAllPages } from './listPages';
import { withPage } from './queryKeyOf';

export interface StateAccess<S = unknown> {
  readonly value: S;
  /** What handlers use to send requests and set values in a slice. */
  in(slice: string): SliceApi<S>;
}

/** As in redux-observable: receives the action records of a store and emits further ones. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- epics of a domain run in any store
export type Epic<S = any> = (record$: Observable<ActionRecord>, state$: StateAccess<S>) => Observable<ActionRecord>;

/** Passes records of these types, except those that only clear a slice. */
export function ofType<P = unknown>(...types: string[]) {
  return filter(
    (record: ActionRecord): record is ActionRecord<P> => types.includes(record.type) && !record.meta?.clearing,
  );
}

function messageOf(error: unknown): unknown {
  return (error as { message?: unknown } | null)?.message ?? '';
}

/** What a request does besides storing the response. Set these with `withOptions`. */
export interface RequestOptions<P, A> {
  /** Records to dispatch between the success and the fulfill record. They get the trigger's meta. */
  thenDispatch?: (response: A, payload: P) => ActionRecord[];
  /** Changes the response before it is stored. */
  transformResponse?: (response: A, payload: P) => A;
  /** Returns a record to dispatch instead of sending the request, or null to send it. */
  replaceWith?: (payload: P, state: unknown) => ActionRecord | null;
}

/**
 * Emits the records of a request: request, success or failure, fulfill. `countPages` says how many pages of a list to
 * load.
 */
type RunRequest = (trigger: ActionRecord, state: unknown, countPages?: () => number) => Observable<ActionRecord>;

/**
 * A request as an epic, which runs it without a store. `createScreenStore` refuses these: stores run registered requests
 * by themselves.
 */
export interface RequestEpic {
  (record$: Observable<ActionRecord>, state$: { readonly value: unknown }): Observable<ActionRecord>;
  readonly handles: string;
}

/** Requests made with `getRaw` and `postRaw` are neither queries nor mutations: their response may be a refusal. */
export interface RequestHandler {
  run: RunRequest;
  isQuery: boolean;
  tags: readonly CacheTag[];
  isMutation: boolean;
}

const requestHandlers = new Map<string, RequestHandler>();

/** Returns undefined if no request has this trigger. */
export const requestHandlerOf = (triggerType: string) => requestHandlers.get(triggerType);

/**
 * Registers a request: every store then sends it when its trigger is dispatched, also several times at once. Most callers
 * don't need the returned epic.
 */
export function registerRequest<P, A>(action: ComplexAction<P, A>, call: Call<P, A>): RequestEpic {
  const { thenDispatch, transformResponse, replaceWith } = call.options ?? {};
  /** Emits one array per response, so that `fetchAllPages` can join the pages of a list. */
  const send = ({ payload, meta, ...rest }: ActionRecord): Observable<ActionRecord[]> => {
    const succeed = (response: A) => {
      const stored = transformResponse ? transformResponse(response, payload as P) : response;
      const following = thenDispatch?.(stored, payload as P) ?? [];
      return [action.success(stored, meta), ...following.map((record) => ({ ...record, meta }))];
    };
    const fail = (error: unknown): ActionRecord => {
      const failure = action.failure(messageOf(error), meta);
      if (!call.isQuery) return { ...failure, refusal: refusalOf(error) };
      // A retry loads the list from its first page.
      return { ...failure, trigger: { ...rest, payload: withPage(payload, 1), meta } };
    };
    return defer(() => call(payload as P)).pipe(
      map(succeed),
      catchError((error) => of([fail(error)])),
    );
  };
  const run: RunRequest = (trigger, state, countPages) => {
    const { meta } = trigger;
    const payload = trigger.payload as P;
    const replacement = replaceWith?.(payload, state);
    if (replacement) return of({ ...replacement, meta });
    const responses$ = countPages ? fetchAllPages(trigger, send, countPages) : send(trigger);
    return concat(
      of(action.request(payload, meta)),
      responses$.pipe(mergeMap((records) => records)),
      of(action.fulfill(meta)),
    );
  };
  const { isQuery = false, isMutation = false, tags = [] } = call;
  requestHandlers.set(action.TriggerType, { run, isQuery, isMutation, tags });
  return Object.assign(
    (record$: Observable<ActionRecord>, state$: { readonly value: unknown }) =>
      record$.pipe(
        ofType(action.TriggerType),
        mergeMap((trigger) => run(trigger, state$.value)),
      ),
    { handles: action.TriggerType },
  );
}

export interface EpicApi<S> extends SliceApi<S> {
  meta: ActionMeta;
  /** The state after the record. */
  state: S;
}
type Next = ActionRecord | null | undefined | false;
/** What a handler may return: records to dispatch, or a promise, whose result is ignored. */
export type EpicResult = Next | Next[] | Observable<ActionRecord> | Promise<unknown> | void;

function toRecords(result: EpicResult): Observable<ActionRecord> {
  if (!result) return EMPTY;
  if (isObservable(result)) return result;
  if (result instanceof Promise) return from(result).pipe(ignoreElements());
  return Array.isArray(result) ? from(result.filter((record) => !!record)) : of(result);
}

/** Runs the handler for each record. If it throws, it still runs for the next one. */
function runHandler<P, S>(handler: (payload: P, api: EpicApi<S>) => EpicResult, state$: StateAccess<S>) {
  return mergeMap((record: ActionRecord<P>) =>
    defer(() => {
      const { meta = {} } = record;
      return toRecords(
        handler((record.payload ?? null) as P, { ...state$.in(meta.name ?? ''), meta, state: state$.value }),
      );
    }).pipe(
      map((next) => inSlice(next, record.meta?.name)),
      catchError((error: unknown) => {
        console.error(`An epic failed after ${record.type}:`, error);
        return EMPTY;
      }),
    ),
  );
}

function createEpic<P, S>(types: string[], handler: (payload: P, api: EpicApi<S>) => EpicResult): Epic<S> {
  return (record$, state$) => record$.pipe(ofType<P>(...types), runHandler(handler, state$));
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the response type is inferred
type ResponseOf<T> = T extends ComplexAction<any, infer A> ? A : never;
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;
type OneOrMore<T> = T | readonly T[];
const listOf = <T>(value: OneOrMore<T>): readonly T[] => (Array.isArray(value) ? value : [value]) as readonly T[];

/** Runs the handler when one of these queries has succeeded. */
export function onSuccess<T extends AnyRequest, S = unknown>(
  actions: OneOrMore<T>,
  handler: (response: ResponseOf<T> | null, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  return createEpic(
    listOf(actions).map((action) => action.SuccessType),
    handler,
  );
}

/** Runs the handler when one of these queries has failed. The error is the server's response body, or a text. */
export function onFailure<S = unknown>(
  actions: OneOrMore<AnyRequest>,
  handler: (error: unknown, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  const types = listOf(actions).map(({ TriggerType, FailureType }) => {
    if (requestHandlers.get(TriggerType)?.isMutation) {
      throw new Error(`${FailureType} belongs to a mutation: use onRefused and onUnknownOutcome.`);
    }
    return FailureType;
  });
  return createEpic(types, handler);
}

/** The same as `onSuccess`. For mutations, it reads better next to `onRefused` and `onUnknownOutcome`. */
export const onDone: typeof onSuccess = onSuccess;

/** Tells the user how a mutation has failed. If no epic does, the app shows the default alert. */
export type FailureEpic<S> = Epic<S> & { readonly handledFailures: readonly string[] };

const refused = (failureType: string) => `${failureType} refused`;
const unknownOutcome = (failureType: string) => `${failureType} unknown`;
/** The kind of failure, as listed in `handledFailures`. */
export const failureKindOf = ({ type, refusal }: ActionRecord) => (refusal ? refused(type) : unknownOutcome(type));

const failuresOf = (actions: OneOrMore<AnyRequest>) => listOf(actions).map(({ FailureType }) => FailureType);

/** Runs the handler when the server has refused one of these mutations. */
export const onRefused = <S = unknown>(
  actions: OneOrMore<AnyRequest>,
  handler: (refusal: ApiError, api: EpicApi<S>) => EpicResult,
): FailureEpic<S> => {
  const types = failuresOf(actions);
  const epic: Epic<S> = (record$, state$) =>
    record$.pipe(
      ofType(...types),
      mergeMap((record) => (record.refusal ? [{ ...record, payload: record.refusal }] : [])),
      runHandler(handler, state$),
    );
  return Object.assign(epic, { handledFailures: types.map(refused) });
};

/**
 * Runs the handler when a mutation has failed without a refusal. The server may have applied it: tell the user, and
 * load what shows whether it has.
 */
export const onUnknownOutcome = <S = unknown>(
  actions: OneOrMore<AnyRequest>,
  handler: (api: EpicApi<S>) => EpicResult,
): FailureEpic<S> => {
  const types = failuresOf(actions);
  const epic: Epic<S> = (record$, state$) =>
    record$.pipe(
      ofType(...types),
      filter(({ refusal }) => !refusal),
      runHandler((_error, api: EpicApi<S>) => handler(api), state$),
    );
  return Object.assign(epic, { handledFailures: types.map(unknownOutcome) });
};

/** Runs the handler when this value is set. */
export function onSet<P, S = unknown>(
  action: SimpleAction<P>,
  handler: (value: P, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  return createEpic([action.Type], handler);
}

/** Runs the handler once for all of these values that are set in the same tick, for example when a screen opens. */
export function onAnySet<S = unknown>(
  actions: readonly { Type: string }[],
  handler: (api: EpicApi<S>) => EpicResult,
): Epic<S> {
  const types = actions.map((action) => action.Type);
  return (record$, state$) =>
    record$.pipe(
      ofType(...types),
      debounceTime(0, asapScheduler),
      runHandler((_value, api: EpicApi<S>) => handler(api), state$),
    );
}
