import {
  catchError,
  concat,
  debounceTime,
  distinctUntilChanged,
  EMPTY,
  from,
  ignoreElements,
  map,
  merge,
  mergeMap,
  Observable,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { type Epic, ofType, onFailure, onSet, onSuccess, type Run } from '#/data/core';
import { IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { pushNotifications } from '#/platform/pushNotifications';
import { serverNow } from '#/platform/serverClock';
import { closeDialog, Dialog, show, tell } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { t, type TextKey } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { AnswerPopup } from '../duel/AnswerPopup';
import { connectToHub } from '../duel/connectToHub';
import { DuelPair } from '../duel/DuelPair';
import { EndPicture } from '../duel/EndPicture';
import { noteDuel } from '../duel/hubEvents';
import { duelHub, expectSign, isLineSilent } from '../duelHub';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion } from '../runRules';
import { afterPause, stopClocks } from './endSteps';
import { leaveFor, leaveQuiz } from './leave';
import { formRequest, openQuestion } from './questionSteps';

const { removeConnection, setReadyDuel, setLeaveDuel, sendUserAnswer, setRivalTimer, formCompleteSuccess } =
  myFormAction;

const quietly = (call: Promise<unknown>) =>
  from(call).pipe(
    ignoreElements(),
    catchError(() => EMPTY),
  );

// So long people see whom they play against.
const readyMs = 4000;
/** By then the rival is ready, too, or the server says that nothing comes of it. */
const beginsWithinMs = 30_000;

const sayReady: Epic<PlayState> = (record$, state$) => {
  // Whoever is ready last hears the first question before this has ended.
  const expectStart = () => state$.value.currentInfo.questions?.length || expectSign(beginsWithinMs);
  return record$.pipe(
    ofType<Id | null>(setReadyDuel.Type),
    debounceTime(readyMs),
    mergeMap(({ payload }) => (payload ? quietly(duelHub.sayReady(payload).then(expectStart)) : EMPTY)),
  );
};

/** The rival has to hear of it before the connection goes. */
const leave = onSet(setLeaveDuel, (formId) => {
  const close = removeConnection.trigger(formId ?? undefined);
  const told = formId ? duelHub.leave(formId).catch(() => undefined) : Promise.resolve();
  return from(told).pipe(map(() => close));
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
  noteDuel(FormId);
  return [!!definition && myFormAction.loadDuelConversationTemplates.trigger(definition), setReadyDuel.trigger(FormId)];
});

const askAgainMs = 1000;

/** Nobody is ready before that has come, and a rival doesn't wait for long. */
const askAgain = onFailure(a.loadCurrentUserFormDetail, (_error, { state, meta }: Run<PlayState>) => {
  const form = state.currentInfo.formDetail;
  // A duel that is no more ends the connection.
  if (form?.FormUType !== IFormUType.Duello || !duelHub.isOpen()) return null;
  return timer(askAgainMs).pipe(map(() => formRequest(form, { name: meta.name })));
});

const showQuestion = onSet(a.setFormQuestions, (questions, { state, meta }: Run<PlayState>) => {
  if (!questions?.length) return null;
  pushNotifications.cancelLocal();
  pushNotifications.removeDelivered();
  Dialog.current?.dismiss();
  return openQuestion(questions, state.currentInfo, meta);
});

const answersMs = 5000;

/** Soon after the time for a live question, its answers come. */
const expectAnswers: Epic = (record$) =>
  record$.pipe(
    ofType<Date | null>(a.setQuestionDeadline.Type),
    switchMap(({ payload: deadline }) => (deadline ? timer(deadline.getTime() - serverNow()) : EMPTY)),
    tap(() => expectSign(answersMs)),
    ignoreElements(),
  );

const usualSeconds = 20;

const sendAnswer: Epic<PlayState> = (record$, state$) => {
  // What becomes of an answer is no news once the duel has ended or the connection is gone: that has been said.
  const isOver$ = record$.pipe(ofType(removeConnection.Type));
  const send = onSet(sendUserAnswer, (answer, { state, meta }: Run<PlayState>) => {
    const { activeQuestionDeadline: deadline } = state.currentInfo;
    const duration = activeQuestion(state.currentInfo)?.Duration || usualSeconds;
    const left = deadline ? Math.max(0, (deadline.getTime() - serverNow()) / 1000) : duration;
    const card = <AnswerPopup duration={duration} remainingTime={Math.min(left, duration)} />;
    show({ in: 'Popup', title: t('answer_popup_text'), card });
    return from(duelHub.answer(answer)).pipe(
      mergeMap(() => [a.answerQuestion.success(null, meta), a.answerQuestion.fulfill(meta)]),
      catchError(() => {
        closeDialog();
        tell({
          title: 'not_send',
          text: duelHub.isUp() ? 'dialog_error_occurred' : 'check_connection',
          button: 'dialog_okay',
          buttonKind: 'positiveButton',
        });
        return [a.answerQuestion.failure(null, meta), a.answerQuestion.fulfill(meta)];
      }),
      takeUntil(isOver$),
    );
  });
  return send(record$, state$);
};

/** Who plays against whom. Somebody who joins a running duel needs their time for its question. */
const showPair: Epic<PlayState> = (record$, state$) =>
  onSet(a.setActiveFormPartyStats, (stats) => {
    if (!stats) return null;
    pushNotifications.cancelLocal();
    pushNotifications.removeDelivered();
    Dialog.current?.dismiss();
    return afterPause(() => Dialog.current?.notify(() => showBoth(state$.value.currentInfo)), 250);
  })(record$, state$);

/** Whether the rival or the line is missing. */
const isInterrupted = ({ rivalTimer }: PlayInfo) => rivalTimer !== null || isLineSilent.get();

function showBoth(info: PlayInfo) {
  const { activeFormPartyStats: stats, questions } = info;
  if (!stats || questions?.length || activeRouteName() !== 'Quiz') return;
  // This may last for a long time, and nothing else on the page can be pressed.
  const buttons = isInterrupted(info)
    ? { negativeButton: { text: t('dialog_cancel'), onPress: leaveQuiz } }
    : undefined;
  show({ in: 'BottomSheet', title: t('quiz_type_duel'), content: <DuelPair stats={stats} />, buttons });
}

const lineChange$ = new Observable<void>((subscriber) => isLineSilent.listen(() => subscriber.next()));

const letLeave: Epic<PlayState> = (record$, state$) =>
  merge(record$.pipe(ofType(setRivalTimer.Type)), lineChange$).pipe(
    map(() => isInterrupted(state$.value.currentInfo)),
    distinctUntilChanged(),
    tap((isIt) => isIt && showBoth(state$.value.currentInfo)),
    ignoreElements(),
  );

// One's own last answer may have ended it: its result is seen first.
const lookMs = 1000;

const tellEnd = onSet(formCompleteSuccess, (_result, { state, meta }: Run<PlayState>) => {
  const form = state.currentInfo.formDetail;
  const end = [...stopClocks(meta), removeConnection.trigger()];
  if (form?.FormUType === IFormUType.Duello) {
    const isLineLost = duelHub.isBehind();
    tellLiveEnd('quiz_duel_completed', tenant.duelEnd, () => leaveFor('DuelResult', { Form: form, isLineLost }));
    return end;
  }
  if (form?.FormUType !== IFormUType.RealTime) return null;
  const openRanking = () => leaveFor('QuizLeaderboard', { formDetail: form });
  return concat(
    from(end),
    afterPause(() => tellLiveEnd('quiz_arena_completed', 'flag', openRanking), lookMs),
  );
});

/** The server and the clock both say that it is over. */
const endLiveRun: Epic<PlayState> = (record$, state$) =>
  tellEnd(record$.pipe(ofType(formCompleteSuccess.Type), take(1)), state$);

function tellLiveEnd(title: TextKey, picture: 'flag' | 'medal', onPress: () => void) {
  tell({
    in: 'Popup',
    title,
    text: 'quiz_navigate_result',
    icon: <EndPicture name={picture} />,
    button: 'quiz_continue',
    buttonKind: 'positiveButton',
    onPress,
  });
}

export const duelSteps = [
  connectToHub,
  sayReady,
  leave,
  getReady,
  askAgain,
  showQuestion,
  expectAnswers,
  sendAnswer,
  forgetRivalTimer,
  showPair,
  letLeave,
  endLiveRun,
];
