import { createSimpleAction } from '#/data/core';
import type { FormLifeline, Id } from '#/data/records';
import type { End } from './duel/game';

// What only the page in play does; everything else that it dispatches belongs to the data.

/** From a question that has its result to the next one, unless something has come between. */
export const goToNextQuestion = createSimpleAction<Id>('PLAY/GOON');
export const announceEnd = createSimpleAction<boolean>('PLAY/ANNOUNCEEND');
export const activateLifeline = createSimpleAction<FormLifeline | null>('PLAY/ARMLIFELINE');
/** The options chosen with the second answer. */
export const chooseSecondAnswer = createSimpleAction<Id[]>('PLAY/PICKAGAIN');
/** Options of the active question that a lifeline has taken away. */
export const strikeOptions = createSimpleAction<Id[]>('PLAY/STRIKEOPTIONS');
/** What may end a duel or a live quiz, unless that is over already. */
export const endGame = createSimpleAction<End>('PLAY/ENDGAME');
