import { concat, EMPTY, from, map, mergeMap, type Observable, of, timer } from 'rxjs';
import {
  type ActionMeta,
  type ActionRecord,
  isSameId,
  onDone,
  onRefused,
  onSet,
  onUnknownOutcome,
  type EpicApi,
} from '#/data/core';
import { IFormErrorCode, IFormPartyStatStatus, IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, FormAnswerResult } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { untilActive } from '#/platform/whenActive';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { toast } from '#/ui-kit/widgets/Toast';
import { endGame, goToNextQuestion } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion, isLastQuestion, isOneByOne, questionDeadline } from '../runRules';
import { afterPause, complete, endRun, openResult, stopClocks } from './endEpics';
import { leaveQuiz } from './leave';
import { formRequest } from './questionEpics';
import { showDailyResult, showInSheet } from './endDialogs';

// Lets the user see the result before the next question is requested.
const resultMs = 1000;

// The server is ahead of this device: a response was lost, another device has answered, or the form has ended.
export const outOfSyncCodes: readonly string[] = [
  IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER,
  IFormErrorCode.USER_FINISHED_FORM,
  IFormErrorCode.FORM_STATUS_NOT_AVAILABLE,
];

// After the last question's time, the server may need this long to count. Then the screen ends the quiz by itself.
const countingMs = 5000;

/** In a live quiz, the hub sends the next question and the end to all players at the same time. */
function awaitOthers(info: PlayInfo, meta: ActionMeta): Observable<ActionRecord> {
  if (!isLastQuestion(info)) return EMPTY;
  const left = Math.max(0, (info.activeQuestionDeadline?.getTime() ?? 0) - serverNow());
  return timer(left + countingMs).pipe(map(() => endGame.trigger('done', meta)));
}

const isClosed = ({ ErrorCode }: ApiError) =>
  String(ErrorCode) === IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER;

const refusalText = (refusal: ApiError) =>
  isClosed(refusal) ? t('quiz_question_closed') : QuizErrorMessage(refusal.ErrorCode);

function handleRefusal(refusal: ApiError, { screen, state, meta: { name } }: EpicApi<PlayState>) {
  const info = state.currentInfo;
  const meta = { name };
  const { formDetail } = info;
  if (formDetail && outOfSyncCodes.includes(String(refusal.ErrorCode))) {
    if (formDetail.FormUType === IFormUType.RealTime) {
      const waiting = { title: 'dialog_info', text: 'quiz_duel_answers_collecting', icon: 'info' } as const;
      screen.showAlert({ type: 'Popup', ...waiting, button: 'dialog_cancel', onPress: leaveQuiz });
      return awaitOthers(info, meta);
    }
    if (isClosed(refusal)) toast({ text: refusalText(refusal) });
    const { FormId } = formDetail;
    return [
      formRequest(formDetail, meta),
      a.loadFormLifelines.trigger(FormId, meta),
      a.loadFormQuestions.trigger(FormId, meta),
    ];
  }
  const own = refusalText(refusal);
  showInSheet(screen, { text: own ? { own } : 'dialog_error_occurred', button: 'dialog_okay', icon: 'error' });
  return [];
}

/** Returns the actions that show a result: in the progress strip, on the options and in the score. */
export function resultRecords(result: FormAnswerResult, info: PlayInfo, meta: ActionMeta): ActionRecord[] {
  const { activeQuestionPrizes, activeQuestionIndex: index, correctIndexes, wrongIndexes } = info;
  const { Prizes, IsCorrect, CorrectOptions, SequenceAnswerCount } = result;
  const others = (indexes: number[]) => indexes.filter((one) => one !== index);
  const records: ActionRecord[] = [];
  if (Prizes?.length) {
    records.push(a.setActiveFormQuestionPrizes.trigger([...(activeQuestionPrizes ?? []), ...Prizes], meta));
  }
  if (SequenceAnswerCount !== undefined) records.push(a.setSequenceAnswerCount.trigger(SequenceAnswerCount, meta));
  if (typeof IsCorrect === 'boolean') {
    const add = (indexes: number[], isIt: boolean) => (isIt ? [...others(indexes), index] : others(indexes));
    records.push(
      a.setCorrectAnswerIndexes.trigger(add(correctIndexes, IsCorrect), meta),
      a.setWrongAnswerIndexes.trigger(add(wrongIndexes, !IsCorrect), meta),
    );
    if (CorrectOptions?.length) records.push(a.setCorrectAnswerIds.trigger(CorrectOptions, meta));
  }
  return records;
}

/** Shows a result and, unless it is the last one, goes on to the next question. */
export function handleResult(
  result: FormAnswerResult,
  { screen, state, meta }: EpicApi<PlayState>,
): Observable<ActionRecord> {
  const info = state.currentInfo;
  const form = info.formDetail;
  const question = activeQuestion(info);
  if (!form || !question) return EMPTY;
  // The server may leave out which question its response is about.
  if (!isSameId(question.QuestionId, result.QuestionId ?? question.QuestionId)) {
    if (form.FormUType !== IFormUType.RealTime) return EMPTY;
    // In a live quiz, the next question doesn't wait for the result of the previous one.
    const before = { ...info, activeQuestionIndex: info.activeQuestionIndex - 1 };
    return from(resultRecords({ ...result, CorrectOptions: undefined }, before, meta));
  }
  const records = resultRecords(result, info, meta);
  const isComplete = result.FormPartyStatStatus === IFormPartyStatStatus.Complete;

  if (form.FormUType === IFormUType.DailyQuiz) {
    showDailyResult(screen, result, question);
    return from([...records, ...stopClocks(meta), ...(isComplete ? complete(form, false, meta) : [])]);
  }
  const hasFailed = result.FormPartyStatStatus === IFormPartyStatStatus.Failure;
  if (form.FormUType === IFormUType.RealTime) {
    return concat(from(records), hasFailed ? from([endGame.trigger('done', meta)]) : awaitOthers(info, meta));
  }
  if (hasFailed) {
    return from([...records, ...stopClocks(meta), myFormAction.formCompleteSuccess.trigger(result, meta)]);
  }
  const isEnd = isLastQuestion(info) && isComplete;
  if (isEnd) return concat(from([...records, ...stopClocks(meta)]), endRun(form, screen, meta));
  const next = goToNextQuestion.trigger(question.QuestionId, meta);
  const isResultShown = isOneByOne(form) && typeof result.IsCorrect === 'boolean';
  const shown$: Observable<unknown> = isResultShown ? timer(resultMs) : of(null);
  // The next question's time starts when it is requested, so wait until the app is in the foreground.
  return concat(from(records), shown$.pipe(mergeMap(() => untilActive().then(() => next))));
}

const takeResult = onDone(a.answerQuestion, (answer, api: EpicApi<PlayState>) => {
  const { screen, state, meta } = api;
  // In a duel, the result comes from the hub.
  if (!answer) return null;
  if (answer.Data || state.currentInfo.formDetail?.FormUType !== IFormUType.DailyQuiz) {
    const QuestionId = answer.Data?.QuestionId ?? meta.for ?? undefined;
    return handleResult({ ...answer.Data, QuestionId }, { ...api, meta: { name: meta.name } });
  }
  showDailyResult(screen, undefined, null);
  return null;
});

const takeRefusal = onRefused(a.answerQuestion, (refusal, api: EpicApi<PlayState>) => {
  const question = activeQuestion(api.state.currentInfo);
  // The user has left the quiz, so nothing else shows the refusal.
  if (!question) return api.screen.showError({ refusal }, { message: refusalText });
  // Once the next question is there, the refusal doesn't matter any more.
  return isSameId(question.QuestionId, api.meta.for) ? handleRefusal(refusal, api) : null;
});

// The user can answer again without harm: if the first answer got through, the server refuses the second, and the run
// goes on from there.
const showSendFailure = onUnknownOutcome(a.answerQuestion, ({ screen, state }: EpicApi<PlayState>) => {
  // In a duel, the epic that sends the answer also reports a failure.
  if (state.currentInfo.formDetail?.FormUType !== IFormUType.Duello) {
    screen.showAlert({ text: 'dialog_error_occurred' });
  }
});

const goToNext = onSet(goToNextQuestion, (questionId, { screen, state, meta }: EpicApi<PlayState>) => {
  const info = state.currentInfo;
  const { formDetail: form, questions, activeQuestionIndex, armedLifeline } = info;
  if (!form || armedLifeline || !isSameId(activeQuestion(info)?.QuestionId, questionId)) return null;
  if (isLastQuestion(info)) {
    if (form.FormUType === IFormUType.Quiz) {
      return concat(
        from(stopClocks(meta)),
        afterPause(() => openResult(form)),
      );
    }
    const isSurvey = form.FormUType === IFormUType.Survey && isOneByOne(form);
    const text = isSurvey ? 'quiz_survey_completed_upper' : 'quiz_default_completed';
    showInSheet(screen, { title: 'dialog_success', text, button: 'dialog_complete_upper', onPress: leaveQuiz });
    return stopClocks(meta);
  }
  // `for` tells this request from an identical one that is still running, which would bring the same question again.
  if (isOneByOne(form)) return a.loadFormQuestions.trigger(form.FormId, { ...meta, for: questionId });
  const next = activeQuestionIndex + 1;
  return [
    a.setActiveQuestionIndex.trigger(next),
    a.setQuestionDeadline.trigger(questionDeadline(questions?.[next], form)),
  ];
});

export const answerEpics = [takeResult, takeRefusal, showSendFailure, goToNext];
