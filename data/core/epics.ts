import type { Observable } from 'rxjs';
import {
  EMPTY,
  asapScheduler,
  catchError,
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
import type { ApiError } from '../records';
import type { ActionMeta, ActionRecord, ComplexAction, SimpleAction } from './actions';
import { inSlice } from './actions';
import { requestHandlerOf } from './requestHandlers';
import type { SliceApi } from './store/screenStore';

export interface StateAccess<S = unknown> {
  readonly value: S;
  /** What handlers use to send requests and set values in a slice. */
  in(slice: string): SliceApi<S>;
}

/** As in redux-observable: receives the action records of a store and emits further ones. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- epics of a domain run in any store
export type Epic<S = any> = (record$: Observable<ActionRecord>, state$: StateAccess<S>) => Observable<ActionRecord>;

/** An epic of a screen. The type excludes request epics, because a store already runs requests by itself. */
export type ScreenEpic = Epic & { readonly handles?: undefined; readonly handledFailures?: readonly string[] };

/** Passes records of these types, except those that only clear a slice. */
export function ofType<P = unknown>(...types: string[]) {
  return filter(
    (record: ActionRecord): record is ActionRecord<P> => types.includes(record.type) && !record.meta?.clearing,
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
    if (requestHandlerOf(TriggerType)?.isMutation) {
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
