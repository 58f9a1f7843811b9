/*
 * Turns the hub's events into state changes and navigation for the connected screen. Except for
 * the banner events and `duel_done`, a handler first asks `transition` whether its event counts
 * for the current game, and changes nothing when that returns null. `transition` moves the shared
 * game state as it answers, so call it once per event and before any write.
 */
import { parseResponse, type SliceApi, isSameId } from '#/data/core';
import { IDuelErrorCode, IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormPartyStat, FormQuestion, Id, Party, QuestionUserAnswer } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { returnToPlayed } from '#/shell/duels/returnToPlayed';
import { systemAction } from '#/shell/systemActions';
import { Dialog } from '#/ui-kit/dialog';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { themeConst } from '#/ui-kit/theme';
import { endGame } from '../playActions';
import { type End, transition, currentGame } from './game';

/** Some servers send records as JSON texts, others as SignalR usually does. */
const parse = <T>(value: unknown): T => parseResponse((typeof value === 'string' ? JSON.parse(value) : value) as T);

interface AnswerStats {
  QuestionId: Id;
  CorrectOptionIds?: Id[] | null;
  PartyAnswers?: { Party?: Party | null; AnswerOptionIds?: Id[] | null }[] | null;
}

/**
 * Statuses without an entry here count as `done` in `duel_done`.
 */
const endings: Partial<Record<number, End>> = {
  [IDuelErrorCode.DUEL_CANCEL]: 'calledOff',
  [IDuelErrorCode.HOST_EMPTY]: 'notStarted',
  [IDuelErrorCode.USER_NOT_JOIN]: 'rivalNotJoined',
  [IDuelErrorCode.USER_LEFT]: 'rivalLeft',
};

/** Handles the events of the hub for the screen that is connected. */
export const hubEvents: Record<string, (listener: SliceApi, ...values: never[]) => void> = {
  join_room: hideBanner,
  duel_start: hideBanner,
  duel_ready: meetRival,
  question({ dispatchToSlice, set }, value: unknown) {
    const question = parse<FormQuestion>(value);
    if (!transition('question')) return;
    // Answer ids from `showAnswers` stay until they are replaced, so the last question's solution
    // must be gone before the new question is set.
    set(a.setCorrectAnswerIds, []);
    dispatchToSlice(a.answerQuestion.success(null));
    dispatchToSlice(a.answerQuestion.fulfill());
    // The list is replaced, so it holds just the current question.
    set(a.setFormQuestions, [question]);
  },
  question_time({ set }, seconds: number) {
    // The seconds left become a fixed moment on the server's clock: with 15 seconds, the deadline
    // is `serverNow()` plus 15000 ms.
    if (transition('question_time')) set(a.setQuestionDeadline, new Date(serverNow() + seconds * 1000));
  },
  answer_stats: showAnswers,
  timeout_userconnection({ set }, seconds: number) {
    if (transition('timeout_userconnection')) set(myFormAction.setRivalTimer, seconds);
  },
  receive_message({ set }, id: string) {
    if (transition('receive_message')) set(systemAction.setConversationText, id);
  },
  duel_done: ({ set }, value: unknown) => set(endGame, endings[parse<{ Status: number }>(value).Status] ?? 'done'),
};

function hideBanner() {
  themeConst.NotificationRef?.hideDuelNotification();
}

function meetRival({ sendRequest, set }: SliceApi, FormId: Id, value: unknown) {
  const stats = parse<Party[]>(value).map((Party): FormPartyStat => ({ Party }));
  // Read this before `transition`, which overwrites the game's id with `FormId`. Afterwards the
  // comparison below would find them equal even for a duel that a search has just found.
  const { formId: expected } = currentGame();
  // A repeated event for a duel already met gives null, so readiness isn't sent twice. During a
  // live quiz it is also null, and the game only notes the other duel.
  if (!transition('duel_ready', FormId)) return;
  hideBanner();
  // The rival was found by a search, or while the user was on another screen.
  if (activeRouteName() !== 'Quiz' && !returnToPlayed(FormId)) {
    Dialog.current?.closeForNavigation();
    navigate('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats: stats });
    return;
  }
  // The server ignores players who were ready before their rival came, so say it again.
  if (isSameId(expected, FormId)) set(myFormAction.setReadyDuel, FormId);
  else void sendRequest(a.loadCurrentUserFormDetail, { FormId });
  // Opening a new screen passes these as route parameters instead, hence the early return above.
  set(a.setActiveFormPartyStats, stats);
}

function showAnswers({ screen, set }: SliceApi, value: unknown) {
  const { QuestionId, CorrectOptionIds, PartyAnswers } = parse<AnswerStats>(value);
  if (!transition('answer_stats')) return;
  const answers = (PartyAnswers ?? []).map(({ Party, AnswerOptionIds }): QuestionUserAnswer => ({
    QuestionId,
    ImageUrl: Party?.ImageUrl ?? undefined,
    OptionIds: AnswerOptionIds ?? [],
  }));
  // Close the dialog that waits for the other players.
  if (screen.isFocused()) Dialog.current?.dismiss();
  // Null or empty lists leave the state as it is.
  if (CorrectOptionIds?.length) set(a.setCorrectAnswerIds, CorrectOptionIds);
  if (answers.length) set(a.setQuestionUsers, answers);
}
