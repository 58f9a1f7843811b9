import type { Hub, Peer } from '../../Hub';
import type { Person } from '../../world/people';
import { featureState, type World } from '../../world/World';
import { runOf } from '../quizzes/forms';
import { formsOf } from '../quizzes/formSeeds';
import { answer } from '../quizzes/play';
import { begin, current, duelsOf, rivalOf } from './duels';
import { LiveQuiz } from './LiveQuiz';
import { endings, LiveDuel } from './LiveDuel';

interface HubState {
  peers: Set<Peer>;
  /** Users who wait for a random rival, and since when. */
  pool: Map<string, number>;
  duels: LiveDuel[];
  quizzes: LiveQuiz[];
  /** Until when a user's new connections are refused. */
  refusedUntil: Map<string, number>;
  /** Until when nothing gets through on a user's new connections. */
  blockedUntil: Map<string, number>;
  /** The delay on a user's connections. */
  delayMs: Map<string, number>;
  clock?: NodeJS.Timeout;
}

const stateOf = featureState((): HubState => ({
  peers: new Set(),
  pool: new Map(),
  duels: [],
  quizzes: [],
  refusedUntil: new Map(),
  blockedUntil: new Map(),
  delayMs: new Map(),
}));

const stepMs = 100;
/** The app enters the pool while it is still connecting. */
const connectTimeoutMs = 15_000;
/** After this time without a rival, the back end plays against the user. */
const waitsForRivalMs = 4000;
const missedEndAfterMs = 1000;
const notStartedAfterMs = 10_000;

const isConnected = (world: World, uid: string) => [...stateOf(world).peers].some(({ person }) => person.uid === uid);

function send(world: World, uid: string, event: string, ...values: unknown[]): void {
  for (const peer of stateOf(world).peers) if (peer.person.uid === uid) peer.send(event, ...values);
}

export function enterPool(world: World, uid: string): void {
  stateOf(world).pool.set(uid, Date.now());
}

/** Returns false if the user already has a rival. */
export function leavePool(world: World, uid: string): boolean {
  stateOf(world).pool.delete(uid);
  return !current(world, uid);
}

/** Ends a canceled duel for players who have already connected. */
export function endCanceledDuel(world: World, formId: number): void {
  stateOf(world)
    .duels.find(({ duel, ending }) => duel.form.id === formId && ending === null)
    ?.close(endings.cancelled);
}

export function setReady(world: World, uid: string): void {
  liveDuelOf(world, uid)?.setReady(uid);
  advance(world);
}

const liveDuelOf = (world: World, uid: string) =>
  stateOf(world).duels.find(({ players, ending }) => ending === null && players.includes(uid));

function pairUp(world: World, now: number) {
  const { pool } = stateOf(world);
  for (const [uid, since] of pool) {
    const isGone = !isConnected(world, uid) && now - since > connectTimeoutMs;
    // An invitation may have been accepted on another device meanwhile.
    if (isGone || current(world, uid)) pool.delete(uid);
  }
  const waiting = [...pool].filter(([uid]) => isConnected(world, uid));
  while (waiting.length > 1) {
    const [[one], [other]] = waiting.splice(0, 2) as [[string, number], [string, number]];
    startDuel(world, one, other);
  }
  const [alone] = waiting;
  if (!alone || now - alone[1] < waitsForRivalMs) return;
  const free = world.people.all.filter(({ uid }) => uid !== alone[0] && !world.sessions.isSignedIn(uid));
  const rival = free[duelsOf(world).length % free.length];
  if (rival) startDuel(world, alone[0], rival.uid);
}

function startDuel(world: World, one: string, other: string) {
  const { pool } = stateOf(world);
  pool.delete(one);
  pool.delete(other);
  begin(world, one, other, 'WTG');
}

/** Finds rivals, and advances all duels and live quizzes. Runs regularly and after messages from players. */
function advance(world: World): void {
  const now = Date.now();
  const state = stateOf(world);
  pairUp(world, now);
  const connections = {
    isConnected: (uid: string) => isConnected(world, uid),
    send: (uid: string, event: string, ...values: unknown[]) => send(world, uid, event, ...values),
  };
  for (const { person } of state.peers) {
    const duel = current(world, person.uid);
    if (duel && !liveDuelOf(world, person.uid)) state.duels.push(new LiveDuel(world, duel, connections, now));
    const form = liveFormOf(world, person.uid);
    if (form && !state.quizzes.some((quiz) => quiz.form === form && !quiz.isOver)) {
      state.quizzes.push(new LiveQuiz(world, form, connections.send));
    }
  }
  for (const liveDuel of state.duels) liveDuel.advance(now);
  for (const quiz of state.quizzes) quiz.advance(now);
  // Go on until all duels and quizzes are over, even if nobody is connected any more.
  const isGoingOn = state.duels.some(({ ending }) => ending === null) || state.quizzes.some(({ isOver }) => !isOver);
  if (state.peers.size || isGoingOn) return;
  clearInterval(state.clock);
  state.clock = undefined;
}

const liveFormOf = (world: World, uid: string) =>
  formsOf(world).find((form) => form.kind === 'REAL' && runOf(world, form, uid)?.status === 'CON');

/** Returns the live quizzes that the user is playing. */
const quizzesOf = (world: World, uid: string) =>
  stateOf(world).quizzes.filter((quiz) => !quiz.isOver && quiz.players().includes(uid));

const missedBy = (world: World, uid: string) => stateOf(world).duels.findLast((liveDuel) => liveDuel.missedBy.has(uid));

/** Tells users who have connected for nothing: they have missed the end of their duel, or it will never start. */
function endWaiting({ world, person: { uid } }: Peer) {
  if (stateOf(world).pool.has(uid) || current(world, uid) || quizzesOf(world, uid).length) return;
  const missed = missedBy(world, uid);
  if (missed) missed.sendEnd(uid);
  else send(world, uid, 'duel_done', { Status: endings.notStarted });
}

const fieldsOf = (value: unknown) => (value ?? {}) as Record<string, unknown>;

/** Returns the duel with this id, if the user is playing it. */
function liveDuelById({ world, person }: Peer, formId: unknown): LiveDuel | undefined {
  if (typeof formId !== 'number') throw new Error('The id of a duel must be a number.');
  const liveDuel = liveDuelOf(world, person.uid);
  return liveDuel?.duel.form.id === formId ? liveDuel : undefined;
}

export const quizHub: Hub = {
  refuses: (world, { uid }) => (stateOf(world).refusedUntil.get(uid) ?? 0) > Date.now(),
  blockedForMs: (world, { uid }) => (stateOf(world).blockedUntil.get(uid) ?? 0) - Date.now(),
  joined(peer) {
    const { world, person } = peer;
    const state = stateOf(world);
    state.peers.add(peer);
    peer.connection.delayMs = state.delayMs.get(person.uid) ?? 0;
    state.clock ??= setInterval(() => advance(world), stepMs).unref();
    liveDuelOf(world, person.uid)?.welcome(person.uid);
    for (const quiz of quizzesOf(world, person.uid)) quiz.welcome(person.uid);
    peer.send('join_room', person.uid);
    const waitMs = missedBy(world, person.uid) ? missedEndAfterMs : notStartedAfterMs;
    setTimeout(() => state.peers.has(peer) && endWaiting(peer), waitMs).unref();
  },
  left(peer) {
    const {
      world,
      person: { uid },
    } = peer;
    const state = stateOf(world);
    state.peers.delete(peer);
    if (!isConnected(world, uid)) state.pool.delete(uid);
  },
  methods: {
    UserDuelReady(peer, formId) {
      if (liveDuelById(peer, formId)) setReady(peer.world, peer.person.uid);
    },
    UserDuelCancel(peer, formId) {
      const { world, person } = peer;
      const liveDuel = liveDuelById(peer, formId);
      // The user may still be playing on another device.
      if (peersOf(world, person).some((other) => other !== peer && !other.connection.isDead)) return;
      liveDuel?.leave(person.uid);
    },
    QuestionAnswer(peer, given) {
      const { world, person } = peer;
      const { FormId, QuestionId, OptionIds, AnswerType } = fieldsOf(given);
      const liveDuel = liveDuelById(peer, FormId);
      if (!liveDuel) throw new Error('The user is not playing a duel with this id.');
      answer(world, liveDuel.duel.form, person.uid, {
        QuestionId: String(QuestionId),
        AnswerType: AnswerType === 'PSS' ? 'PSS' : 'ANS',
        OptionIds: Array.isArray(OptionIds) ? OptionIds : [],
      });
      advance(world);
    },
    SendMessage(peer, message) {
      const { world, person } = peer;
      const { FormId, ConversationId } = fieldsOf(message);
      const liveDuel = liveDuelById(peer, FormId);
      if (liveDuel) send(world, rivalOf(liveDuel.duel, person.uid), 'receive_message', String(ConversationId));
    },
  },
};

const peersOf = (world: World, { uid }: Person) => [...stateOf(world).peers].filter(({ person }) => person.uid === uid);

/** Closes all of the user's connections, and refuses new ones for a while. */
export function disconnect(world: World, person: Person, ms: number): void {
  stateOf(world).refusedUntil.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.drop();
}

/** Blocks the user's connections for a while without closing them. With 0 ms, the open ones stay dead. */
export function silence(world: World, person: Person, ms: number): void {
  stateOf(world).blockedUntil.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.connection.silence(ms || Infinity);
}

export function slowDown(world: World, person: Person, ms: number): void {
  stateOf(world).delayMs.set(person.uid, ms);
  for (const peer of peersOf(world, person)) peer.connection.delayMs = ms;
}
