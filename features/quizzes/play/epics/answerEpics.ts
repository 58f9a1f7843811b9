import { concat, EMPTY, from, map, mergeMap, type Observable, of, timer } from 'rxjs';
import { type ActionRecord, isSameId, onDone, onRefused, onSet, onUnknownOutcome, type EpicApi } from '#/data/core';
import { IFormErrorCode, IFormPartyStatStatus, IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, FormAnswerResult } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { untilActive } from '#/platform/whenActive';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { toast } from '#/ui-kit/widgets/Toast';
import { endGame, endRunEarly, goToNextQuestion } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion, isLastQuestion, isOneByOne, questionDeadline } from '../runRules';
import { afterPause, complete, endRun, openResult, stopClocks } from './endEpics';
import { leaveQuiz } from './leave';
import { formRequest } from './questionEpics';
import { isTooLate, showDailyResult, showInSheet } from './endDialogs';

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
function awaitOthers(info: PlayInfo): Observable<ActionRecord> {
  if (!isLastQuestion(info)) return EMPTY;
  const left = Math.max(0, (info.activeQuestionDeadline?.getTime() ?? 0) - serverNow());
  return timer(left + countingMs).pipe(map(() => endGame.trigger('done')));
}

const isClosed = ({ ErrorCode }: ApiError) =>
  String(ErrorCode) === IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER;

const refusalText = (refusal: ApiError) =>
  isClosed(refusal) ? t('quiz_question_closed') : QuizErrorMessage(refusal.ErrorCode);

function handleRefusal(refusal: ApiError, { screen, state }: EpicApi<PlayState>) {
  const info = state.currentInfo;
  const { formDetail } = info;
  if (formDetail && outOfSyncCodes.includes(String(refusal.ErrorCode))) {
    if (formDetail.FormUType === IFormUType.RealTime) {
      const waiting = { title: 'dialog_info', text: 'quiz_duel_answers_collecting', icon: 'info' } as const;
      screen.showAlert({ type: 'Popup', ...waiting, button: 'dialog_cancel', onPress: leaveQuiz });
      return awaitOthers(info);
    }
    if (isClosed(refusal)) toast({ text: refusalText(refusal) });
    const { FormId } = formDetail;
    return [formRequest(formDetail), a.loadFormLifelines.trigger(FormId), a.loadFormQuestions.trigger(FormId)];
  }
  const message = refusalText(refusal);
  showInSheet(screen, {
    text: message ? { literal: message } : 'dialog_error_occurred',
    button: 'dialog_okay',
    icon: 'error',
  });
  return [];
}

/** Returns the actions that show a result: in the progress strip, on the options and in the score. */
export function resultRecords(result: FormAnswerResult, info: PlayInfo): ActionRecord[] {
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

/** Shows a result and, unless it is the last one, goes on to the next question. */
export function handleResult(
  result: FormAnswerResult,
  { screen, state }: EpicApi<PlayState>,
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
    return from(resultRecords({ ...result, CorrectOptions: undefined }, before));
  }
  const records = resultRecords(result, info);
  const isComplete = result.FormPartyStatStatus === IFormPartyStatStatus.Complete;

  if (form.FormUType === IFormUType.DailyQuiz) {
    showDailyResult(screen, result, question);
    return from([
      ...(isTooLate(result) ? [] : records),
      ...stopClocks(),
      ...(isComplete ? complete(form, { isAnnounced: false }) : []),
    ]);
  }
  const hasFailed = result.FormPartyStatStatus === IFormPartyStatStatus.Failure;
  if (form.FormUType === IFormUType.RealTime) {
    return concat(from(records), hasFailed ? from([endGame.trigger('done')]) : awaitOthers(info));
  }
  if (hasFailed) {
    return from([...records, ...stopClocks(), endRunEarly.trigger(result)]);
  }
  const isEnd = isLastQuestion(info) && isComplete;
  if (isEnd) return concat(from([...records, ...stopClocks()]), endRun(form, screen));
  const next = goToNextQuestion.trigger(question.QuestionId);
  const isResultShown = isOneByOne(form) && typeof result.IsCorrect === 'boolean';
  const shown$: Observable<unknown> = isResultShown ? timer(resultMs) : of(null);
  // The next question's time starts when it is requested, so wait until the app is in the foreground.
  return concat(from(records), shown$.pipe(mergeMap(() => untilActive().then(() => next))));
}

const handleAnswer = onDone(a.answerQuestion, (answer, api: EpicApi<PlayState>) => {
  const { screen, state, meta } = api;
  // In a duel, the result comes from the hub, and `answer` is null.
  if (!answer) return null;
  if (answer.Data || state.currentInfo.formDetail?.FormUType !== IFormUType.DailyQuiz) {
    const QuestionId = answer.Data?.QuestionId ?? meta.for ?? undefined;
    return handleResult({ ...answer.Data, QuestionId }, api);
  }
  showDailyResult(screen);
  return null;
});

const handleAnswerRefusal = onRefused(a.answerQuestion, (refusal, api: EpicApi<PlayState>) => {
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

const goToNext = onSet(goToNextQuestion, (questionId, { screen, state }: EpicApi<PlayState>) => {
  const info = state.currentInfo;
  const { formDetail: form, questions, activeQuestionIndex, secondAnswerLifeline } = info;
  // The user may still give a second answer.
  if (secondAnswerLifeline) return null;
  if (!form || !isSameId(activeQuestion(info)?.QuestionId, questionId)) return null;
  // If the server had reported the run as complete, `handleResult` would already have ended it.
  if (isLastQuestion(info)) {
    if (form.FormUType === IFormUType.Quiz) {
      return concat(
        from(stopClocks()),
        afterPause(() => openResult(form)),
      );
    }
    const isSurvey = form.FormUType === IFormUType.Survey && isOneByOne(form);
    const text = isSurvey ? 'quiz_survey_completed_upper' : 'quiz_default_completed';
    showInSheet(screen, { title: 'dialog_success', text, button: 'dialog_complete_upper', onPress: leaveQuiz });
    return stopClocks();
  }
  // `for` distinguishes this request from an identical one that is still running and would return the same question.
  if (isOneByOne(form)) return a.loadFormQuestions.trigger(form.FormId, { for: questionId });
  const next = activeQuestionIndex + 1;
  return [
    a.setActiveQuestionIndex.trigger(next),
    a.setQuestionDeadline.trigger(questionDeadline(questions?.[next], form)),
  ];
});

export const answerEpics = [handleAnswer, handleAnswerRefusal, showSendFailure, goToNext];
