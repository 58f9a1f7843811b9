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

const quietly = (call: Promise<unknown>) =>
  from(call).pipe(
    ignoreElements(),
    catchError(() => EMPTY),
  );

// So long people see whom they play against.
const readyMs = 4000;

/** Whoever looks at something else is not ready: the duel would begin without them, and be lost. */
const sayReady: Epic = (record$) =>
  record$.pipe(
    ofType<Id | null>(setReadyDuel.Type),
    debounceTime(readyMs),
    mergeMap(({ payload }) => (payload ? quietly(untilActive().then(() => duelHub.sayReady(payload))) : EMPTY)),
  );

const leave = onSet(setLeaveDuel, async (formId, { set }) => {
  // What the server says to that is no news any more.
  transition('leaving');
  // The rival has to hear of it before the connection goes.
  if (formId) await duelHub.leave(formId).catch(() => undefined);
  set(removeConnection);
});

// The server counts down every second; when it stops, the rival is back.
const rivalMs = 1250;

const forgetRivalTimer: Epic = (record$) =>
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

const askAgainMs = 1000;

/** Nobody is ready before that has come, and a rival doesn't wait for long. */
const askAgain = onFailure(a.loadCurrentUserFormDetail, (_error, { state, meta }: EpicApi<PlayState>) => {
  const form = state.currentInfo.formDetail;
  // A duel that is no more ends the connection.
  if (form?.FormUType !== IFormUType.Duello || !duelHub.isOpen()) return null;
  return timer(askAgainMs).pipe(map(() => formRequest(form, { name: meta.name })));
});

const showQuestion = onSet(a.setFormQuestions, (questions, { screen, state, meta }: EpicApi<PlayState>) => {
  if (!questions?.length) return null;
  pushNotifications.cancelLocal();
  pushNotifications.removeDelivered();
  const { sentAnswer } = state.currentInfo;
  // Whoever comes back hears a question again that they have answered, and still waits for the rival.
  if (screen.isFocused() && !isSameId(sentAnswer?.QuestionId, questions[0]?.QuestionId)) Dialog.current?.dismiss();
  return openQuestion(questions, state.currentInfo, meta);
});

const defaultSeconds = 20;

const sendAnswer: Epic<PlayState> = (record$, state$) => {
  // What becomes of an answer is no news once the duel has ended or the connection is gone: that has been said.
  const isOver$ = record$.pipe(ofType(removeConnection.Type, setLeaveDuel.Type));
  const send = onSet(sendUserAnswer, (answer, { screen, state, meta }: EpicApi<PlayState>) => {
    // Nor is it about the next question.
    const isPast$ = record$.pipe(
      ofType<FormQuestion[] | null>(a.setFormQuestions.Type),
      filter(({ payload }) => !isSameId(payload?.[0]?.QuestionId, answer.QuestionId)),
    );
    const { activeQuestionDeadline: deadline } = state.currentInfo;
    const duration = activeQuestion(state.currentInfo)?.Duration || defaultSeconds;
    const left = deadline ? Math.max(0, (deadline.getTime() - serverNow()) / 1000) : duration;
    const card = <AnswerPopup duration={duration} remainingTime={Math.min(left, duration)} />;
    show({ type: 'Popup', title: t('answer_popup_text'), card });
    return from(duelHub.answer(answer)).pipe(
      mergeMap(() => [a.answerQuestion.success(null, meta), a.answerQuestion.fulfill(meta)]),
      catchError(() => {
        // In the place of the pop-up.
        screen.showAlert({
          title: 'not_send',
          text: 'dialog_error_occurred',
          button: 'dialog_okay',
          buttonKind: 'positiveButton',
        });
        return [a.answerQuestion.failure(null, meta), a.answerQuestion.fulfill(meta)];
      }),
      takeUntil(merge(isOver$, isPast$)),
    );
  });
  return send(record$, state$);
};

export const duelEpics = [
  connectToHub,
  sayReady,
  leave,
  getReady,
  askAgain,
  showQuestion,
  sendAnswer,
  forgetRivalTimer,
  ...showWaiting,
  watchPlayer,
  showGameEnd,
  showPastResult,
];
