import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  from,
  ignoreElements,
  map,
  merge,
  mergeMap,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { type Epic, isSameId, ofType, onFailure, onSet, onSuccess, type EpicApi } from '#/data/core';
import { IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormQuestion, Id } from '#/data/records';
import { pushNotifications } from '#/platform/pushNotifications';
import { serverNow } from '#/platform/serverClock';
import { untilActive } from '#/platform/whenActive';
import { Dialog, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { AnswerPopup } from '../duel/AnswerPopup';
import { connectToHub } from '../duel/connectToHub';
import { showPastResult, showGameEnd } from '../duel/endings';
import { transition } from '../duel/game';
import { showWaiting } from '../duel/showWaiting';
import { watchPlayer } from '../duel/watchPlayer';
import { duelHub } from '../duelHub';
import type { PlayState } from '../playSlices';
import { activeQuestion } from '../runRules';
import { formRequest, openQuestion } from './questionEpics';

const { removeConnection, setReadyDuel, setLeaveDuel, sendUserAnswer, setRivalTimer } = myFormAction;

const ignoreResult = (call: Promise<unknown>) =>
  from(call).pipe(
    ignoreElements(),
    catchError(() => EMPTY),
  );

// Lets the user see the rival first.
const readyMs = 4000;

/** Waits until the app is in the foreground: otherwise, the duel would start without the user and be lost. */
const reportReady: Epic = (record$) =>
  record$.pipe(
    ofType<Id | null>(setReadyDuel.Type),
    debounceTime(readyMs),
    mergeMap(({ payload }) => (payload ? ignoreResult(untilActive().then(() => duelHub.reportReady(payload))) : EMPTY)),
  );

const leave = onSet(setLeaveDuel, async (formId, { set }) => {
  // Ignore what the server says to this.
  transition('leaving');
  // Tell the rival before the connection closes.
  if (formId) await duelHub.leave(formId).catch(() => undefined);
  set(removeConnection);
});

// The server counts down every second. When it stops, the rival is back.
const rivalMs = 1250;

const clearRivalTimer: Epic = (record$) =>
  record$.pipe(
    ofType(setRivalTimer.Type),
    switchMap(({ payload }) =>
      payload === null ? EMPTY : timer(rivalMs).pipe(map(() => setRivalTimer.trigger(null))),
    ),
  );

const getReady = onSuccess(a.loadCurrentUserFormDetail, (form) => {
  if (form?.FormUType !== IFormUType.Duello) return null;
  const { ReferenceDefinitionId: definition, FormId } = form;
  return [!!definition && myFormAction.loadDuelConversationTemplates.trigger(definition), setReadyDuel.trigger(FormId)];
});

const retryMs = 1000;

/** The duel can't start without this response, and the rival doesn't wait long. */
const retryForm = onFailure(a.loadCurrentUserFormDetail, (_error, { state }: EpicApi<PlayState>) => {
  const form = state.currentInfo.formDetail;
  // The connection closes when the duel is over.
  if (form?.FormUType !== IFormUType.Duello || !duelHub.isOpen()) return null;
  return timer(retryMs).pipe(map(() => formRequest(form)));
});

const showQuestion = onSet(a.setFormQuestions, (questions, { screen, state }: EpicApi<PlayState>) => {
  if (!questions?.length) return null;
  pushNotifications.cancelLocal();
  pushNotifications.removeDelivered();
  const { sentAnswer } = state.currentInfo;
  // After a reconnect, the server repeats a question that the user has already answered. Then the dialog that waits for
  // the rival stays.
  if (screen.isFocused() && !isSameId(sentAnswer?.QuestionId, questions[0]?.QuestionId)) Dialog.current?.dismiss();
  return openQuestion(questions, state.currentInfo);
});

const defaultSeconds = 20;

const sendAnswer: Epic<PlayState> = (record$, state$) => {
  // After the end of the duel or of its connection, the user doesn't need to hear about the answer any more.
  const isOver$ = record$.pipe(ofType(removeConnection.Type, setLeaveDuel.Type));
  const send = onSet(sendUserAnswer, (answer, { screen, state }: EpicApi<PlayState>) => {
    // Nor do they once the next question is there.
    const isPast$ = record$.pipe(
      ofType<FormQuestion[] | null>(a.setFormQuestions.Type),
      filter(({ payload }) => !isSameId(payload?.[0]?.QuestionId, answer.QuestionId)),
    );
    const { activeQuestionDeadline: deadline } = state.currentInfo;
    const duration = activeQuestion(state.currentInfo)?.Duration || defaultSeconds;
    const left = deadline ? Math.max(0, (deadline.getTime() - serverNow()) / 1000) : duration;
    const card = <AnswerPopup duration={duration} remainingTime={Math.min(left, duration)} />;
    show({ title: t('answer_popup_text'), card });
    return from(duelHub.answer(answer)).pipe(
      mergeMap(() => [a.answerQuestion.success(null), a.answerQuestion.fulfill()]),
      catchError(() => {
        // Replaces the pop-up that waits for the rival.
        screen.showAlert({
          title: 'not_send',
          text: 'dialog_error_occurred',
          button: 'dialog_okay',
          buttonKind: 'positiveButton',
        });
        return [a.answerQuestion.failure(null), a.answerQuestion.fulfill()];
      }),
      takeUntil(merge(isOver$, isPast$)),
    );
  });
  return send(record$, state$);
};

export const duelEpics = [
  connectToHub,
  reportReady,
  leave,
  getReady,
  retryForm,
  showQuestion,
  sendAnswer,
  clearRivalTimer,
  ...showWaiting,
  watchPlayer,
  showGameEnd,
  showPastResult,
];
