import { type ActionRecord, onSuccess, type EpicApi } from '#/data/core';
import { IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form, FormQuestion, Id } from '#/data/records';
import { nextStep } from '../nextStep';
import { takeStep } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion, formDeadline, isLive, isOneByOne, questionDeadline } from '../runRules';

/** Returns the request for a form with the user's data: lifelines for a quiz, earlier answers for a survey. */
export function formRequest({ FormId, FormUType }: Pick<Form, 'FormId' | 'FormUType'>): ActionRecord {
  const isSurvey = FormUType === IFormUType.Survey;
  const Expand = isSurvey ? 'QuestionPartyStat,OptionPartyStat' : 'FormLifelines';
  return a.loadCurrentUserFormDetail.trigger({ FormId, Expand });
}

/**
 * Returns the actions that reload what may have changed on the server: points, lifelines and open questions. They clear
 * the question first: it may be another one now, or may no longer accept an answer. `refused` is the question whose answer
 * was refused.
 */
export const reloadRun = (form: Form, refused?: Id | null) => [
  a.setFormQuestions.trigger(null),
  formRequest(form),
  a.loadFormLifelines.trigger(form.FormId),
  a.loadFormQuestions.trigger(form.FormId, { for: refused }),
];

/** After `setFormDetail`, the known form doesn't count as loaded any more, so the user can retry if the request fails. */
export const reloadForm = (form: Form) => [a.setFormDetail.trigger(form), formRequest(form)];

/**
 * Starts at the first question of a new list, and clears the marks of the old one. If questions come one by one, the
 * marks stay: without a number on the question, they tell how far the user has got.
 */
export function openQuestion(questions: readonly FormQuestion[], info: PlayInfo): ActionRecord[] {
  const { formDetail: form, correctIndexes, wrongIndexes } = info;
  const [first] = questions;
  const comesAlone = isOneByOne(form);
  const before = first?.Ordinal ? first.Ordinal - 1 : correctIndexes.length + wrongIndexes.length;
  return [
    ...(comesAlone ? [] : [a.setCorrectAnswerIndexes.trigger([]), a.setWrongAnswerIndexes.trigger([])]),
    a.setQuestionUsers.trigger([]),
    a.setActiveQuestionIndex.trigger(comesAlone ? before : 0),
    a.setQuestionDeadline.trigger(questionDeadline(first, form)),
  ];
}

const showQuestions = onSuccess(a.loadFormQuestions, (questions, { screen, state }: EpicApi<PlayState>) => {
  const info = state.currentInfo;
  if (questions?.length) {
    // An open dialog is about the previous question.
    screen.closeDialog();
    return openQuestion(questions, info);
  }
  // No question is left, and the form says why.
  return info.formDetail && reloadForm(info.formDetail);
});

const isOver = ({ questions }: PlayInfo) => questions !== null && questions.length === 0;

const showForm = onSuccess(a.loadCurrentUserFormDetail, (form, { state }: EpicApi<PlayState>) => {
  if (!form) return null;
  const info = state.currentInfo;
  if (isOver(info)) {
    const event = info.hasSeenQuestion ? 'noQuestionLeft' : 'openedAfterEnd';
    return takeStep.trigger({ step: nextStep(event, info, form.Stat?.Status) });
  }
  const question = activeQuestion(info);
  const earned = form.FormQuestionPrizePartyStats;
  return [
    // Duels and live quizzes only have time limits for single questions, which the server sends.
    !isLive(form) && a.setFormDeadline.trigger(formDeadline(form)),
    // If the question has no time of its own, its deadline depends on when the run began, which is only known now.
    !!question && !question.Duration && a.setQuestionDeadline.trigger(questionDeadline(question, form)),
    !!earned?.length && a.setActiveFormQuestionPrizes.trigger(earned),
  ];
});

export const questionEpics = [showQuestions, showForm];
