import { isSameId } from '#/data/core';
import { IFormUType } from '#/data/form';
import type { Form, Id } from '#/data/records';

/** The state of a duel or a live quiz, as this player sees it. */
type Phase =
  /** Looking for a random rival. */
  | 'searching'
  /** Waiting for the rival, or for the first question. */
  | 'waiting'
  /** Both players are there. */
  | 'met'
  | 'playing'
  /** The connection was lost and no question has come since: the game may be over. */
  | 'behind';

/** Final states, after which events have no effect. */
export type Ending =
  | 'played'
  /** The game ended while the player was disconnected. */
  | 'missed'
  | 'calledOff'
  | 'notStarted'
  | 'rivalLeft'
  /** The app was in the background for too long. */
  | 'absent'
  /** The last question's time is up, and the server is still counting. */
  | 'timeUp'
  | 'connectionLost'
  | 'left';

type Transitions = Partial<Record<Phase, Phase | Ending>>;

const always = <const S>(state: S) => ({ searching: state, waiting: state, met: state, playing: state, behind: state });
const inPlay = { playing: 'playing', behind: 'behind' } as const;
const withRival = { waiting: 'waiting', met: 'met', ...inPlay } as const;
/** Once a question is shown, the duel has begun: events that say it never did are about another one. */
const notBegun = <const S>(state: S) => ({ searching: state, waiting: state, met: state, behind: state });

/** The next state for each event and state. Events without one are ignored. */
const duel = {
  duel_ready: { searching: 'met', waiting: 'met' },
  question: { waiting: 'playing', met: 'playing', playing: 'playing', behind: 'playing' },
  question_time: inPlay,
  answer_stats: inPlay,
  timeout_userconnection: withRival,
  receive_message: withRival,
  done: { waiting: 'played', met: 'missed', playing: 'played', behind: 'missed' },
  calledOff: notBegun('calledOff'),
  // After a reconnect, this event says that nothing is going on any more.
  notStarted: { ...notBegun('notStarted'), behind: 'missed' },
  rivalNotJoined: notBegun('rivalLeft'),
  rivalLeft: always('rivalLeft'),
  absence: { playing: 'absent', behind: 'absent' },
  timeUp: { playing: 'timeUp', behind: 'timeUp' },
  reconnected: { searching: 'searching', playing: 'behind' },
  disconnected: always('connectionLost'),
  leaving: always('left'),
} satisfies Record<string, Transitions>;
type DuelTransitions = typeof duel;
export type GameEvent = keyof DuelTransitions;
type Next<H extends GameEvent> = { [E in H]: DuelTransitions[E][keyof DuelTransitions[E]] }[H];
/** The events that can end a duel or a live quiz. */
export type End = { [H in GameEvent]: Next<H> extends Ending ? H : never }[GameEvent];

/** All other events during a live quiz are about a duel. */
const live: Partial<Record<GameEvent, Transitions>> = {
  question: duel.question,
  question_time: inPlay,
  answer_stats: inPlay,
  done: always('played'),
  notStarted: { waiting: 'notStarted', behind: 'played' },
  reconnected: duel.reconnected,
  disconnected: duel.disconnected,
  leaving: duel.leaving,
};
const transitions: Record<'duel' | 'live', Partial<Record<GameEvent, Transitions>>> = { duel, live };

interface Game {
  readonly kind: keyof typeof transitions;
  readonly state: Phase | Ending;
  /** Null until a rival is found. */
  readonly formId: Id | null;
  /** False until the screen of a newly found duel opens. */
  readonly hasScreen: boolean;
  /** Another duel request of the player was accepted. That duel can't start without them, so it will end soon. */
  readonly hasOtherDuel?: boolean;
}

let game: Game = { kind: 'duel', state: 'left', formId: null, hasScreen: false };

/** Returns the current game, or the last one. */
export const currentGame = (): Game => game;

/** True if the game has ended, or if none has started. */
export const isOver = () => !transitions.duel.leaving?.[game.state as Phase];

/** Starts the search for a rival, or opens the screen of a game. A duel found by the search is still the same game. */
export function beginGame(form: Partial<Form> | null): void {
  if (form && !isOver() && isSameId(form.FormId, game.formId)) {
    game = { ...game, hasScreen: true };
    return;
  }
  const kind = form?.FormUType === IFormUType.RealTime ? 'live' : 'duel';
  game = { kind, state: form ? 'waiting' : 'searching', formId: form?.FormId ?? null, hasScreen: !!form };
}

/** The events that end the other duel. They don't name it, so during a duel, `rivalLeft` counts for the current one. */
const endsOtherDuel: Record<Game['kind'], readonly GameEvent[]> = {
  duel: ['calledOff', 'notStarted', 'rivalNotJoined'],
  live: ['calledOff', 'notStarted', 'rivalNotJoined', 'rivalLeft'],
};

/** True if an event is about another duel than the current game. */
function isAboutOtherDuel(event: GameEvent, formId: Id | null): boolean {
  const { kind, state, hasOtherDuel } = game;
  if (event === 'duel_ready') {
    return kind === 'live' || (['met', 'playing', 'behind'].includes(state) && !isSameId(formId, game.formId));
  }
  // After a reconnect, the server uses these events to say that nothing is going on any more.
  if (kind === 'duel' && state === 'behind') return false;
  return !!hasOtherDuel && endsOtherDuel[kind].includes(event);
}

/** Applies an event to the game, and returns the new state, or null for no effect. Only `duel_ready` names its duel. */
export function transition<H extends GameEvent>(event: H, formId = game.formId): Next<H> | null {
  if (isAboutOtherDuel(event, formId)) {
    game = { ...game, hasOtherDuel: event === 'duel_ready' };
    return null;
  }
  const state = transitions[game.kind][event]?.[game.state as Phase];
  if (state) game = { ...game, state, formId };
  return (state as Next<H> | undefined) ?? null;
}
