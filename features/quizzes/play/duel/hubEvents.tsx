import { type ActionRecord, admitted, isSameId } from '#/data/core';
import { IDuelErrorCode, IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormPartyStat, FormQuestion, Id, Party, QuestionUserAnswer } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { systemAction } from '#/shell/systemActions';
import { closeDialog, Dialog, show, tell } from '#/ui-kit/dialog';
import { activeParams, activeRouteName, navigate } from '#/ui-kit/navigation';
import { Drawing } from '#/ui-kit/pictures';
import { t, type TextKey } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';
import { toast } from '#/ui-kit/widgets/Toast';
import { leaveFor, leaveQuiz } from '../steps/leave';

const meta = { name: 'currentInfo' };

/** The duel that the events are about, from when it is known until the next connection. */
let duelId: Id | null = null;
/** Whether the server has brought its two together. Until then it may still name another duel. */
let isMatched = false;
/** A duel has come about during a live quiz, which can't be had again: it doesn't begin without the player. */
let isPassedOver = false;

export function noteDuel(id: Id | null): void {
  if (!isSameId(id, duelId)) isMatched = false;
  duelId = id;
  isPassedOver = false;
}

/** Once the connection is gone for good, the duel goes on without the player; how it ends stands in its result. */
export const leaveLostDuel = () =>
  duelId === null ? leaveQuiz() : leaveFor('DuelResult', { Form: { FormId: duelId }, isLineLost: true, mayGoOn: true });

const read = <T,>(text: string): T => admitted(JSON.parse(text) as T);

interface AnswerStats {
  QuestionId: Id;
  CorrectOptionIds?: Id[] | null;
  PartyAnswers?: { Party?: Party | null; AnswerOptionIds?: Id[] | null }[] | null;
}

/** What each event of the live connection means to the page that listens. */
export const hubEvents: Record<string, (...values: never[]) => readonly ActionRecord[]> = {
  join_room: hideBanner,
  duel_start: hideBanner,
  receive_message: (id: string) => [systemAction.setConversationText.trigger(id, meta)],
  duel_ready: meetRival,
  question: (text: string) => [
    a.setCorrectAnswerIds.trigger([], meta),
    a.answerQuestion.success(null, meta),
    a.answerQuestion.fulfill(meta),
    a.setFormQuestions.trigger([read<FormQuestion>(text)], meta),
  ],
  question_time: (seconds: number) => [a.setQuestionDeadline.trigger(new Date(serverNow() + seconds * 1000), meta)],
  answer_stats: showAnswers,
  timeout_userconnection: (seconds: number) => [myFormAction.setRivalTimer.trigger(seconds, meta)],
  duel_done: (text: string) => endDuel(read<{ Status: number }>(text).Status),
};

function hideBanner() {
  themeConst.NotificationRef?.hideDuelNotification();
  return [];
}

function meetRival(FormId: Id, text: string): ActionRecord[] {
  isPassedOver = activeParams('Quiz')?.formDetail?.FormUType === IFormUType.RealTime;
  if (isMatched || isPassedOver) return [];
  const isKnown = isSameId(duelId, FormId);
  noteDuel(FormId);
  isMatched = true;
  hideBanner();
  const stats = read<Party[]>(text).map((Party): FormPartyStat => ({ Party }));
  // Found in the pool, or while the player was looking at something else.
  if (activeRouteName() !== 'Quiz') {
    navigate('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats: stats });
    return [];
  }
  const meet = a.setActiveFormPartyStats.trigger(stats, meta);
  // Whoever was ready before the rival was there has to say so again.
  if (isKnown) return [meet, myFormAction.setReadyDuel.trigger(FormId, meta)];
  return [a.setActiveFormId.trigger(FormId, meta), a.loadCurrentUserFormDetail.trigger({ FormId }, meta), meet];
}

function showAnswers(text: string): ActionRecord[] {
  const { QuestionId, CorrectOptionIds, PartyAnswers } = read<AnswerStats>(text);
  const answers = (PartyAnswers ?? []).map(({ Party, AnswerOptionIds }): QuestionUserAnswer => ({
    QuestionId,
    ImageUrl: Party?.ImageUrl ?? undefined,
    OptionIds: AnswerOptionIds ?? [],
  }));
  // The one that said whose answer was still missing.
  Dialog.current?.dismiss();
  return [
    ...(CorrectOptionIds?.length ? [a.setCorrectAnswerIds.trigger(CorrectOptionIds, meta)] : []),
    ...(answers.length ? [a.setQuestionUsers.trigger(answers, meta)] : []),
  ];
}

/** Nothing of the duel goes on: no clock, no rule against leaving, no connection. */
export const stopDuel = (): ActionRecord[] => [
  a.setQuestionDeadline.trigger(null, meta),
  a.setFormDeadline.trigger(null, meta),
  a.setActiveFormPartyStats.trigger(null, meta),
  myFormAction.removeConnection.trigger(undefined, meta),
];

function endDuel(status: number): ActionRecord[] {
  if (isPassedOver && status !== IDuelErrorCode.UKNOWN_ERROR) {
    isPassedOver = false;
    return [];
  }
  switch (status) {
    case IDuelErrorCode.USER_LEFT:
    case IDuelErrorCode.USER_NOT_JOIN:
      tellVictory(duelId);
      break;
    case IDuelErrorCode.DUEL_CANCEL:
      tellCalledOff('duel_cancelled', 'duel_error_rejected_message');
      break;
    case IDuelErrorCode.HOST_EMPTY:
      tellCalledOff('duel_not_started', 'duel_not_started');
      break;
    default:
      return [myFormAction.formCompleteSuccess.trigger(null, meta)];
  }
  return stopDuel();
}

function tellVictory(FormId: Id | null) {
  // Where the rival has never come, nobody knows which duel it was, and its result would be empty.
  const onPress = () =>
    FormId === null ? leaveQuiz() : leaveFor('DuelResult', { Form: { FormId }, Status: IDuelErrorCode.USER_LEFT });
  const negativeButton = { text: t('dialog_result_upper'), onPress };
  const icon = <Drawing name="duels" size={64} />;
  show({ in: 'Popup', title: 'Zafer', text: t('quiz_duel_completed_match_leave'), icon, buttons: { negativeButton } });
}

function tellCalledOff(text: TextKey, inLobby: TextKey) {
  if (activeRouteName() === 'StartDuelDetail') {
    closeDialog();
    toast({ text: t(inLobby) });
    return;
  }
  const button = 'dialog_result_upper';
  tell({ title: 'dialog_warning_2', text, icon: 'warning', button, buttonKind: 'positiveButton', onPress: leaveQuiz });
}
