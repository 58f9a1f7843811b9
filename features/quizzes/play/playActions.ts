import { createSimpleAction } from '#/data/core';
import type { FormLifeline, Id } from '#/data/records';
import type { End } from './duel/game';

// Actions that only running quizzes use. All others are in `data/`.

/** Goes from the given question to the next one, unless another one has taken its place. */
export const goToNextQuestion = createSimpleAction<Id>('PLAY/GOON');
export const announceEnd = createSimpleAction<boolean>('PLAY/ANNOUNCEEND');
export const activateLifeline = createSimpleAction<FormLifeline | null>('PLAY/ARMLIFELINE');
/** The options of the second answer. */
export const chooseSecondAnswer = createSimpleAction<Id[]>('PLAY/PICKAGAIN');
/** Options of the active question that a lifeline has removed. */
export const removeOptions = createSimpleAction<Id[]>('PLAY/STRIKEOPTIONS');
/** An event that may end a duel or a live quiz. */
export const endGame = createSimpleAction<End>('PLAY/ENDGAME');
