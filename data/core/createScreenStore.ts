import type { Observable } from 'rxjs';
import { Subject, Subscription, catchError, filter, finalize, tap } from 'rxjs';
import type { Store } from 'redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import type { ActionRecord, ComplexAction, PayloadArgs, SimpleAction } from './actions';
import { inSlice } from './actions';
import { stageOf } from './actionStatuses';
import { onFactsChanged } from './facts';
import type { RequestStates } from './namedSlice';
import { namedSlice } from './namedSlice';
import type { Epic, Service } from './pipelines';
import { serviceOf } from './pipelines';
import { questionsOf } from './questions';
import { isSameContent } from './isSameContent';
import type { Reducer, SliceReducer } from './slices';

type Slices = Record<string, Record<string, SliceReducer<never> | Reducer<never>>>;
type ValueOf<R> = R extends (state: infer _S, record: ActionRecord) => infer S ? S : never;

/** The state of a store: each named slice with its values and how its requests stand. */
export type StateOf<L> = {
  [N in keyof L]: { [K in keyof L[N]]: ValueOf<L[N][K]> } & RequestStates;
};

/** How a page sends requests and sets values of one slice. */
export interface Asking {
  /** Sends a request. The promise ends with it, however that goes: a press that returns it can't be repeated meanwhile. */
  ask<P, A>(request: ComplexAction<P, A>, ...payload: PayloadArgs<P>): Promise<void>;
  set<P>(value: SimpleAction<P>, ...chosen: PayloadArgs<P>): void;
  /** For records made elsewhere. */
  send(record: ActionRecord): void;
}

export interface ScreenStore<S = unknown> extends Store<S, ActionRecord>, Asking {
  dispatch<R extends ActionRecord>(record: R): R;
  /** For another slice than the store's first one. */
  in(slice: keyof S & string): Asking;
  /** The requests that fill values of a slice. */
  requestsFor(slice: string, values: Iterable<string>): readonly string[];
  /** Whether people see what is in here. What may have changed is asked for again at once, or when they come back. */
  attend(isInFront: boolean): void;
  /** Asks again for what has been there for long. */
  refresh(): void;
  /** Takes back what values of a slice hold, and asks for it as if for the first time. */
  askAnew(slice: string, values: Iterable<string>): void;
  /** Back to the initial values; runs that are still going end without a trace. */
  reset(): void;
  /** A store like this one with values of its own, for a second page of the same kind. */
  another(): ScreenStore<S>;
  /** For good, as soon as whatever somebody has sent or bought here is answered: they want to hear of it. */
  end(): void;
}

/** A step of a screen's own. Pipelines of requests are none: every store runs the requests triggered in it. */
export type Step = Epic & { readonly serves?: undefined };

type AnyState = Record<string, Record<string, unknown>>;

let isBehind = false;
/** Whether what happens now follows in a page that people don't see: one that they have left, or one behind another. */
export const happensBehind = (): boolean => isBehind;

const resetType = '@@RESET';
const stores = new Set<ScreenStore>();

/** Empties every screen's store, also those made later than this function was first called. */
export function resetScreenStores(): void {
  for (const store of stores) store.reset();
}

const goesOn = catchError((error: unknown, again: Observable<ActionRecord>) => {
  console.error('A pipeline failed and goes on:', error);
  return again;
});

/**
 * The store of a screen: named slices, and the steps with which the screen goes on from what happens in them. A
 * request runs when its trigger is dispatched. Every step gets every record in the same order and sees the state after
 * it; what a step emits is dispatched afterwards, in the order emitted. A step that throws goes on with the next
 * record.
 */
export function createScreenStore<const L extends Record<string, object>>(
  slices: L,
  steps: readonly Step[] = [],
): ScreenStore<StateOf<L>> {
  // Hidden in a list of other steps, the compiler doesn't see it.
  if (steps.some((step) => 'serves' in step)) throw new Error('Stores run requests by themselves; one would run twice.');
  const named = new Map(
    Object.entries(slices as unknown as Slices).map(([name, reducers]) => [
      name,
      namedSlice(reducers as Record<string, Reducer<unknown>>),
    ]),
  );

  const reducer = (state: AnyState | undefined, record: ActionRecord): AnyState => {
    if (state === undefined || record.type === resetType) {
      return Object.fromEntries([...named].map(([name, { reduce }]) => [name, reduce(undefined, record)]));
    }
    const name = record.meta?.name;
    const slice = name ? named.get(name) : undefined;
    if (!name || !slice) return state;
    const next = slice.reduce(state[name], record);
    return next === state[name] ? state : { ...state, [name]: next };
  };

  const [firstSlice = ''] = named.keys();
  const record$ = new Subject<ActionRecord>();
  const queue: { record: ActionRecord; isReduced: boolean; onEnd?: () => void }[] = [];
  const newQuestions = () => questionsOf((name) => named.get(name ?? ''));
  let isRunning = false;
  let questions = newQuestions();
  let running = new Subscription();
  /** Requests on their way, by slice and type: the status map knows them by type alone. */
  const underway = new Map<string, number>();
  /** Requests without an answer yet that do more than read. */
  let writing = 0;
  /** The last of them, by slice and type: sent again, it would be done twice. */
  const unanswered = new Map<string, { payload: unknown; ends: (() => void)[] }>();
  let isLeft = false;
  let isInFront = true;
  let reduce: (record: ActionRecord) => unknown = () => undefined;

  const store = legacy_createStore(
    reducer as never,
    applyMiddleware(() => (next) => {
      reduce = next as typeof reduce;
      return (action) => take(action as ActionRecord);
    }) as never,
  ) as unknown as ScreenStore<StateOf<L>>;

  const placeOf = ({ type, meta }: ActionRecord) => `${meta?.name}|${type}`;

  function take(action: ActionRecord, onEnd?: () => void): ActionRecord {
    const same = unanswered.get(placeOf(action));
    if (same && isSameContent(same.payload, action.payload)) {
      if (onEnd) same.ends.push(onEnd);
      return action;
    }
    const record = questions.ask(action);
    if (keep(record)) {
      queue.push({ record, isReduced: true, onEnd });
      run();
    }
    return record;
  }

  /** False where the record comes too late to count. */
  function keep(record: ActionRecord): boolean {
    if (!questions.isWanted(record)) return false;
    const clearing = questions.clearingBefore(record);
    if (clearing) reduce(clearing);
    reduce(record);
    return true;
  }

  function run() {
    if (isRunning) return;
    isRunning = true;
    const wasBehind = isBehind;
    isBehind = isLeft || !isInFront;
    try {
      for (let item = queue.shift(); item; item = queue.shift()) {
        const record = item.isReduced ? item.record : questions.ask(item.record);
        if (!item.isReduced && !keep(record)) continue;
        const service = serviceOf(record.type);
        if (service) running.add(answersTo(record, service, item.onEnd).subscribe(emit));
        record$.next(record);
      }
    } finally {
      isRunning = false;
      isBehind = wasBehind;
    }
  }

  function answersTo(record: ActionRecord, { serve, reads }: Service, onEnd?: () => void): Observable<ActionRecord> {
    const place = placeOf(record);
    const sent = { payload: record.payload, ends: onEnd ? [onEnd] : [] };
    const noteAnswer = () => unanswered.get(place) === sent && unanswered.delete(place);
    const count = (step: number) => {
      const left = (underway.get(place) ?? 0) + step;
      underway.set(place, left);
      return left;
    };
    count(1);
    if (!reads) {
      writing++;
      unanswered.set(place, sent);
    }
    let hasEnded = false;
    const end = () => {
      if (hasEnded) return true;
      hasEnded = true;
      return count(-1) === 0;
    };
    return serve(record, store.getState()).pipe(
      tap(({ type }) => /\/(SUCCESS|FAILURE)$/.test(type) && noteAnswer()),
      // While another of its kind is on its way, it goes on loading.
      filter(({ type }) => stageOf(type)?.[1] !== 'FULFILL' || end()),
      finalize(() => {
        end();
        noteAnswer();
        for (const onEnd of sent.ends) onEnd();
        if (!reads) writing--;
        endWhenAnswered();
      }),
    );
  }

  function emit(record: ActionRecord) {
    queue.push({ record, isReduced: false });
    run();
  }

  const state$ = {
    get value() {
      return store.getState();
    },
  };
  const stop = () => {
    running.unsubscribe();
    queue.length = 0;
    underway.clear();
    unanswered.clear();
  };
  const start = () => {
    running = new Subscription();
    for (const step of steps) {
      running.add(step(record$, state$).pipe(goesOn).subscribe((record) => emit(inSlice(record, firstSlice))));
    }
  };

  store.in = (name) => ({
    ask: (request, ...[payload]) =>
      new Promise((resolve) => void take(request.triggerWithName(name, ...([payload] as never)), resolve)),
    set: (value, ...[payload]) => void take(value.triggerWithName(name, ...([payload] as never))),
    send: (record) => void take(inSlice(record, name)),
  });
  Object.assign(store, store.in(firstSlice as never));
  store.requestsFor = (name, values) => named.get(name)?.requestsFor(values) ?? [];

  const askAgain = (records: ActionRecord[]) => {
    for (const record of records) take(record);
  };
  const renew = () => isInFront && !isLeft && askAgain(questions.renewals());
  const stopListening = onFactsChanged(() => {
    // Whatever the page itself asks for on hearing the answer comes first.
    queueMicrotask(renew);
    for (const record of questions.takeBack()) reduce(record);
  });
  store.attend = (isNow) => {
    isInFront = isNow;
    renew();
  };
  store.refresh = () => askAgain(questions.refreshments());
  store.askAnew = (name, values) => {
    for (const { gone, trigger } of questions.anew(name, values)) {
      reduce(gone);
      take(trigger);
    }
  };

  store.reset = () => {
    stop();
    questions = newQuestions();
    reduce({ type: resetType });
    start();
  };
  store.another = () => createScreenStore(slices, steps);
  function endWhenAnswered() {
    if (!isLeft || writing) return;
    stop();
    stopListening();
    stores.delete(store as ScreenStore);
  }
  store.end = () => {
    isLeft = true;
    endWhenAnswered();
  };
  start();
  stores.add(store as ScreenStore);
  return store;
}
