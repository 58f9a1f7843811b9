/*
 * Plays duels and live quizzes against a simulated hub and server, with fake timers and a real
 * stack router, but without rendering. `open` resets the shared state and starts a game, and
 * `faultIn` then applies named events one by one, comparing the dialogs, the store and the hub's
 * log with what may happen. The random test feeds it seeded sequences and shortens those that
 * fail, while the later tests play fixed ones. Time only passes when a test advances it, so
 * anything delayed needs such a step before it can be checked.
 */
import './mockRendering';
import { type StackNavigationState, StackRouter } from '@react-navigation/core';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ajax, resetScreenStores, type ScreenStore } from '#/data/core';
import { IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import { findRival, type LobbyState } from '#/features/duels/lobby/lobbyStore';
import { StartDuelDetail } from '#/features/duels/lobby/StartDuelDetail';
import type { Form } from '#/data/records';
import { currentGame } from '#/features/quizzes/play/duel/game';
import { duelHub } from '#/features/quizzes/play/duelHub';
import { endGame } from '#/features/quizzes/play/playActions';
import { Quiz } from '#/features/quizzes/play/Quiz';
import type { PlayInfo } from '#/features/quizzes/play/playSlices';
import { formOpenFor } from '#/features/quizzes/play/useAnswering';
import { DialogHost } from '#/ui-kit/dialog/DialogHost';
import { setRef } from '#/ui-kit/dialog/dialogRef';
import { navigationRef } from '#/ui-kit/navigation';
import '#/ui-kit/screenHandle';
import { type TextKey, t } from '#/ui-kit/texts';
import { TestScreen, type ScreenClass } from './TestScreen';

// Runs before the imports, so that modules already find the theme in the environment while they
// load.
vi.hoisted(() => (process.env.APP_THEME = 'Demo'));

// Events from the hub and presses can come in any order. Whatever the order, the game must report its end exactly once,
// and a live quiz must not end in a way that only duels have.
//
// The tests try random sequences, and print the shortest one for each fault. Set SEED and RUNS to try others.
const runs = Number(process.env.RUNS ?? 1000);
/**
 * The seeds are consecutive: with SEED=5 and RUNS=10, the test plays 5 to 14. To repeat one
 * sequence, set SEED to its number and RUNS to 1.
 */
const firstSeed = Number(process.env.SEED ?? 1);

/** Simulates the connection to the hub. The tests decide what it receives. */
const signalR = vi.hoisted(() => {
  type Listener = (...values: unknown[]) => void;
  const last = {
    hub: null as Hub | null,
    /** The messages that the server has received. */
    said: [] as string[],
    /** Sends what the server sends after a reconnection. */
    welcome: () => undefined as void,
    /** The messages whose confirmation was lost. */
    unconfirmed: [] as string[],
    /** The errors of the next attempts to connect. */
    startErrors: [] as string[],
    /** When the app has tried to connect. */
    startTimes: [] as number[],
  };
  // One connection. While `isDead` is set, messages from the app wait in `underway`: `comeBack`
  // delivers them, whereas `lose` and `stop` reject them.
  class Hub {
    readonly events = new Map<string, Listener>();
    readonly moments = new Map<string, Listener>();
    on = (event: string, listener: Listener) => void this.events.set(event, listener);
    onreconnecting = (listener: Listener) => void this.moments.set('lost', listener);
    onreconnected = (listener: Listener) => void this.moments.set('back', listener);
    onclose = (listener: Listener) => void this.moments.set('gone', listener);
    async start() {
      last.startTimes.push(Date.now());
      // Each attempt takes one error from the queue, and connects once the queue is empty.
      const error = last.startErrors.shift();
      if (error) throw new Error(error);
    }
    isOpen = true;
    async stop() {
      this.isOpen = false;
      this.forget();
    }
    /** Whether messages get lost although the connection seems to be open. */
    isDead = false;
    private underway: { what: string; arrive: () => void; fail: (reason: Error) => void }[] = [];
    invoke = (method: string, value?: { QuestionId?: number }) =>
      new Promise<void>((resolve, fail) => {
        // The log entry is the method with the question's id, such as "QuestionAnswer 12". Other
        // values have no `QuestionId`, so `reportReady(7)` leaves only "UserDuelReady". The checks
        // in `faultIn` search for exactly these texts.
        const what = `${method} ${value?.QuestionId ?? ''}`.trim();
        const arrive = () => {
          // Logged before it can fail, because the server has the message even if the app hears
          // that it was refused.
          last.said.push(what);
          if (last.unconfirmed.includes(what)) fail(new Error('refused'));
          else resolve();
        };
        if (this.isDead) this.underway.push({ what, arrive, fail });
        else arrive();
      });
    /**
     * Remembers what it rejects, so if the app sends the same message again, it arrives but is
     * refused. The app then has to cope with an error for something the server already knows.
     */
    private forget() {
      for (const { what, fail } of this.underway.splice(0)) {
        last.unconfirmed.push(what);
        fail(new Error('lost'));
      }
    }
    lose() {
      // Set first, so that messages sent in reaction to the rejections or by the listener wait for
      // `comeBack` instead of arriving over a lost connection.
      this.isDead = true;
      this.forget();
      this.moments.get('lost')?.();
    }
    comeBack() {
      // Cleared first, because `receive` drops events while it is set, and `welcome` would then
      // send nothing. Waiting messages arrive before the app hears of the reconnection.
      this.isDead = false;
      for (const { arrive } of this.underway.splice(0)) arrive();
      this.moments.get('back')?.();
      last.welcome();
    }
    // Reconnects at once, as after a change of the phone's network.
    serverTimeout = () => {
      this.lose();
      setTimeout(() => this.comeBack());
    };
  }
  // Every method except `build` returns the builder again, so a chain of settings of any length
  // works. `build` stores the new hub in `last`, so the tests talk to the latest connection.
  const builder: object = new Proxy(
    {},
    { get: (_builder, name) => (name === 'build' ? () => (last.hub = new Hub()) : () => builder) },
  );
  return { last, builder };
});
vi.mock('@microsoft/signalr', () => ({
  // Called with `new`, a function that returns an object yields that object, so the app gets the
  // shared builder. An arrow function can't be called with `new`.
  HubConnectionBuilder: function HubConnectionBuilder() {
    return signalR.builder;
  },
  HttpTransportType: {},
}));
function receive(event: string, ...values: unknown[]) {
  const { hub } = signalR.last;
  if (hub?.isDead) return;
  // Some servers send records as JSON texts, others as they are.
  const sendsTexts = asked % 2 === 0;
  // With question 4 as the latest, the parties of `duel_ready` go out as a JSON text, with
  // question 5 as an array. Numbers such as the form's id are never converted.
  hub?.events.get(event)?.(...values.map((one) => (sendsTexts && typeof one === 'object' ? JSON.stringify(one) : one)));
}

const device = vi.hoisted(() => ({ state: 'active', listeners: new Set<(state: string) => void>() }));
vi.mock('#/platform/appState', () => {
  const onAppStateChange = (listener: (state: string) => void) => {
    device.listeners.add(listener);
    return () => void device.listeners.delete(listener);
  };
  return {
    currentAppState: () => device.state,
    onAppStateChange,
    onReturn: (listener: () => void) => onAppStateChange((state) => state === 'active' && listener()),
  };
});
function setAppState(state: 'active' | 'background') {
  device.state = state;
  // Goes through a copy, because listeners may add or remove others meanwhile. The state is set
  // before, so a listener that asks for it gets the new one.
  for (const listener of [...device.listeners]) listener(state);
}

/** The time until a new screen renders. Until then, users can still press buttons of the previous one. */
const renderDelayMs = 50;
/**
 * Longer than the render delay. A request that a screen sends when it is drawn is answered 50 + 80
 * = 130 ms after the navigation.
 */
const responseDelayMs = 80;

/** A stack navigator without rendering. Only the screens of the game have their stores. */
class Screens {
  /**
   * The first name is the initial route, so `StartDuel` is at the bottom of the stack in each run,
   * and is where a game that never began returns to. The router ignores navigation to names that
   * aren't listed.
   */
  private readonly options = {
    routeNames: ['StartDuel', 'StartDuelDetail', 'Quiz', 'Help', 'DuelResult', 'QuizLeaderboard'],
    routeParamList: {},
    routeGetIdList: {},
  };
  private readonly router = StackRouter({});
  private state = this.router.getInitialState(this.options) as StackNavigationState<Record<string, object>>;
  private readonly screens = new Map<string, TestScreen>();
  private readonly classes: Partial<Record<string, unknown>> = { Quiz, StartDuelDetail };

  isReady = () => true;
  getRootState = () => this.state;
  getCurrentRoute = () => this.state.routes.at(-1);
  /**
   * Replaces the state before it tells any screen, so that code running in `blur` or `close`
   * already sees the new route. Screens whose routes have left the stack are closed, others are
   * only covered. The router may return a partial state, which `getRehydratedState` completes.
   */
  dispatch = (action: never) => {
    const next = this.router.getStateForAction(this.state, action, this.options);
    if (!next) return;
    const before = this.getCurrentRoute()?.key;
    this.state = this.router.getRehydratedState(next, this.options) as typeof this.state;
    const { routes } = this.state;
    const front = this.getCurrentRoute()!;
    if (before !== front.key) this.screens.get(before!)?.blur();
    for (const [key, screen] of this.screens) {
      if (routes.some((route) => route.key === key)) continue;
      this.screens.delete(key);
      screen.close();
    }
    if (this.screens.has(front.key)) this.screens.get(front.key)?.focus();
    else setTimeout(() => this.draw(front), renderDelayMs);
  };
  private draw({ key, name, params }: StackNavigationState<Record<string, object>>['routes'][number]) {
    const Page = this.classes[name] as ScreenClass | undefined;
    // The route may have left the stack during the render delay. Drawing it anyway would create a
    // store that no navigation closes.
    const isThere = this.state.routes.some((route) => route.key === key);
    if (Page && isThere) this.screens.set(key, new TestScreen(name, Page, params, key));
  }

  go = (name: string, params?: object) => this.dispatch({ type: 'NAVIGATE', payload: { name, params } } as never);
  back = () => this.dispatch({ type: 'POP', payload: { count: 1 } } as never);
  open = (wanted: string) => [...this.screens.values()].find(({ name }) => name === wanted);
  get quiz(): TestScreen | undefined {
    return this.open('Quiz');
  }
  closeAll(): void {
    for (const screen of this.screens.values()) screen.close();
  }
}

let screens: Screens;
let host: DialogHost;
/**
 * Collects the texts of toasts and, through the wrapper in `faultIn`, of dialogs. Hoisted, because
 * the mock below needs it before the imports.
 */
const shownTexts = vi.hoisted((): string[] => []);
vi.mock('#/ui-kit/widgets/Toast', () => ({
  toast: ({ text }: { text: string }) => shownTexts.push(text),
  ToastHost: null,
}));

/**
 * The texts by which `faultIn` recognizes an end. Two matching texts in a run count as several
 * ends, even if they are the same text twice.
 */
const endings = {
  played: ['quiz_navigate_result'],
  // The first text is from a dialog, the second one from the lobby.
  cancelled: ['duel_cancelled', 'duel_error_rejected_message'],
  'not started': ['duel_not_started'],
  'opponent left': ['quiz_duel_completed_match_leave'],
  'user absent': ['quiz_duel_failure_match_leave'],
  'connection lost': ['check_connection'],
} satisfies Record<string, TextKey[]>;

/** The server's responses for both forms. */
let known: Record<'duel' | 'live', Partial<Form>>;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  ajax.setAuthorizationHeader('Bearer token');
  // New for each test, because the test of finished games changes them. `answers` refers to the
  // same objects, so such a change reaches the responses.
  known = { duel: { ...form('duel'), QuestionCount: 5 }, live: { ...form('live'), QuestionCount: 5 } };
  const answers: [RegExp, unknown][] = [
    [/Current\/Forms\/7/, known.duel],
    [/Current\/Forms\/9/, known.live],
    [/FormDefinitions/, [{ FormDefinitionId: 1 }]],
    [/Requests|Templates/, []],
  ];
  // The server refuses to cancel a search that has found an opponent.
  const outcome = (method: string) => (method === 'DELETE' && isFound ? { IsError: true, ErrorCode: '9036' } : {});
  // Chooses the answer when the request is sent, not when it arrives. A `DELETE` that matches no
  // address thus still succeeds if the opponent is found during the 80 ms after it.
  vi.stubGlobal('fetch', async (url: string, { method = '' }: RequestInit) => {
    const answer = answers.find(([address]) => address.test(url))?.[1] ?? outcome(method);
    await new Promise((resolve) => setTimeout(resolve, responseDelayMs));
    return { status: 200, headers: new Headers(), text: async () => JSON.stringify(answer) };
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The ids must match the addresses in `beforeEach`, where 7 gets the response for the duel and 9
 * that for the live quiz.
 */
const form = (kind: 'duel' | 'live') =>
  kind === 'duel' ? { FormId: 7, FormUType: IFormUType.Duello } : { FormId: 9, FormUType: IFormUType.RealTime };
const parties = ['u1', 'u2'].map((PartyUId) => ({ PartyUId, Name: PartyUId }));
/**
 * Continues through all runs, since `open` doesn't reset it, so no two questions share an id.
 */
let asked = 0;
let isFound = false;
let isAnswered = false;
function ask(more?: object) {
  isAnswered = false;
  // Kept even if the connection is dead and `receive` drops it, so that `welcome` can send it
  // after the reconnection.
  question = { QuestionId: ++asked, QuestionUType: 'SCHO', Duration: 20, QuestionOptions: [], ...more };
  receive('question', question);
}
let question: object | null = null;
function announceOpponent() {
  // Marks the moment from which the server accepts "UserDuelReady".
  if (!isFound) signalR.last.said.push('both connected');
  isFound = true;
  receive('duel_ready', 7, parties);
}
// After a reconnection, the server repeats the latest question or, if there is none yet, the
// announcement of the opponent. Before that, it has nothing to send.
signalR.last.welcome = () => (question ? receive('question', question) : isFound && announceOpponent());

/** The events for random sequences. */
const events: Record<string, () => unknown> = {
  duel_ready: announceOpponent,
  question: () => ask(),
  'the last question': () => ask({ IsLastQuestion: true }),
  question_time: () => receive('question_time', 20),
  answer_stats: () => receive('answer_stats', { QuestionId: asked, CorrectOptionIds: [1], PartyAnswers: [] }),
  timeout_userconnection: () => receive('timeout_userconnection', 9),
  duel_start: () => receive('duel_start'),
  ...Object.fromEntries(
    [0, 1, 2, 3, 4].map((Status) => [`duel_done ${Status}`, () => receive('duel_done', { Status })]),
  ),
  'a moment': () => vi.advanceTimersByTimeAsync(300),
  'some seconds': () => vi.advanceTimersByTimeAsync(6000),
  'connection lost': () => signalR.last.hub?.lose(),
  reconnected: () => signalR.last.hub?.comeBack(),
  'connection closed': () => signalR.last.hub?.moments.get('gone')?.(),
  'connection silent': () => signalR.last.hub && (signalR.last.hub.isDead = true),
  'an answer'() {
    if (screens.getCurrentRoute()?.name !== 'Quiz') return;
    const { store, values } = screens.quiz ?? {};
    const info = values?.currentInfo as unknown as PlayInfo | undefined;
    // The question on the screen can be older than the server's. If question 12 was asked while
    // the connection was dead, the user still answers 11, and `isAnswered` stays false, because
    // only an answer to the latest question is checked for loss.
    const answered = info?.questions?.[0]?.QuestionId;
    const form = answered && formOpenFor({ QuestionId: answered }, info);
    if (!form) return;
    isAnswered = answered === asked;
    const answer = { FormId: form.FormId, QuestionId: answered, AnswerType: 'ANS', OptionIds: [1] };
    store?.dispatch(a.answerQuestion.trigger(answer, { name: 'currentInfo', for: answered }));
  },
  'background for six seconds': async () => {
    setAppState('background');
    await vi.advanceTimersByTimeAsync(6000);
    setAppState('active');
  },
  'a press': () => {
    const { positiveButton, negativeButton } = host.getState().buttons ?? {};
    const button = positiveButton ?? negativeButton;
    if (button) host.press(button);
  },
  'another screen'() {
    host.closeForNavigation();
    screens.go('Help');
  },
  'going back': () => screens.getCurrentRoute()?.name === 'Help' && screens.back(),
};

/**
 * Names from `endings`. Any other end of a live quiz is a fault.
 */
const liveEndings = ['played', 'not started', 'connection lost'];
const isLive = (kind: Kind) => kind === 'a live quiz';
/**
 * Needs a lobby that is already drawn, which is why the openings wait for the render delay first.
 * It isn't awaited, since responses only arrive when the timers advance, and the events should
 * come while the search is underway.
 */
function search() {
  const lobby = screens.open('StartDuelDetail')?.store as unknown as ScreenStore<LobbyState>;
  void findRival(lobby.in('currentInfo'), { FormDefinitionId: 1 });
}
const openings = {
  'a duel': () => screens.go('Quiz', { formDetail: form('duel') }),
  'a duel with any opponent': async () => {
    screens.go('StartDuelDetail');
    await vi.advanceTimersByTimeAsync(renderDelayMs);
    search();
  },
  'a duel after two searches': async () => {
    await openings['a duel with any opponent']();
    screens.go('Help');
    screens.back();
    search();
  },
  'a live quiz': () => screens.go('Quiz', { formDetail: form('live') }),
};
type Kind = keyof typeof openings;

/**
 * Resets what a previous run left behind. The log and the dialog host must be ready before the
 * opening, because the game may connect and show something at once. Ends when the first screen is
 * drawn, but before a response to it has arrived.
 */
async function open(kind: Kind): Promise<void> {
  resetScreenStores();
  screens = new Screens();
  navigationRef.current = screens as never;
  host = new DialogHost();
  setRef(host);
  shownTexts.length = 0;
  isFound = false;
  isAnswered = false;
  question = null;
  signalR.last.said.length = 0;
  signalR.last.unconfirmed.length = 0;
  await openings[kind]();
  await vi.advanceTimersByTimeAsync(renderDelayMs);
}

/** Plays a sequence, and returns the first fault or null. */
async function faultIn(kind: Kind, sequence: readonly string[]): Promise<string | null> {
  await open(kind);
  // Only possible after `open`, which creates a new host for each run.
  const create = host.create.bind(host);
  host.create = (title, text, ...more) => {
    shownTexts.push(text ?? '');
    create(title, text, ...more);
  };
  const ends = () =>
    shownTexts.flatMap((text) =>
      Object.entries(endings).flatMap(([name, keys]) => (keys.some((key) => t(key) === text) ? name : [])),
    );
  let hasBegun = false;
  let isOver = false;
  // Undefined until an end is reported, then the text of its dialog, which no other dialog may
  // replace. A press or another screen sets it to an empty text, which `??=` doesn't overwrite, so
  // from then on the dialog may change.
  let shownMessage: string | undefined;
  try {
    for (const name of [...sequence, 'some seconds']) {
      // Only a press and the end of a duel can come before the next screen renders.
      if (!/press|duel_done/.test(name)) await vi.advanceTimersByTimeAsync(renderDelayMs);
      // These three are read before the event, because it can change them. A `duel_done`, for
      // example, may close the connection on which it was heard.
      const isHeard = signalR.last.hub?.isOpen && !signalR.last.hub.isDead;
      const isShown = !!screens.quiz;
      const isPlaying = currentGame().state === 'playing';
      await events[name]!();
      // Lets promises settle, but stays below the 50 ms of the render delay, so that the next
      // press can still hit the previous screen.
      await vi.advanceTimersByTimeAsync(10);
      const [end, ...others] = ends();
      if (others.length) return `reports several ends: ${[end, ...others].join(', ')}`;
      const { message } = host.getState();
      if (/press|screen/.test(name)) shownMessage = '';
      else if (end) shownMessage ??= message;
      if (shownMessage && shownMessage !== message) return `another dialog replaces the end: ${end}`;
      // `hasBegun` is updated further down, so here it tells whether a question was shown after an
      // earlier event.
      if (end === 'user absent' && !hasBegun) return 'the user loses for absence before the start';
      if (isLive(kind) && end && !liveEndings.includes(end)) return `ends like a duel: ${end}`;
      const info = screens.quiz?.values.currentInfo;
      if (end && (info?.activeQuestionDeadline || info?.formDeadline)) return `a timer continues after the end: ${end}`;
      // Matches "question" and "the last question", but not "question_time". The app can only be
      // expected to show a question if it had a working connection and an open game before it.
      const isAsked = name.endsWith('question') && isHeard && isShown;
      if (isAsked && !end && !info?.questions) return 'a question is not shown';
      hasBegun ||= !!info?.questions;
      // Whether the server has ended this game in a way the app could hear. A live quiz ends with
      // status 0. A duel ends with 1 to 4 before its first question, but only with 4 while
      // playing: a "duel_done 2" then belongs to another duel.
      isOver ||=
        !!isHeard &&
        (name === 'connection closed' ||
          (isLive(kind) ? name === 'duel_done 0' : (isPlaying ? /duel_done 4/ : /duel_done [1-4]/).test(name)));
    }
    // Gives slower timers and repeated messages time to finish before the final checks.
    await vi.advanceTimersByTimeAsync(20_000);
    if (shownTexts.includes(t('dialog_error_occurred'))) return 'reports an answer as failed';
    const { hub, said } = signalR.last;
    const { state } = currentGame();
    // Readiness only counts after both are connected. "UserDuelReady" followed by "both connected"
    // gives 0 < 1, a fault. If it is sent once more after that, 2 < 1 is false. Without an
    // opponent the right side is -1, so there is never a fault.
    if (!hub?.isDead && state === 'met' && said.lastIndexOf('UserDuelReady') < said.indexOf('both connected')) {
      return 'the opponent never learns that the user is ready';
    }
    const { visible, buttons } = host.getState();
    if (visible && !buttons && ['waiting', 'met'].includes(state)) return 'the user cannot leave while waiting';
    // Only matters while the game is still playing, as an answer may be dropped once it has ended.
    const isLost = isAnswered && state === 'playing' && !said.includes(`QuestionAnswer ${asked}`);
    if (!isLive(kind) && !hub?.isDead && isLost) return 'an answer is lost';
    const isInLobby = screens.getCurrentRoute()?.name === 'StartDuelDetail';
    // An open connection means that a search is still underway, and only a dialog offers to cancel
    // it.
    if (isInLobby && duelHub.isOpen() && !host.isVisible()) return 'a search can be neither cancelled nor repeated';
    // Users who have already left the game don't need a message.
    const isThere = screens.quiz || isInLobby;
    return isOver && isThere && !ends().length ? 'the end is not reported' : null;
  } finally {
    // Runs after a fault too. The extra time lets the closed screens finish their work, which
    // would otherwise reach into the next run.
    screens.closeAll();
    await vi.advanceTimersByTimeAsync(3000);
  }
}

/** Returns a random number generator that depends only on the seed. */
function createRandom(seed: number): () => number {
  let state = seed;
  return () => {
    // `Math.imul` keeps the lowest 32 bits of the product, and `>>> 0` makes the sum an unsigned
    // 32-bit number, so the result is at least 0 and below 1. A state of 0 gives 1013904223 / 2 **
    // 32, about 0.236.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}

test.each(Object.keys(openings) as Kind[])(
  'reports the end of %s only once in random sequences of events',
  async (kind) => {
    const names = Object.keys(events);
    const faults = new Map<string, string[]>();
    for (let seed = firstSeed; seed < firstSeed + runs; seed++) {
      // The factor spreads the seeds. Without it, the first values of neighbouring seeds would be
      // only 0.0004 apart, and with 23 events about a hundred runs in a row would begin with the
      // same one.
      const chance = createRandom(seed * 7919);
      let sequence = Array.from({ length: 12 }, () => names[Math.floor(chance() * names.length)]!);
      const fault = await faultIn(kind, sequence);
      if (!fault || faults.has(fault)) continue;
      // Leaves out one event at a time and keeps the shorter sequence if the fault stays the same.
      // The index then already points to the next event, so it only advances when an event is
      // needed. If only B matters in A, B, C, it drops A, keeps B and drops C.
      for (let at = 0; at < sequence.length;) {
        const fewer = sequence.toSpliced(at, 1);
        if ((await faultIn(kind, fewer)) === fault) sequence = fewer;
        else at++;
      }
      faults.set(fault, sequence);
    }
    expect(Object.fromEntries(faults)).toEqual({});
  },
  // A busy machine needs long.
  300_000 + 50 * runs,
);

test.each([
  ['a duel', 'duel', 'DuelResult'],
  ['a live quiz', 'live', 'QuizLeaderboard'],
] as const)('shows the result of %s that is already over', async (name, kind, result) => {
  Object.assign(known[kind], { Status: 'CMP', Stat: { Status: 'FLR' } });
  await open(name);
  // `open` stops when the screen is drawn, so the response to its first request needs this
  // additional time.
  await vi.advanceTimersByTimeAsync(responseDelayMs);
  expect(screens.getCurrentRoute()?.name).toBe(result);
  expect(duelHub.isOpen()).toBe(false);
  screens.closeAll();
});

test.each([
  ['goes on', 'another duel is canceled', 1, 'playing'],
  ['goes on', 'another duel does not start', 2, 'playing'],
  ['goes on', 'nobody joins another duel', 3, 'playing'],
  ['is won', 'the rival leaves', 4, 'rivalLeft'],
])('%s after the first question when %s', async (_what, _when, Status, state) => {
  await open('a duel');
  announceOpponent();
  // The first question makes the state "playing", from which the meaning of the status depends.
  ask();
  receive('duel_done', { Status });
  expect(currentGame().state).toBe(state);
  screens.closeAll();
});

test.each([
  ['leaves a duel that is cut off before its first question', false, false, 'StartDuel'],
  ['leaves it also under another screen', false, true, 'StartDuel'],
  ['shows the result of a duel that is cut off later', true, false, 'DuelResult'],
])('%s', async (_title, hasBegun, isCovered, route) => {
  await open('a duel');
  announceOpponent();
  if (hasBegun) ask();
  if (isCovered) events['another screen']!();
  events['connection closed']!();
  await vi.advanceTimersByTimeAsync(1000);
  events['a press']!();
  // Does nothing unless the help screen is still in front, so the cases that aren't covered pass
  // through it unchanged.
  events['going back']!();
  expect(screens.getCurrentRoute()?.name).toBe(route);
  screens.closeAll();
});

test('disconnects after the last question when the server has sent the result', async () => {
  await open('a duel');
  announceOpponent();
  ask({ IsLastQuestion: true });
  // Ends the game as if the time were up. The connection must outlast this, because the result is
  // still to come.
  screens.quiz?.store?.dispatch(endGame.trigger('timeUp', { name: 'currentInfo' }));
  expect(duelHub.isOpen()).toBe(true);
  receive('duel_done', { Status: 0 });
  expect(duelHub.isOpen()).toBe(false);
  screens.closeAll();
});

test('keeps the connection when the server refuses a message', async () => {
  const close = duelHub.connect({ set: () => undefined } as never, null);
  await vi.advanceTimersByTimeAsync(10);
  // The hub only exists after `connect`, so the spy can't be set earlier.
  const giveUp = vi.spyOn(signalR.last.hub!, 'serverTimeout');
  signalR.last.unconfirmed.push('UserDuelReady');
  await expect(duelHub.reportReady(7)).rejects.toThrow('refused');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(giveUp).not.toHaveBeenCalled();
  close();
});

test.each([
  ['repeats a failed first connection, at once after a refused token', 10_000, [0, 0, 1, 1]],
  ['stops connecting when the user leaves', 500, [0, 0]],
])('%s', async (_title, leavesAfterMs, seconds) => {
  const { last } = signalR;
  const openedAt = Date.now();
  last.startTimes = [];
  // The first three attempts fail and the fourth succeeds. A user who leaves after 500 ms sees
  // only two of them.
  last.startErrors = ['Failed to fetch', 'Failed to fetch', "Status code '401'"];
  const close = duelHub.connect({ set: () => undefined } as never, null);
  await vi.advanceTimersByTimeAsync(leavesAfterMs);
  close();
  await vi.advanceTimersByTimeAsync(10_000);
  // Removes errors that were not used, since `open` doesn't, and a later connection would fail
  // with them.
  last.startErrors = [];
  expect(last.startTimes.map((time) => Math.round((time - openedAt) / 1000))).toEqual(seconds);
});
