import { createSimpleAction } from '#/data/core';
import type { FormAnswer, FormLifeline, Id } from '#/data/records';
import type { End } from './duel/game';
import type { Step } from './nextStep';

// Actions that only running quizzes use. All others are in `data/`.

interface NextStep {
  step: Step;
  /** Drops the step once another question is shown, or another answer than this one is the latest. */
  after?: { questionId: Id; answer: FormAnswer | null };
}

/** Carries out the next step of a run. */
export const takeStep = createSimpleAction<NextStep>('PLAY/STEP');
/** The lifeline that lets the user give a second answer, or null once that is given. */
export const setSecondAnswerLifeline = createSimpleAction<FormLifeline | null>('PLAY/ARMLIFELINE');
/** The options of the second answer. */
export const chooseSecondAnswer = createSimpleAction<Id[]>('PLAY/PICKAGAIN');
/** Options of the active question that a lifeline has removed. */
export const removeOptions = createSimpleAction<Id[]>('PLAY/STRIKEOPTIONS');
/** An event that may end a duel or a live quiz. */
export const endGame = createSimpleAction<End>('PLAY/ENDGAME');
