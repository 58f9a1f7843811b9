import type { Hub, Peer } from '../../Hub';
import type { Person } from '../../world/people';
import { featureState, type World } from '../../world/World';
import { runOf } from '../quizzes/forms';
import { formsOf } from '../quizzes/formSeeds';
import { answer } from '../quizzes/play';
import { begin, current, duelsOf, rivalOf } from './duels';
import { LiveQuiz } from './LiveQuiz';
import { endings, Meeting } from './Meeting';

interface Table {
  peers: Set<Peer>;
  /** Who waits for anybody to play against, and since when. */
  pool: Map<string, number>;
  meetings: Meeting[];
  quizzes: LiveQuiz[];
  /** Until when somebody's devices are kept out, or don't get through. */
  lockedOut: Map<string, number>;
  heldUp: Map<string, number>;
  /** How slow somebody's lines are. */
  lateMs: Map<string, number>;
  clock?: NodeJS.Timeout;
}

const tableOf = featureState((): Table => ({
  peers: new Set(),
  pool: new Map(),
  meetings: [],
  quizzes: [],
  lockedOut: new Map(),
  heldUp: new Map(),
  lateMs: new Map(),
}));

const stepMs = 100;
/** The connection is opened while the request to enter the pool is still on its way. */
const connectsWithinMs = 15_000;
/** So long somebody waits for a person before the back end plays against them. */
const aloneForMs = 4000;
const missedEndAfterMs = 1000;
const nothingComesAfterMs = 10_000;

const isConnected = (world: World, uid: string) => [...tableOf(world).peers].some(({ person }) => person.uid === uid);

function send(world: World, uid: string, event: string, ...values: unknown[]): void {
  for (const peer of tableOf(world).peers) if (peer.person.uid === uid) peer.send(event, ...values);
}

export function enterPool(world: World, uid: string): void {
  tableOf(world).pool.set(uid, Date.now());
}

/** False: they have met somebody already. */
export function leavePool(world: World, uid: string): boolean {
  tableOf(world).pool.delete(uid);
  return !current(world, uid);
}

/** Somebody has called off a duel that may have brought its two together already. */
export function callOff(world: World, formId: number): void {
  tableOf(world)
    .meetings.find(({ duel, ending }) => duel.form.id === formId && ending === null)
    ?.close(endings.cancelled);
}

export function sayReady(world: World, uid: string): void {
  meetingOf(world, uid)?.sayReady(uid);
  advance(world);
}

const meetingOf = (world: World, uid: string) =>
  tableOf(world).meetings.find(({ players, ending }) => ending === null && players.includes(uid));

function pairUp(world: World, now: number) {
  const { pool } = tableOf(world);
  for (const [uid, since] of pool) {
    const isGone = !isConnected(world, uid) && now - since > connectsWithinMs;
    // An invitation may have been accepted on another device meanwhile.
    if (isGone || current(world, uid)) pool.delete(uid);
  }
  const waiting = [...pool].filter(([uid]) => isConnected(world, uid));
  while (waiting.length > 1) {
    const [[one], [other]] = waiting.splice(0, 2) as [[string, number], [string, number]];
    meet(world, one, other);
  }
  const [alone] = waiting;
  if (!alone || now - alone[1] < aloneForMs) return;
  const free = world.people.all.filter(({ uid }) => uid !== alone[0] && !world.sessions.isSignedIn(uid));
  const rival = free[duelsOf(world).length % free.length];
  if (rival) meet(world, alone[0], rival.uid);
}

function meet(world: World, one: string, other: string) {
  const { pool } = tableOf(world);
  pool.delete(one);
  pool.delete(other);
  begin(world, one, other, 'WTG');
}

/** Everything that time or somebody's message brings about. */
function advance(world: World): void {
  const now = Date.now();
  const table = tableOf(world);
  pairUp(world, now);
  const line = {
    isConnected: (uid: string) => isConnected(world, uid),
    send: (uid: string, event: string, ...values: unknown[]) => send(world, uid, event, ...values),
  };
  for (const { person } of table.peers) {
    const duel = current(world, person.uid);
    if (duel && !meetingOf(world, person.uid)) table.meetings.push(new Meeting(world, duel, line, now));
    const form = liveFormOf(world, person.uid);
    if (form && !table.quizzes.some((quiz) => quiz.form === form && !quiz.isOver)) {
      table.quizzes.push(new LiveQuiz(world, form, line.send));
    }
  }
  for (const meeting of table.meetings) meeting.advance(now);
  for (const quiz of table.quizzes) quiz.advance(now);
  // What has begun comes to its end also when everybody has gone.
  const isGoingOn = table.meetings.some(({ ending }) => ending === null) || table.quizzes.some(({ isOver }) => !isOver);
  if (table.peers.size || isGoingOn) return;
  clearInterval(table.clock);
  table.clock = undefined;
}

const liveFormOf = (world: World, uid: string) =>
  formsOf(world).find((form) => form.kind === 'REAL' && runOf(world, form, uid)?.status === 'CON');

/** The live quizzes that somebody plays just now. */
const quizzesOf = (world: World, uid: string) =>
  tableOf(world).quizzes.filter((quiz) => !quiz.isOver && quiz.players().includes(uid));

const missedBy = (world: World, uid: string) =>
  tableOf(world).meetings.findLast((meeting) => meeting.missedBy.has(uid));

/** Who connects and finds nothing going on has missed the end, or waits for something that will never come. */
function tellThatNothingComes({ world, person: { uid } }: Peer) {
  if (tableOf(world).pool.has(uid) || current(world, uid) || quizzesOf(world, uid).length) return;
  const missed = missedBy(world, uid);
  if (missed) missed.tellEnd(uid);
  else send(world, uid, 'duel_done', { Status: endings.notStarted });
}

const fieldsOf = (value: unknown) => (value ?? {}) as Record<string, unknown>;

/** The duel that somebody speaks of, if they are in it. */
function meetingNamed({ world, person }: Peer, formId: unknown): Meeting | undefined {
  if (typeof formId !== 'number') throw new Error('The id of a duel is a number.');
  const meeting = meetingOf(world, person.uid);
  return meeting?.duel.form.id === formId ? meeting : undefined;
}

export const quizHub: Hub = {
  refuses: (world, { uid }) => (tableOf(world).lockedOut.get(uid) ?? 0) > Date.now(),
  holdsUp: (world, { uid }) => (tableOf(world).heldUp.get(uid) ?? 0) - Date.now(),
  joined(peer) {
    const { world, person } = peer;
    const table = tableOf(world);
    table.peers.add(peer);
    peer.line.lateMs = table.lateMs.get(person.uid) ?? 0;
    table.clock ??= setInterval(() => advance(world), stepMs).unref();
    meetingOf(world, person.uid)?.welcome(person.uid);
    for (const quiz of quizzesOf(world, person.uid)) quiz.welcome(person.uid);
    peer.send('join_room', person.uid);
    const waitMs = missedBy(world, person.uid) ? missedEndAfterMs : nothingComesAfterMs;
    setTimeout(() => table.peers.has(peer) && tellThatNothingComes(peer), waitMs).unref();
  },
  left(peer) {
    const {
      world,
      person: { uid },
    } = peer;
    const table = tableOf(world);
    table.peers.delete(peer);
    if (!isConnected(world, uid)) table.pool.delete(uid);
  },
  methods: {
    UserDuelReady(peer, formId) {
      if (meetingNamed(peer, formId)) sayReady(peer.world, peer.person.uid);
    },
    UserDuelCancel(peer, formId) {
      const { world, person } = peer;
      const meeting = meetingNamed(peer, formId);
      // Who puts one device away may play on with another.
      if (peersOf(world, person).some((other) => other !== peer && !other.line.isDead)) return;
      meeting?.leave(person.uid);
    },
    QuestionAnswer(peer, given) {
      const { world, person } = peer;
      const { FormId, QuestionId, OptionIds, AnswerType } = fieldsOf(given);
      const meeting = meetingNamed(peer, FormId);
      if (!meeting) throw new Error('There is no such duel.');
      answer(world, meeting.duel.form, person.uid, {
        QuestionId: String(QuestionId),
        AnswerType: AnswerType === 'PSS' ? 'PSS' : 'ANS',
        OptionIds: Array.isArray(OptionIds) ? OptionIds : [],
      });
      advance(world);
    },
    SendMessage(peer, message) {
      const { world, person } = peer;
      const { FormId, ConversationId } = fieldsOf(message);
      const meeting = meetingNamed(peer, FormId);
      if (meeting) send(world, rivalOf(meeting.duel, person.uid), 'receive_message', String(ConversationId));
    },
  },
};

const peersOf = (world: World, { uid }: Person) => [...tableOf(world).peers].filter(({ person }) => person.uid === uid);

/** Cuts the connection of all of somebody's devices, and keeps them out for a while. */
export function cutOff(world: World, person: Person, ms: number): void {
  tableOf(world).lockedOut.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.drop();
}

/** Nothing gets through to somebody's devices for a while; without an end, the present connections are dead. */
export function silence(world: World, person: Person, ms: number): void {
  tableOf(world).heldUp.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.line.silence(ms || Infinity);
}

export function slowDown(world: World, person: Person, ms: number): void {
  tableOf(world).lateMs.set(person.uid, ms);
  for (const peer of peersOf(world, person)) peer.line.lateMs = ms;
}
