import { type Observable, catchError, concat, defer, filter, map, mergeMap, of } from 'rxjs';
import type { ActionRecord, ComplexAction } from './actions';
import type { Call } from './calls';
import { fetchAllPages } from './listPages';
import { refusalOf } from './parseResponse';
import { withPage } from './queryKeyOf';
import type { CacheTag } from './tags';

function messageOf(error: unknown): unknown {
  return (error as { message?: unknown } | null)?.message ?? '';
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
        filter(({ type }) => type === action.TriggerType),
        mergeMap((trigger) => run(trigger, state$.value)),
      ),
    { handles: action.TriggerType },
  );
}
