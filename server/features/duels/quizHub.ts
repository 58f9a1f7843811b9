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
  /** Users who wait for a random rival, and since when. */
  pool: Map<string, number>;
  meetings: Meeting[];
  quizzes: LiveQuiz[];
  /** Until when a user's new connections are refused. */
  lockedOut: Map<string, number>;
  /** Until when nothing gets through on a user's new connections. */
  heldUp: Map<string, number>;
  /** The delay on a user's connections. */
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
/** The app enters the pool while it is still connecting. */
const connectsWithinMs = 15_000;
/** After this time without a rival, the back end plays against the user. */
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

/** Returns false if the user already has a rival. */
export function leavePool(world: World, uid: string): boolean {
  tableOf(world).pool.delete(uid);
  return !current(world, uid);
}

/** Ends a canceled duel for players who have already connected. */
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

/** Finds rivals, and advances all duels and live quizzes. Runs regularly and after messages from players. */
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
  // Go on until all duels and quizzes are over, even if nobody is connected any more.
  const isGoingOn = table.meetings.some(({ ending }) => ending === null) || table.quizzes.some(({ isOver }) => !isOver);
  if (table.peers.size || isGoingOn) return;
  clearInterval(table.clock);
  table.clock = undefined;
}

const liveFormOf = (world: World, uid: string) =>
  formsOf(world).find((form) => form.kind === 'REAL' && runOf(world, form, uid)?.status === 'CON');

/** Returns the live quizzes that the user is playing. */
const quizzesOf = (world: World, uid: string) =>
  tableOf(world).quizzes.filter((quiz) => !quiz.isOver && quiz.players().includes(uid));

const missedBy = (world: World, uid: string) =>
  tableOf(world).meetings.findLast((meeting) => meeting.missedBy.has(uid));

/** Tells users who have connected for nothing: they have missed the end of their duel, or it will never start. */
function tellThatNothingComes({ world, person: { uid } }: Peer) {
  if (tableOf(world).pool.has(uid) || current(world, uid) || quizzesOf(world, uid).length) return;
  const missed = missedBy(world, uid);
  if (missed) missed.tellEnd(uid);
  else send(world, uid, 'duel_done', { Status: endings.notStarted });
}

const fieldsOf = (value: unknown) => (value ?? {}) as Record<string, unknown>;

/** Returns the duel with this id, if the user is playing it. */
function meetingNamed({ world, person }: Peer, formId: unknown): Meeting | undefined {
  if (typeof formId !== 'number') throw new Error('The id of a duel must be a number.');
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
      // The user may still be playing on another device.
      if (peersOf(world, person).some((other) => other !== peer && !other.line.isDead)) return;
      meeting?.leave(person.uid);
    },
    QuestionAnswer(peer, given) {
      const { world, person } = peer;
      const { FormId, QuestionId, OptionIds, AnswerType } = fieldsOf(given);
      const meeting = meetingNamed(peer, FormId);
      if (!meeting) throw new Error('The user is not playing a duel with this id.');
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

/** Closes all of the user's connections, and refuses new ones for a while. */
export function cutOff(world: World, person: Person, ms: number): void {
  tableOf(world).lockedOut.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.drop();
}

/** Blocks the user's connections for a while without closing them. With 0 ms, the open ones stay dead. */
export function silence(world: World, person: Person, ms: number): void {
  tableOf(world).heldUp.set(person.uid, Date.now() + ms);
  for (const peer of peersOf(world, person)) peer.line.silence(ms || Infinity);
}

export function slowDown(world: World, person: Person, ms: number): void {
  tableOf(world).lateMs.set(person.uid, ms);
  for (const peer of peersOf(world, person)) peer.line.lateMs = ms;
}
