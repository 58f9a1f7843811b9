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

// So long people see how they did before the next question is asked for.
const resultMs = 1000;

// The server has gone on without this phone: an answer whose reply was lost, another device, or a form that has ended.
export const outOfStep: readonly string[] = [
  IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER,
  IFormErrorCode.USER_FINISHED_FORM,
  IFormErrorCode.FORM_STATUS_NOT_AVAILABLE,
];

// So long after the last question's time the server may still count, before the page ends the quiz by itself.
const countingMs = 5000;

/** The next question of a live quiz, and its end, come to all at the same time. */
function awaitOthers(info: PlayInfo, meta: ActionMeta): Observable<ActionRecord> {
  if (!isLastQuestion(info)) return EMPTY;
  const left = Math.max(0, (info.activeQuestionDeadline?.getTime() ?? 0) - serverNow());
  return timer(left + countingMs).pipe(map(() => endGame.trigger('done', meta)));
}

const isClosed = ({ ErrorCode }: ApiError) =>
  String(ErrorCode) === IFormErrorCode.QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER;

const refusalText = (refusal: ApiError) =>
  isClosed(refusal) ? t('quiz_question_closed') : QuizErrorMessage(refusal.ErrorCode);

function followRefusal(refusal: ApiError, { screen, state, meta: { name } }: EpicApi<PlayState>) {
  const info = state.currentInfo;
  const meta = { name };
  const { formDetail } = info;
  if (formDetail && outOfStep.includes(String(refusal.ErrorCode))) {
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

/** What an answer, or a second one, changes in the strip, on the options and in the score. */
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

/** Shows a result and, unless it is the last one, goes on from there. */
export function followResult(
  result: FormAnswerResult,
  { screen, state, meta }: EpicApi<PlayState>,
): Observable<ActionRecord> {
  const info = state.currentInfo;
  const form = info.formDetail;
  const question = activeQuestion(info);
  if (!form || !question) return EMPTY;
  // A server need not say which question its answer is about.
  if (!isSameId(question.QuestionId, result.QuestionId ?? question.QuestionId)) {
    if (form.FormUType !== IFormUType.RealTime) return EMPTY;
    // There, the next question doesn't wait for what has become of the one before.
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
  // The next question's time would run out while nobody sees it.
  return concat(from(records), shown$.pipe(mergeMap(() => untilActive().then(() => next))));
}

const takeResult = onDone(a.answerQuestion, (answer, api: EpicApi<PlayState>) => {
  const { screen, state, meta } = api;
  // The answer to a duel's question comes over its own connection.
  if (!answer) return null;
  if (answer.Data || state.currentInfo.formDetail?.FormUType !== IFormUType.DailyQuiz) {
    const QuestionId = answer.Data?.QuestionId ?? meta.for ?? undefined;
    return followResult({ ...answer.Data, QuestionId }, { ...api, meta: { name: meta.name } });
  }
  showDailyResult(screen, undefined, null);
  return null;
});

const takeRefusal = onRefused(a.answerQuestion, (refusal, api: EpicApi<PlayState>) => {
  const question = activeQuestion(api.state.currentInfo);
  // Whoever has left sees nothing else of it.
  if (!question) return api.screen.showError({ refusal }, { message: refusalText });
  // Once the next question is there, nobody needs to hear what became of the one before.
  return isSameId(question.QuestionId, api.meta.for) ? followRefusal(refusal, api) : null;
});

// Nothing counts twice: an answer that has got through is refused, and the run goes on from there.
const sayThatItFailed = onUnknownOutcome(a.answerQuestion, ({ screen, state }: EpicApi<PlayState>) => {
  // How it stands with a duel's connection says whoever sends over it.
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
  // What is still on its way from before the answer would bring the same question once more.
  if (isOneByOne(form)) return a.loadFormQuestions.trigger(form.FormId, { ...meta, for: questionId });
  const next = activeQuestionIndex + 1;
  return [
    a.setActiveQuestionIndex.trigger(next),
    a.setQuestionDeadline.trigger(questionDeadline(questions?.[next], form)),
  ];
});

export const answerEpics = [takeResult, takeRefusal, sayThatItFailed, goToNext];
