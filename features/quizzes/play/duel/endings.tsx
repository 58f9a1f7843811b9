import { concat, from } from 'rxjs';
import { type ActionRecord, onSet, onSuccess, type EpicApi } from '#/data/core';
import { IDuelErrorCode, IFormStatus, IFormUType, myFormAction } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form, Id } from '#/data/records';
import { type AlertOptions, show } from '#/ui-kit/dialog';
import { activeRouteName, type RouteParams } from '#/ui-kit/navigation';
import { Drawing } from '#/ui-kit/pictures';
import { t, type TextKey } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { toast } from '#/ui-kit/widgets/Toast';
import { endGame } from '../playActions';
import type { PlayState } from '../playSlices';
import { isLive } from '../runRules';
import { closeRun, leaveFor, leaveQuiz } from '../epics/leave';
import { afterPause } from './afterPause';
import { EndPicture } from './EndPicture';
import { type Ending, transition, currentGame } from './game';

/** Parameters that tell the result screen how the duel has ended. */
const resultParams: Partial<Record<Ending, Omit<NonNullable<RouteParams<'DuelResult'>>, 'Form'>>> = {
  missed: { isConnectionLost: true },
  rivalLeft: { Status: IDuelErrorCode.USER_LEFT },
  absent: { Status: IDuelErrorCode.DUEL_CANCEL, mayGoOn: true },
  timeUp: { mayGoOn: true },
  connectionLost: { isConnectionLost: true, mayGoOn: true },
};

/** Without a rival, there was no duel whose result could be shown. */
export const openDuelResult = (FormId: Id | null, ending: Ending) =>
  FormId === null ? leaveQuiz() : leaveFor('DuelResult', { Form: { FormId }, ...resultParams[ending] });

const completed = (title: TextKey, picture: 'flag' | 'medal'): AlertOptions => ({
  title,
  text: 'quiz_navigate_result',
  icon: <EndPicture name={picture} />,
  button: 'quiz_continue',
});

/** Closes the quiz, also if the user has opened another screen above it. */
const closeGame = () => closeRun({ FormId: currentGame().formId });

const withoutResult = (text: TextKey): AlertOptions => ({
  title: 'dialog_warning_2',
  text,
  icon: 'warning',
  button: 'dialog_result_upper',
  onPress: closeGame,
});

const { removeConnection, setLeaveDuel } = myFormAction;

/** The alert for each ending. There is none if the user has chosen to leave, and `rivalLeft` has its own dialog. */
const notices: Partial<Record<Ending, () => AlertOptions>> = {
  played: () => completed('quiz_duel_completed', tenant.duelEnd),
  missed: () => completed('quiz_duel_completed', tenant.duelEnd),
  calledOff: () => withoutResult('duel_cancelled'),
  notStarted: () => withoutResult('duel_not_started'),
  absent: () => ({
    title: 'quiz_duel_finish_failure_message',
    text: 'quiz_duel_failure_match_leave',
    icon: 'info',
    button: 'dialog_okay_upper',
  }),
  timeUp: () => ({
    title: 'dialog_success',
    text: 'quiz_duel_completed',
    icon: 'success',
    button: 'dialog_result_upper',
  }),
  connectionLost: () => ({ title: 'duel_line_lost', text: 'check_connection', button: 'dialog_okay' }),
};

const lobbyToasts: Partial<Record<Ending, TextKey>> = {
  calledOff: 'duel_error_rejected_message',
  notStarted: 'duel_not_started',
};

// The user's own last answer may have ended the quiz, so first show its result.
const resultMs = 1000;

/** Returns the action that closes the connection, and with it leaves the game. */
function closing(ending: Ending, formId: Id | null): ActionRecord[] {
  // Stay connected: the server is still counting.
  if (ending === 'timeUp') return [];
  return [ending === 'absent' ? setLeaveDuel.trigger(formId) : removeConnection.trigger()];
}

/** Ends a duel or a live quiz, unless it is over already: stops the clocks, disconnects, and says how it has ended. */
export const showGameEnd = onSet(endGame, (event, { screen, state }: EpicApi<PlayState>) => {
  const ending = transition(event);
  // After the time was up, the connection only had to stay until the server had counted.
  if (!ending) return currentGame().state === 'timeUp' && removeConnection.trigger();
  const { kind, formId } = currentGame();
  const { formDetail } = state.currentInfo;
  const stop = from([
    a.setQuestionDeadline.trigger(null),
    a.setFormDeadline.trigger(null),
    a.setActiveFormPartyStats.trigger(null),
    ...closing(ending, formId),
  ]);
  const toastText = lobbyToasts[ending];
  if (toastText && activeRouteName() === 'StartDuelDetail') {
    screen.closeDialog();
    toast({ text: t(toastText) });
    return stop;
  }
  if (kind === 'live' && ending === 'played') {
    const onPress = () => formDetail && leaveFor('QuizLeaderboard', { formDetail });
    const notice = { ...completed('quiz_arena_completed', 'flag'), onPress };
    return concat(
      stop,
      afterPause(() => screen.showAlert({ buttonKind: 'positiveButton', ...notice }), resultMs),
    );
  }
  // Without a question, the duel may not have begun.
  const hasResult = kind === 'duel' && (ending !== 'connectionLost' || !!state.currentInfo.questions);
  const onPress = () => (hasResult ? openDuelResult(formId, ending) : closeGame());
  const notice = notices[ending]?.();
  if (ending === 'rivalLeft') screen.queueDialog(() => showVictory(onPress));
  else if (notice) screen.showAlert({ buttonKind: 'positiveButton', onPress, ...notice });
  return stop;
});

const isOver = (form: Form) =>
  ['CMP', 'FLR', 'FIN'].includes(form.Stat?.Status ?? '') &&
  // The rival may still be answering the last question.
  (form.FormUType !== IFormUType.Duello || form.Status !== IFormStatus.Continue);

/** If the game was over before the user came, opens the result. The hub sends nothing more about it. */
export const showPastResult = onSuccess(a.loadCurrentUserFormDetail, (form, { screen }: EpicApi<PlayState>) => {
  if (!form || !isLive(form) || !isOver(form) || currentGame().state !== 'waiting') return;
  screen.closeDialog();
  if (form.FormUType === IFormUType.Duello) openDuelResult(form.FormId, 'played');
  else leaveFor('QuizLeaderboard', { formDetail: form });
});

function showVictory(onPress: () => void) {
  const buttons = { negativeButton: { text: t('dialog_result_upper'), onPress } };
  const icon = <Drawing name="duels" size={64} />;
  show({ title: 'Zafer', text: t('quiz_duel_completed_match_leave'), icon, buttons });
}
