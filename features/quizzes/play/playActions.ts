import { createSimpleAction } from '#/data/core';
import type { FormLifeline, Id } from '#/data/records';
import type { End } from './duel/game';
import type { Step } from './nextStep';

// Actions that only running quizzes use. All others are in `data/`.

/** Carries out the next step of a run. With a `questionId`, only while that question is shown. */
export const takeStep = createSimpleAction<{ step: Step; questionId?: Id }>('PLAY/STEP');
export const setEndAnnounced = createSimpleAction<boolean>('PLAY/ANNOUNCEEND');
/** The lifeline that lets the user give a second answer, or null once that is given. */
export const setSecondAnswerLifeline = createSimpleAction<FormLifeline | null>('PLAY/ARMLIFELINE');
/** The options of the second answer. */
export const chooseSecondAnswer = createSimpleAction<Id[]>('PLAY/PICKAGAIN');
/** Options of the active question that a lifeline has removed. */
export const removeOptions = createSimpleAction<Id[]>('PLAY/STRIKEOPTIONS');
/** An event that may end a duel or a live quiz. */
export const endGame = createSimpleAction<End>('PLAY/ENDGAME');
