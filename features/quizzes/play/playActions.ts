import { createSimpleAction } from '#/data/core';
import { myFormAction } from '#/data/form';
import type { FormLifeline, Id } from '#/data/records';
import type { End } from './duel/game';

// Actions that only running quizzes use. All others are in `data/`.

/** Goes from the given question to the next one, unless another one has taken its place. */
export const goToNextQuestion = createSimpleAction<Id>('PLAY/GOON');
export const setEndAnnounced = createSimpleAction<boolean>('PLAY/ANNOUNCEEND');
/** The lifeline that lets the user give a second answer, or null once that is given. */
export const setSecondAnswerLifeline = createSimpleAction<FormLifeline | null>('PLAY/ARMLIFELINE');
/** The options of the second answer. */
export const chooseSecondAnswer = createSimpleAction<Id[]>('PLAY/PICKAGAIN');
/** Options of the active question that a lifeline has removed. */
export const removeOptions = createSimpleAction<Id[]>('PLAY/STRIKEOPTIONS');
/** Ends a run that is over before its last question. */
export const endRunEarly = myFormAction.formCompleteSuccess;
/** An event that may end a duel or a live quiz. */
export const endGame = createSimpleAction<End>('PLAY/ENDGAME');
