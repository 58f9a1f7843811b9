import { isSameId } from '#/data/core';
import { IFormUType } from '#/data/form';
import type { Form, Id } from '#/data/records';

/** How far something that is played over the line has come for the player. */
type Phase =
  /** Looks for anybody to play against. */
  | 'searching'
  /** For the rival, or for the first question. */
  | 'waiting'
  /** Both are there. */
  | 'met'
  | 'playing'
  /** The line was away, and no question has come since: it may be over. */
  | 'behind';

/** Nothing leads on from here: whatever comes later means nothing. */
export type Ending =
  | 'played'
  /** It has come to its end without the player. */
  | 'missed'
  | 'calledOff'
  | 'notStarted'
  | 'rivalLeft'
  /** The player was elsewhere for too long. */
  | 'absent'
  /** The last question's time is over, and the server still counts. */
  | 'timeUp'
  | 'lineLost'
  | 'left';

type Transitions = Partial<Record<Phase, Phase | Ending>>;

const always = <const S>(state: S) => ({ searching: state, waiting: state, met: state, playing: state, behind: state });
const inPlay = { playing: 'playing', behind: 'behind' } as const;
const withRival = { waiting: 'waiting', met: 'met', ...inPlay } as const;

/** Where each happening leads from each phase. Where it leads nowhere, it means nothing to the player. */
const duel = {
  duel_ready: { searching: 'met', waiting: 'met' },
  question: { waiting: 'playing', met: 'playing', playing: 'playing', behind: 'playing' },
  question_time: inPlay,
  answer_stats: inPlay,
  timeout_userconnection: withRival,
  receive_message: withRival,
  done: { waiting: 'played', met: 'missed', playing: 'played', behind: 'missed' },
  calledOff: always('calledOff'),
  // Whoever comes back hears so that nothing is going on any more.
  notStarted: { ...always('notStarted'), behind: 'missed' },
  rivalLeft: always('rivalLeft'),
  absence: { playing: 'absent', behind: 'absent' },
  timeUp: { playing: 'timeUp', behind: 'timeUp' },
  lineBack: { searching: 'searching', playing: 'behind' },
  lineGone: always('lineLost'),
  leaving: always('left'),
} satisfies Record<string, Transitions>;
type DuelTransitions = typeof duel;
export type GameEvent = keyof DuelTransitions;
type Next<H extends GameEvent> = DuelTransitions[H][keyof DuelTransitions[H]];
/** What ends a duel or a live quiz, unless it is over already. */
export type End = { [H in GameEvent]: Next<H> extends Ending ? H : never }[GameEvent];

/** Everything else that comes during a live quiz is about some duel. */
const live: Partial<Record<GameEvent, Transitions>> = {
  question: duel.question,
  question_time: inPlay,
  answer_stats: inPlay,
  done: always('played'),
  notStarted: { waiting: 'notStarted', behind: 'played' },
  lineBack: duel.lineBack,
  lineGone: duel.lineGone,
  leaving: duel.leaving,
};
const transitions: Record<'duel' | 'live', Partial<Record<GameEvent, Transitions>>> = { duel, live };

interface Game {
  readonly kind: keyof typeof transitions;
  readonly state: Phase | Ending;
  /** Unknown until a rival has been found. */
  readonly formId: Id | null;
  /** A duel that was just found has none until it is drawn. */
  readonly hasScreen: boolean;
  /** Somebody has accepted another duel of the player, which can't begin without them: it ends next. */
  readonly hasDuelBeside?: boolean;
}

let game: Game = { kind: 'duel', state: 'left', formId: null, hasScreen: false };

/** What is played over the line, or was last. */
export const currentGame = (): Game => game;

/** Whether it has come to its end, or nothing has begun. */
export const isOver = () => !transitions.duel.leaving?.[game.state as Phase];

/** Somebody looks for a rival, or opens the page of what they play. From the one to the other it is the same duel. */
export function beginGame(form: Partial<Form> | null): void {
  if (form && !isOver() && isSameId(form.FormId, game.formId)) {
    game = { ...game, hasScreen: true };
    return;
  }
  const kind = form?.FormUType === IFormUType.RealTime ? 'live' : 'duel';
  game = { kind, state: form ? 'waiting' : 'searching', formId: form?.FormId ?? null, hasScreen: !!form };
}

/** How the other duel may end. `duel_done` names no duel, and a rival who has left may be the one in play. */
const endsBeside: Record<Game['kind'], readonly GameEvent[]> = {
  duel: ['calledOff', 'notStarted'],
  live: ['calledOff', 'notStarted', 'rivalLeft'],
};

/** Whether an event is about another duel than what is played now. */
function isBeside(event: GameEvent, formId: Id | null): boolean {
  const { kind, state, hasDuelBeside } = game;
  if (event === 'duel_ready') {
    return kind === 'live' || (['met', 'playing', 'behind'].includes(state) && !isSameId(formId, game.formId));
  }
  // After a lost connection, the server says so that nothing is going on any more.
  if (kind === 'duel' && state === 'behind') return false;
  return !!hasDuelBeside && endsBeside[kind].includes(event);
}

/** Where something leads that happens; null where it means nothing. "duel_ready" names its duel. */
export function transition<H extends GameEvent>(event: H, formId = game.formId): Next<H> | null {
  if (isBeside(event, formId)) {
    game = { ...game, hasDuelBeside: event === 'duel_ready' };
    return null;
  }
  const state = transitions[game.kind][event]?.[game.state as Phase];
  if (state) game = { ...game, state, formId };
  return (state as Next<H> | undefined) ?? null;
}
