import { concat, EMPTY, from, ignoreElements, map, type Observable, of, tap, timer } from 'rxjs';
import {
  type ActionRecord,
  type Epic,
  hasReason,
  isSameId,
  ofType,
  onDone,
  onRefused,
  onUnknownOutcome,
  type EpicApi,
} from '#/data/core';
import { IFormErrorCode, IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, FormAnswerResult } from '#/data/records';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { toast } from '#/ui-kit/widgets/Toast';
import { canAnswerAgain } from '../lifelineRules';
import { hasEnded, nextStep, type RunEvent, type Step } from '../nextStep';
import { takeStep } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion, isOneByOne, isTimeUp } from '../runRules';
import { closeRun, leaveQuiz } from './leave';
import { reloadRun } from './questionEpics';
import { isTooLate, showInSheet } from './endDialogs';

// The server is ahead of this device: a response was lost, another device has answered, or the form has ended.
export const outOfSyncCodes: readonly string[] = [
  IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER,
  IFormErrorCode.USER_FINISHED_FORM,
  IFormErrorCode.FORM_STATUS_NOT_AVAILABLE,
];

const isClosed = ({ ErrorCode }: ApiError) =>
  String(ErrorCode) === IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER;

const refusalText = (refusal: ApiError) =>
  isClosed(refusal) ? t('quiz_question_closed') : QuizErrorMessage(refusal.ErrorCode);

/**
 * Closes a quiz if its time or that of the question is up. Otherwise, the clock would start again, and its alert would
 * replace the one about the failure. When the user comes back, the clock says that the time is up, and the quiz can go on.
 */
function closeAfterTime({ formDetail, questions, activeQuestionDeadline, formDeadline }: PlayInfo) {
  // The user has left, and may have opened the quiz again.
  if (!questions) return;
  const isUp = isTimeUp(activeQuestionDeadline) || isTimeUp(formDeadline);
  if (formDetail?.FormUType === IFormUType.Quiz && isUp) closeRun(formDetail);
}

function handleRefusal(refusal: ApiError, api: EpicApi<PlayState>) {
  const { screen, state, meta } = api;
  const { formDetail, lostAnswerTo, loadedAfter } = state.currentInfo;
  const isSurvey = formDetail?.FormUType === IFormUType.Survey;
  const isOutOfSync = outOfSyncCodes.includes(String(refusal.ErrorCode));
  // If an earlier answer has counted although its response was lost, some servers refuse further ones with other codes.
  // Surveys accept further answers, so there, a refusal has another reason.
  const mayHaveCounted = !isSurvey && isSameId(lostAnswerTo, meta.for) && hasReason(refusal);
  // If loading the run again has brought back the same question, it would do so each time.
  const isReloaded = isSameId(loadedAfter, meta.for);
  if (formDetail && !isReloaded && (isOutOfSync || mayHaveCounted)) {
    if (formDetail.FormUType === IFormUType.RealTime) {
      const waiting = { title: 'dialog_info', text: 'quiz_duel_answers_collecting', icon: 'info' } as const;
      screen.showAlert({ ...waiting, button: 'dialog_cancel', onPress: leaveQuiz });
      return takeStep.trigger({ step: 'awaitOthers' });
    }
    // If the form has ended, a dialog will say so.
    if (isClosed(refusal) || !isOutOfSync) {
      toast({ text: refusalText(refusal) || t('quiz_question_closed') });
      // Loading a survey again would start it at its first question, and send the saved answers again.
      if (isSurvey) return handleResult({}, api, 'confirmed');
    }
    return reloadRun(formDetail, meta.for);
  }
  closeAfterTime(state.currentInfo);
  const message = refusalText(refusal);
  showInSheet(screen, {
    text: message ? { literal: message } : 'dialog_error_occurred',
    button: 'dialog_okay',
    icon: 'error',
  });
  return [];
}

/** Returns the actions that show a result: in the progress strip, on the options and in the score. */
function resultRecords(result: FormAnswerResult, info: PlayInfo): ActionRecord[] {
  const { activeQuestionPrizes, activeQuestionIndex: index, correctIndexes, wrongIndexes } = info;
  const { Prizes, IsCorrect, CorrectOptions, SequenceAnswerCount } = result;
  const others = (indexes: number[]) => indexes.filter((one) => one !== index);
  const records: ActionRecord[] = [];
  if (Prizes?.length) {
    records.push(a.setActiveFormQuestionPrizes.trigger([...(activeQuestionPrizes ?? []), ...Prizes]));
  }
  if (SequenceAnswerCount !== undefined) records.push(a.setSequenceAnswerCount.trigger(SequenceAnswerCount));
  if (typeof IsCorrect === 'boolean') {
    const update = (indexes: number[], isIncluded: boolean) =>
      isIncluded ? [...others(indexes), index] : others(indexes);
    records.push(
      a.setCorrectAnswerIndexes.trigger(update(correctIndexes, IsCorrect)),
      a.setWrongAnswerIndexes.trigger(update(wrongIndexes, !IsCorrect)),
    );
    if (CorrectOptions?.length) records.push(a.setCorrectAnswerIds.trigger(CorrectOptions));
  }
  return records;
}

/** These don't wait until the user has seen the result. A form must be completed even if the user leaves at once. */
const immediateSteps: readonly Step[] = [
  'awaitOthers',
  'endGame',
  'showDailyResult',
  'checkStatus',
  'celebrate',
  'completeSilently',
];

const resultMs = 1000;
// If the next question loads faster than expected, it would otherwise replace the result at once.
export const minResultMs = 500;

/** When the last answer or lifeline was sent. */
let sentAt = 0;

const noteSending: Epic = (record$) =>
  record$.pipe(
    ofType(a.answerQuestion.TriggerType, a.useFormLifelines.TriggerType),
    tap(() => (sentAt = performance.now())),
    ignoreElements(),
  );

/** Returns for how many milliseconds the user sees the result of an answer before the next step. */
function pauseBefore(step: Step, { IsCorrect, FormPartyStatStatus }: FormAnswerResult, info: PlayInfo): number {
  if (immediateSteps.includes(step)) return 0;
  // If all questions are known, the next one appears together with the result.
  const isResultShown = isOneByOne(info.formDetail) && typeof IsCorrect === 'boolean';
  const isFinal = IsCorrect || hasEnded(info, FormPartyStatStatus);
  if (isResultShown && !isFinal && canAnswerAgain(info)) return resultMs;
  if (step !== 'askNext') return minResultMs;
  // The next question will take about as long to load as the result, so request it that much earlier.
  return isResultShown ? Math.max(minResultMs, resultMs - (performance.now() - sentAt)) : 0;
}

const stopClocks = [a.setQuestionDeadline.trigger(null), a.setFormDeadline.trigger(null)];

/** Shows the result of an answer, and then takes the next step. */
export function handleResult(
  result: FormAnswerResult,
  { state }: EpicApi<PlayState>,
  event: RunEvent = 'answered',
): Observable<ActionRecord> {
  const info = state.currentInfo;
  const { formDetail: form } = info;
  const question = activeQuestion(info);
  if (!form || !question) return EMPTY;
  // The server may leave out which question its response is about.
  if (!isSameId(question.QuestionId, result.QuestionId ?? question.QuestionId)) {
    if (form.FormUType !== IFormUType.RealTime) return EMPTY;
    // In a live quiz, the next question doesn't wait for the result of the previous one.
    const before = { ...info, activeQuestionIndex: info.activeQuestionIndex - 1 };
    return from(resultRecords({ ...result, CorrectOptions: undefined }, before));
  }
  const step = nextStep(event, info, result.FormPartyStatStatus);
  const marks = step === 'showDailyResult' && isTooLate(result) ? [] : resultRecords(result, info);
  const records = step === 'askNext' || step === 'awaitOthers' ? marks : [...marks, ...stopClocks];
  const next = takeStep.trigger({ step, after: { questionId: question.QuestionId, answer: info.sentAnswer } });
  const pause = pauseBefore(step, result, info);
  return concat(from(records), pause ? timer(pause).pipe(map(() => next)) : of(next));
}

const handleAnswer = onDone(a.answerQuestion, (answer, api: EpicApi<PlayState>) => {
  // In a duel, the result comes from the hub, and `answer` is null.
  if (!answer) return null;
  const QuestionId = answer.Data?.QuestionId ?? api.meta.for ?? undefined;
  return handleResult({ ...answer.Data, QuestionId }, api, answer.Data ? 'answered' : 'confirmed');
});

const handleAnswerRefusal = onRefused(a.answerQuestion, (refusal, api: EpicApi<PlayState>) => {
  const info = api.state.currentInfo;
  // The user has left the quiz, so nothing else shows the refusal.
  if (!info.questions) return api.screen.showError({ refusal }, { message: refusalText });
  // Once the next question is there or the run is over, the refusal doesn't matter any more.
  return isSameId(activeQuestion(info)?.QuestionId, api.meta.for) ? handleRefusal(refusal, api) : null;
});

// The user can answer again without harm: if the first answer got through, the server refuses the second, and the run
// goes on from there.
const showSendFailure = onUnknownOutcome(a.answerQuestion, ({ screen, state }: EpicApi<PlayState>) => {
  // In a duel, the epic that sends the answer also reports a failure.
  if (state.currentInfo.formDetail?.FormUType === IFormUType.Duello) return;
  closeAfterTime(state.currentInfo);
  screen.showAlert({ text: 'dialog_error_occurred' });
});

export const answerEpics = [noteSending, handleAnswer, handleAnswerRefusal, showSendFailure];
