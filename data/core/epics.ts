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

export interface StateStream<S = unknown> {
  readonly value: S;
  /** How a step that follows in a slice goes on. */
  in(slice: string): SliceApi<S>;
}

/** Turns the records that pass through a store into further records for the same store. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- a domain's pipeline runs in any store
export type Epic<S = any> = (record$: Observable<ActionRecord>, state$: StateStream<S>) => Observable<ActionRecord>;

/** Records of the given types. Those that only empty a slice are no answers to go on from. */
export function ofType<P = unknown>(...types: string[]) {
  return filter(
    (record: ActionRecord): record is ActionRecord<P> => types.includes(record.type) && !record.meta?.clearing,
  );
}

function messageOf(error: unknown): unknown {
  return (error as { message?: unknown } | null)?.message ?? '';
}

/** Where a request does more than ask and hand over the answer. It stands in the request's row, see `withOptions`. */
export interface RequestOptions<P, A> {
  /** Records that follow a success and come before the fulfil record; they get the trigger's meta. */
  thenDispatch?: (response: A, payload: P) => ActionRecord[];
  /** Changes the answer before it is stored. */
  transformResponse?: (response: A, payload: P) => A;
  /** A record that goes out in place of the request, or null where the request is right. */
  replaceWith?: (payload: P, state: unknown) => ActionRecord | null;
}

/** One run of a request: request, then success or failure, then fulfil. A list comes with all pages that are counted. */
type RunRequest = (trigger: ActionRecord, state: unknown, countPages?: () => number) => Observable<ActionRecord>;

/** The pipeline of a request. Stores run it by themselves, so none is given one. */
export interface RequestEpic {
  (record$: Observable<ActionRecord>, state$: { readonly value: unknown }): Observable<ActionRecord>;
  readonly handles: string;
}

export interface RequestHandler {
  run: RunRequest;
  isQuery: boolean;
  tags: readonly CacheTag[];
  isMutation: boolean;
}

const requestHandlers = new Map<string, RequestHandler>();

/** How a trigger is served, if its record is the trigger of a request. */
export const requestHandlerOf = (triggerType: string) => requestHandlers.get(triggerType);

/** From here on every store serves this request: one run for each trigger, side by side, none cancelled. */
export function createRequestEpic<P, A>(action: ComplexAction<P, A>, call: Call<P, A>): RequestEpic {
  const { thenDispatch, transformResponse, replaceWith } = call.options ?? {};
  const send = ({ payload, meta, ...trigger }: ActionRecord): Observable<ActionRecord[]> => {
    const succeed = (response: A) => {
      const stored = transformResponse ? transformResponse(response, payload as P) : response;
      const following = thenDispatch?.(stored, payload as P) ?? [];
      return [action.success(stored, meta), ...following.map((record) => ({ ...record, meta }))];
    };
    const fail = (error: unknown): ActionRecord => {
      const failure = action.failure(messageOf(error), meta);
      if (!call.isQuery) return { ...failure, refusal: refusalOf(error) };
      // A list begins at its first page again.
      return { ...failure, trigger: { ...trigger, payload: withPage(payload, 1), meta } };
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
  /** The store's state after the record. */
  state: S;
}
type Next = ActionRecord | null | undefined | false;
/** What a step leads to: records, or a function that it has started and that goes on by itself. */
export type EpicResult = Next | Next[] | Observable<ActionRecord> | Promise<unknown> | void;

function toActions(result: EpicResult): Observable<ActionRecord> {
  if (!result) return EMPTY;
  if (isObservable(result)) return result;
  if (result instanceof Promise) return from(result).pipe(ignoreElements());
  return Array.isArray(result) ? from(result.filter((record) => !!record)) : of(result);
}

/** Runs a step of its own for each record; a step that throws ends alone. */
function runHandler<P, S>(handler: (payload: P, api: EpicApi<S>) => EpicResult, state$: StateStream<S>) {
  return mergeMap((record: ActionRecord<P>) =>
    defer(() => {
      const { meta = {} } = record;
      return toActions(
        handler((record.payload ?? null) as P, { ...state$.in(meta.name ?? ''), meta, state: state$.value }),
      );
    }).pipe(
      map((next) => inSlice(next, record.meta?.name)),
      catchError((error: unknown) => {
        console.error(`A step after ${record.type} failed:`, error);
        return EMPTY;
      }),
    ),
  );
}

function createEpic<P, S>(types: string[], handler: (payload: P, api: EpicApi<S>) => EpicResult): Epic<S> {
  return (record$, state$) => record$.pipe(ofType<P>(...types), runHandler(handler, state$));
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the answer type is what is inferred here
type AnswerOf<T> = T extends ComplexAction<any, infer A> ? A : never;
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;
type OneOrMore<T> = T | readonly T[];
const listOf = <T>(value: OneOrMore<T>): readonly T[] => (Array.isArray(value) ? value : [value]) as readonly T[];

/** What a screen does when a request that reads (or one of several) has been answered. */
export function onSuccess<T extends AnyRequest, S = unknown>(
  actions: OneOrMore<T>,
  handler: (response: AnswerOf<T> | null, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  return createEpic(
    listOf(actions).map((action) => action.SuccessType),
    handler,
  );
}

/** What a screen does when a request that reads has failed; the error is the server's body or a text. */
export function onFailure<S = unknown>(
  actions: OneOrMore<AnyRequest>,
  handler: (error: unknown, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  const types = listOf(actions).map(({ TriggerType, FailureType }) => {
    if (requestHandlers.get(TriggerType)?.isMutation) {
      throw new Error(`${FailureType} has two meanings: onRefused and onUnknownOutcome.`);
    }
    return FailureType;
  });
  return createEpic(types, handler);
}

/** What a screen does when something that was sent has been done. */
export const onDone: typeof onSuccess = onSuccess;

/** A step that tells people how something that they have sent has ended. Where no step does, the store says the usual words. */
export type FailureEpic<S> = Epic<S> & { readonly handledFailures: readonly string[] };

const refused = (failureType: string) => `${failureType} refused`;
const unknown = (failureType: string) => `${failureType} unknown`;
/** How something that was sent has ended, as steps name it in `tells`. */
export const failureKindOf = ({ type, refusal }: ActionRecord) => (refusal ? refused(type) : unknown(type));

const failuresOf = (actions: OneOrMore<AnyRequest>) => listOf(actions).map(({ FailureType }) => FailureType);

/** What a screen does when the server has refused what was sent; its body says why. */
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
 * What a screen does when nobody knows whether something that was sent has got through: it says so, and
 * loads what shows it.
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
  return Object.assign(epic, { handledFailures: types.map(unknown) });
};

/** What a screen does when a value is set. */
export function onSet<P, S = unknown>(
  action: SimpleAction<P>,
  handler: (value: P, api: EpicApi<S>) => EpicResult,
): Epic<S> {
  return createEpic([action.Type], handler);
}

/** The same for several values: choices made in one go, such as those of a screen that opens, lead to one step. */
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
