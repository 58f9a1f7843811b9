import type { Observable } from 'rxjs';
import { Subject, Subscription, catchError, tap } from 'rxjs';
import type { Store } from 'redux';
import { applyMiddleware, legacy_createStore } from 'redux';
import { signal } from '#/platform/signal';
import type { ApiError } from '../records';
import type { ActionRecord } from './actions';
import { inSlice } from './actions';
import { type NamedRequest, rootTypeOf, stageOf } from './actionStatuses';
import type { Asking, End, Failure } from './asking';
import { lastChange, onFactsChanged } from './facts';
import { type AnyPage, asFollowed, followedOf } from './furtherPages';
import type { RequestStates } from './namedSlice';
import { namedSlice } from './namedSlice';
import { expireScreenHandles, focusedScreen, type ScreenHandle } from './screenHandle';
import type { Epic, Service } from './pipelines';
import { endOf, serviceOf } from './pipelines';
import { keptMs, type Question, questionsOf } from './questions';
import { isSameContent } from './isSameContent';
import { pageOf, withPage } from './subjectOf';
import type { Reducer, SliceReducer } from './slices';

type Slices = Record<string, Record<string, SliceReducer<never> | Reducer<never>>>;
type ValueOf<R> = R extends (state: infer _S, record: ActionRecord) => infer S ? S : never;

/** The state of a store: each named slice with its values and how its requests stand. */
export type StateOf<L> = {
  [N in keyof L]: { [K in keyof L[N]]: ValueOf<L[N][K]> } & RequestStates;
};

export interface ScreenStore<S = unknown> extends Store<S, ActionRecord>, Omit<Asking<S>, 'screen'> {
  dispatch<R extends ActionRecord>(record: R): R;
  /** The page that it belongs to, or last belonged to. What lies around all pages speaks for the one in front. */
  screen?: ScreenHandle;
  /** For a press, in another slice than the store's first one. */
  in(slice: keyof S & string): Asking<S>;
  /** The requests that fill values of a slice. */
  requestsFor(slice: string, values: Iterable<string>): readonly string[];
  /** Asks for the page after this one, or for the first one again, with the words that have brought it. */
  askNext(page: AnyPage): Promise<void>;
  askFirst(page: AnyPage): Promise<void>;
  /**
   * Whether people see what is in here. Whoever comes finds nothing that something sent may have changed, and nothing
   * old, unless the page keeps still: the store asks for it again by itself.
   */
  attend(isInFront: boolean, keepsStill?: boolean): void;
  /**
   * Asks again for whatever could not be loaded, in all slices: most of it failed for the same reason. A request that
   * fills no value was a press, and goes out again only where it is named.
   */
  retry(slice: string, presses?: readonly NamedRequest[]): void;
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
export type Step = Epic & { readonly serves?: undefined; readonly tells?: readonly string[] };

/** For the usual words about what a page has sent: why the server has refused it, or null where it may have got through. */
export const sentInVain = signal<{ refusal: ApiError | null; screen: ScreenHandle }>();

type AnyState = Record<string, Record<string, unknown>>;

/** A request on its way. */
interface Sent {
  trigger: ActionRecord;
  question: Question | null;
  reads: boolean;
  writes: boolean;
  /** What it asks for is not there: the page says that it is on its way. */
  isMissing: boolean;
  /** Sent by the store itself: the answer reaches values, and nothing follows from it. */
  isRenewal: boolean;
  isTooLate?: boolean;
  screen: ScreenHandle;
  /** Whoever has sent it says what has become of it. */
  isAttempt?: boolean;
  ends: ((end: End) => void)[];
}

interface Item {
  record: ActionRecord;
  screen?: ScreenHandle;
  isAttempt?: boolean;
  onEnd?: (end: End) => void;
  isRenewal?: boolean;
  /** Nobody asks: the same request that is still on its way will do, also where something has been sent since. */
  joins?: boolean;
  /** The request that it comes from. */
  answers?: Sent;
}

const cancelled: Failure = { isDone: false, refusal: null, isCancelled: true };

const isOfKind = (a: ActionRecord, b: ActionRecord) => a.type === b.type && a.meta?.name === b.meta?.name;

const resetType = '@@RESET';
const stores = new Set<ScreenStore>();

/** Empties every screen's store, also those made later than this function was first called. */
export function resetScreenStores(): void {
  expireScreenHandles();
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
  if (steps.some((step) => 'serves' in step)) {
    throw new Error('Stores run requests by themselves; one would run twice.');
  }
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
  const told = new Set(steps.flatMap(({ tells = [] }) => tells));
  const record$ = new Subject<ActionRecord>();
  const queue: Item[] = [];
  const newQuestions = () => questionsOf((name) => named.get(name ?? ''));
  let isRunning = false;
  let questions = newQuestions();
  let running = new Subscription();
  /** The requests without an answer yet, in the order in which they were sent. */
  const underway = new Set<Sent>();
  let isLeft = false;
  let isInFront = true;
  let reduce: (record: ActionRecord) => unknown = () => undefined;

  const store = legacy_createStore(
    reducer as never,
    applyMiddleware(() => (next) => {
      reduce = next as typeof reduce;
      return (action) => take({ record: action as ActionRecord });
    }) as never,
  ) as unknown as ScreenStore<StateOf<L>>;

  function take(item: Item): ActionRecord {
    queue.push(item);
    run();
    return item.record;
  }

  function run() {
    if (isRunning) return;
    isRunning = true;
    try {
      for (let item = queue.shift(); item; item = queue.shift()) {
        const service = serviceOf(item.record.type);
        if (service) ask(item, service);
        else if (item.answers) hear(item.record, item.answers);
        else put(item.record);
      }
    } finally {
      isRunning = false;
    }
  }

  function put(record: ActionRecord) {
    set(record);
    record$.next(record);
  }

  /** What sets or empties values is no answer to what was asked before: that is on its way, or has failed, anew. */
  function set(record: ActionRecord) {
    reduce(record);
    const { name = '' } = record.meta ?? {};
    const values = (store.getState() as AnyState)[name];
    questions.forget(record, (values && named.get(name)?.setBy(record.type, values)) ?? []);
  }

  /** Sends a request, unless the same one is on its way. */
  function ask(item: Item, { serve, reads, writes }: Service) {
    const { record, screen = currentScreen(), isAttempt, onEnd, isRenewal = false, joins = false } = item;
    const same = findSame(record, joins);
    if (same) {
      if (onEnd) same.ends.push(onEnd);
      same.isRenewal &&= isRenewal;
      same.isAttempt ||= isAttempt;
      return;
    }
    // Whoever has left the page goes on with what they have begun there.
    if (item.screen && running.closed) start();
    const question = questions.of(record, !isRenewal);
    const clearing = question && questions.ask(question);
    if (clearing) reduce(clearing);
    if (!isRenewal) set(record);
    const isMissing = !question || !questions.isThere(question);
    const ends = onEnd ? [onEnd] : [];
    const sent: Sent = { trigger: record, question, reads, writes, isMissing, isRenewal, screen, isAttempt, ends };
    underway.add(sent);
    const end = (how: End) => {
      underway.delete(sent);
      for (const tellEnd of sent.ends.splice(0)) tellEnd(how);
    };
    const isFirst = question && pageOf(record.payload) === 1;
    const countPages = isFirst ? () => Math.max(questions.countPages(question), furtherPageOf(question)) : undefined;
    const answers = serve(record, store.getState(), countPages).pipe(
      tap({
        next({ type, payload, refusal = null }) {
          const [rootType, stage] = stageOf(type) ?? [];
          if (`${rootType}/TRIGGER` !== record.type) return;
          if (stage === 'SUCCESS') end({ isDone: true, answer: payload });
          else if (stage === 'FAILURE') end({ isDone: false, refusal });
        },
        complete: () => end({ isDone: false, refusal: null }),
        unsubscribe: () => end(cancelled),
        finalize: endWhenAnswered,
      }),
    );
    running.add(answers.subscribe((answer) => take({ record: answer, answers: sent })));
    if (!isRenewal) record$.next(record);
  }

  /** The further page of a list that is on its way: asked for anew, the list comes with it, so that no row gets lost. */
  const furtherPageOf = (question: Question) =>
    Math.max(
      0,
      ...[...underway].map((sent) => (questions.isFurther(sent.question, question) ? pageOf(sent.trigger.payload) : 0)),
    );

  function findSame(record: ActionRecord, joins: boolean): Sent | undefined {
    const ofKind = [...underway].filter(({ trigger }) => isOfKind(trigger, record));
    return ofKind.find(({ trigger, question, reads }, index) => {
      // Whoever comes back after sending something wants to see what has become of it.
      if (question && reads && !joins && question.order < lastChange()) return false;
      const counts = question ? questions.isLast(question) : index === ofKind.length - 1;
      return counts && isSameContent([trigger.payload, trigger.meta], [record.payload, record.meta]);
    });
  }

  /** What comes of a request. */
  function hear(record: ActionRecord, sent: Sent) {
    const { trigger, question, isRenewal, isMissing } = sent;
    const [rootType, stage] = stageOf(record.type) ?? [];
    const follows = `${rootType}/TRIGGER` !== trigger.type;
    if (follows) {
      if (!isRenewal && !sent.isTooLate) put(record);
      return;
    }
    if (stage === 'SUCCESS') {
      const list = question && questions.answer(question, record.pageCount);
      sent.isTooLate = !!question && !list;
      if (sent.isTooLate) return;
      const heard = list ? { ...record, payload: asFollowed(record.payload, list) } : record;
      if (sent.reads) reduce(heard);
      else {
        set(heard);
        const { name = '' } = heard.meta ?? {};
        questions.outdate(name, named.get(name)?.valuesOf(heard.type) ?? []);
        renew(Infinity);
      }
      if (!isRenewal) record$.next(heard);
    } else if (stage === 'FAILURE') {
      if (question && !questions.isWanted(question)) return;
      if (sent.writes && !sent.isAttempt && !told.has(endOf(record))) {
        sentInVain.send({ refusal: record.refusal ?? null, screen: sent.screen });
      }
      const clearing = question && questions.fail(question);
      if (clearing) reduce(clearing);
      // What is there stays without a word. Whoever has asked hears it all the same.
      if (!question || !questions.isThere(question)) reduce(record);
      if (!isRenewal) record$.next(record);
    } else if (stage === 'REQUEST') {
      if (isMissing) reduce(record);
    } else if (![...underway].some((other) => other.isMissing && isOfKind(other.trigger, trigger))) {
      // While another of its kind is on its way, it goes on loading.
      reduce(record);
    }
  }

  const state$ = {
    get value() {
      return store.getState();
    },
    in: (name: string) => store.in(name as never),
  };
  const stop = () => {
    running.unsubscribe();
    queue.length = 0;
    underway.clear();
  };
  const start = () => {
    running = new Subscription();
    stores.add(store as ScreenStore);
    for (const step of steps) {
      const emitted = step(record$, state$).pipe(goesOn);
      running.add(emitted.subscribe((record) => take({ record: inSlice(record, firstSlice) })));
    }
  };

  const currentScreen = () => store.screen ?? focusedScreen();
  store.in = (name) => {
    const screen = currentScreen();
    const sending =
      (isAttempt: boolean): Asking['ask'] =>
      (request, ...[payload]) =>
        new Promise((resolve) => {
          const record = request.triggerWithName(name, ...([payload] as never));
          // The next person would send it.
          if (screen.hasSessionEnded()) resolve(cancelled);
          else take({ record, screen, isAttempt, onEnd: resolve as (end: End) => void });
        });
    const send = (record: ActionRecord) =>
      void (screen.hasSessionEnded() || take({ record: inSlice(record, name), screen }));
    return {
      screen,
      getState: store.getState,
      ask: sending(false),
      attempt: sending(true),
      set: (value, ...[payload]) => send(value.triggerWithName(name, ...([payload] as never))),
      send,
    };
  };
  const inFirst = () => store.in(firstSlice as never);
  store.ask = (...request) => inFirst().ask(...request);
  store.attempt = (...request) => inFirst().attempt(...request);
  store.set = (...value) => inFirst().set(...value);
  store.send = (record) => inFirst().send(record);
  const askFor = (page: AnyPage, number: number) =>
    new Promise<void>((resolve) => {
      const list = followedOf(page);
      if (!list || !questions.goesOn(list)) return resolve();
      const { trigger } = list;
      take({ record: { ...trigger, payload: withPage(trigger.payload, number) }, onEnd: () => resolve() });
    });
  store.askNext = (page) => (page.HasNext ? askFor(page, (followedOf(page)?.pageCount ?? 0) + 1) : Promise.resolve());
  store.askFirst = (page) => askFor(page, 1);
  store.requestsFor = (name, values) => named.get(name)?.requestsFor(values) ?? [];

  const renew = (age: number, isComing = false) => {
    // Whatever the page itself asks for in the same go comes first.
    queueMicrotask(() => {
      if (!isInFront || isLeft) return;
      for (const { trigger, isHeard } of questions.renewals(age, isComing)) {
        take({ record: trigger, isRenewal: !isHeard, joins: true });
      }
      endIdleStatuses();
    });
  };
  /** What was taken back is on its way until somebody looks. By then the page may have asked for something else. */
  function endIdleStatuses() {
    for (const [name, { actionStatuses }] of Object.entries(store.getState() as Record<string, RequestStates>)) {
      for (const rootType of Object.keys(actionStatuses)) {
        const isOfType = ({ type, meta }: ActionRecord) => type === `${rootType}/TRIGGER` && meta?.name === name;
        if (![...underway].some(({ trigger }) => isOfType(trigger))) {
          reduce({ type: `${rootType}/FULFILL`, meta: { name } });
        }
      }
    }
  }
  const stopListening = onFactsChanged(() => {
    renew(Infinity);
    for (const record of questions.takeBack()) reduce(record);
  });
  store.attend = (isNow, keepsStill = false) => {
    isInFront = isNow;
    renew(keepsStill ? Infinity : keptMs, true);
  };
  store.askAnew = (name, values) => {
    for (const { gone, trigger } of questions.anew(name, values)) {
      set(gone);
      take({ record: trigger });
    }
  };

  store.retry = (name, presses = []) => {
    const pressed = presses.map(rootTypeOf);
    for (const [slice, { failedRequests }] of Object.entries(store.getState() as Record<string, RequestStates>)) {
      for (const [rootType, record] of Object.entries(failedRequests)) {
        const fillsValues = !!named.get(slice)?.valuesOf(`${rootType}/SUCCESS`).length;
        if (fillsValues || (slice === name && pressed.includes(rootType))) take({ record });
      }
    }
  };

  store.reset = () => {
    stop();
    store.screen = undefined;
    questions = newQuestions();
    reduce({ type: resetType });
    start();
  };
  store.another = () => createScreenStore(slices, steps);
  function endWhenAnswered() {
    if (!isLeft || [...underway].some(({ reads }) => !reads)) return;
    stop();
    stopListening();
    stores.delete(store as ScreenStore);
  }
  store.end = () => {
    isLeft = true;
    endWhenAnswered();
  };
  start();
  return store;
}
