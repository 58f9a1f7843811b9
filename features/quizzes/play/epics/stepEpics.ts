/*
 * Carries out the steps that `nextStep` chooses: `takeStep` arrives at `carryOut`, which looks up
 * the step in one table and runs its entry. An entry returns further actions, completes the run,
 * or shows a sheet whose button leaves the quiz or opens the ranking. Some steps lead to another
 * one: closing the summary triggers `takeStep` again, and `checkStatus` does so by way of the
 * reloaded form.
 */
import { defer, EMPTY, map, mergeMap, timer } from 'rxjs';
import { type EpicApi, type EpicResult, isSameId, onSet, type ScreenHandle } from '#/data/core';
import { IFormErrorCode, IFormPartyStatStatus, IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { untilActive } from '#/platform/whenActive';
import { type AlertOptions, afterPress } from '#/ui-kit/dialog';
import { QuizErrorMessage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { nextStep, type Step } from '../nextStep';
import { endGame, takeStep } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion, isLastQuestion, isOneByOne, questionDeadline } from '../runRules';
import { minResultMs } from './answerEpics';
import { completeRun, openRanking, openResult } from './completeRun';
import { endText, showDailyResult, showInSheet, showQuizSummary } from './endDialogs';
import { leaveQuiz } from './leave';
import { reloadForm } from './questionEpics';

/**
 * A step with `after` belongs to one answer to one question. If it was chosen after question 7 but
 * question 8 is now active, it is dropped, so that a late step can't skip a question. A step
 * without `after` only needs a form.
 */
const carryOut = onSet(takeStep, ({ step, after }, api: EpicApi<PlayState>) => {
  const info = api.state.currentInfo;
  const { formDetail: form, sentAnswer } = info;
  // `sentAnswer` also changes when the user begins a second answer with a lifeline.
  const isPast =
    after && (sentAnswer !== after.answer || !isSameId(activeQuestion(info)?.QuestionId, after.questionId));
  return form && !isPast ? steps[step](form, api) : null;
});

/**
 * The `Record` type makes the compiler demand an entry for each `Step`. `sayOver` is a constant
 * defined further down, so entries may use it only inside a function that runs later, not as a
 * direct value.
 */
const steps: Record<Step, (form: Form, api: EpicApi<PlayState>) => EpicResult> = {
  askNext,
  awaitOthers: (_form, { state }) => awaitOthers(state.currentInfo),
  endGame: () => endGame.trigger('done'),
  showDailyResult(form, api) {
    const { screen, state } = api;
    const result = state.currentInfo.answerResult?.Data;
    // Calls the imported function, not this entry of the same name.
    showDailyResult(screen, result, activeQuestion(state.currentInfo));
    // The status in the answer's result is newer than the one in the form, which only counts when
    // there is no result.
    const status = result ? result.FormPartyStatStatus : form.Stat?.Status;
    return status === IFormPartyStatStatus.Complete && completeRun(api, form);
  },
  // The list must be empty, not null: `showForm` takes an empty list to mean that the questions
  // are over, and then chooses the next step from the reloaded status.
  checkStatus: (form) => [a.setFormQuestions.trigger([]), ...reloadForm(form)],
  showResult: openResult,
  celebrate: (form, api) => completeRun(api, form, { isAnnounced: true, resultMs: minResultMs }),
  completeSilently: (form, api) => completeRun(api, form, { resultMs: minResultMs }),
  showFailure: (form, { screen }) =>
    showInSheet(screen, {
      title: 'quiz_failure_title',
      text: 'quiz_default_finish_failure_message',
      button: 'dialog_result_upper',
      icon: 'error',
      // Passes the failure on explicitly, since the form in the state may still hold an earlier
      // status.
      onPress: () => openRanking(form, IFormPartyStatStatus.Failure),
    }),
  confirm(form, { screen }) {
    // Only a survey whose questions come one by one gets the survey text; other forms get the
    // general one.
    const isSurvey = form.FormUType === IFormUType.Survey && isOneByOne(form);
    const text = isSurvey ? 'quiz_survey_completed_upper' : 'quiz_default_completed';
    showInSheet(screen, { title: 'dialog_success', text, button: 'dialog_complete_upper', onPress: leaveQuiz });
  },
  confirmSurvey: (form, { screen }) =>
    showInSheet(screen, { title: 'dialog_success', text: endText(form), button: 'dialog_okay', onPress: leaveQuiz }),
  thankForSurvey(form, { screen }) {
    const text = tenant.surveyThanks ? { literal: tenant.surveyThanks } : 'quiz_survey_completed';
    showInSheet(screen, { title: endText(form), text, button: 'dialog_continue_upper', onPress: leaveQuiz });
  },
  showSummary: (form, { state }) =>
    afterPress((send) =>
      showQuizSummary(form, () =>
        send(takeStep.trigger({ step: nextStep('summaryClosed', state.currentInfo, form.Stat?.Status) })),
      ),
    ),
  sayTimeUp: ({ FormUType }, { screen }) =>
    sayOver(screen, FormUType === IFormUType.Survey ? 'quiz_survey_time_finished' : 'quiz_total_time_finished'),
  sayFinished: (_form, { screen }) => sayOver(screen, { literal: QuizErrorMessage(IFormErrorCode.USER_FINISHED_FORM) }),
};

const sayOver = (screen: ScreenHandle, text: AlertOptions['text']) =>
  showInSheet(screen, { title: 'dialog_info', text, button: 'dialog_okay', icon: 'info', onPress: leaveQuiz });

/** The question's time starts when it is requested, so wait until the app is in the foreground. */
function askNext(form: Form, { state: { currentInfo } }: EpicApi<PlayState>) {
  const { questions, activeQuestionIndex } = currentInfo;
  return defer(untilActive).pipe(
    mergeMap(() => {
      // `for` distinguishes this request from an identical one that is still running and would return the same question.
      if (isOneByOne(form)) {
        return [a.loadFormQuestions.trigger(form.FormId, { for: activeQuestion(currentInfo)?.QuestionId })];
      }
      // The index was read before the wait for the foreground, while the deadline is worked out
      // after it. From index 2, question 3 of the zero-based list opens with its own deadline.
      const next = activeQuestionIndex + 1;
      return [
        a.setActiveQuestionIndex.trigger(next),
        a.setQuestionDeadline.trigger(questionDeadline(questions?.[next], form)),
      ];
    }),
  );
}

// After the last question's time, the server may need this long to count. Then the screen ends the quiz by itself.
const countingMs = 5000;

function awaitOthers(info: PlayInfo) {
  if (!isLastQuestion(info)) return EMPTY;
  // A deadline 8 seconds ahead gives a wait of 13 seconds. A missing or past deadline counts as 0
  // left, so the game ends after 5 seconds.
  const left = Math.max(0, (info.activeQuestionDeadline?.getTime() ?? 0) - serverNow());
  return timer(left + countingMs).pipe(map(() => endGame.trigger('done')));
}

export const stepEpics = [carryOut];
