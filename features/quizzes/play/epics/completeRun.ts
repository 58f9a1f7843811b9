import { hasReason, type ScreenHandle, type SliceApi } from '#/data/core';
import { IFormPartyStatStatus, IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { createCustomDialog } from '#/shell/customDialog';
import { type ConfirmOptions, showConfirm } from '#/ui-kit/dialog';
import { closeRun, leaveFor, leaveQuiz } from './leave';
import { endText, showInSheet } from './endDialogs';

/**
 * Completes the run on the server, and then closes its screen, but not before `resultMs`: the user may still be looking
 * at the result of the last answer. `isAnnounced` also congratulates them.
 */
export async function completeRun(
  api: SliceApi,
  form: Form,
  { isAnnounced = false, resultMs = 0 } = {},
): Promise<void> {
  const { sendSilently, screen } = api;
  const isSeen = new Promise((resolve) => setTimeout(resolve, resultMs));
  const result = await sendSilently(a.completeForm, form.FormId);
  await isSeen;
  if (result.isSuccess) {
    closeRun(form);
    if (isAnnounced) celebrate(form, screen);
    return;
  }
  const { refusal } = result;
  if (refusal && hasReason(refusal)) {
    // The server would refuse it again.
    return createCustomDialog(refusal.ErrorCode, refusal.ErrorMessages?.[0], () => closeRun(form), screen);
  }
  // Users who have left the quiz can complete it on its start screen. The question of the day has none.
  if (!screen.isFocused() && form.FormUType !== IFormUType.DailyQuiz) return screen.showError(result);
  const question: ConfirmOptions = {
    title: 'dialog_error',
    text: 'dialog_error_occurred',
    icon: 'error',
    positive: { text: 'dialog_try_again_button', onPress: () => void completeRun(api, form, { isAnnounced }) },
    negative: { text: 'dialog_close_upper', onPress: leaveQuiz },
  };
  screen.queueDialog(() => showConfirm(question));
}

function celebrate(form: Form, screen: ScreenHandle) {
  const onPress = () => openRanking(form, IFormPartyStatStatus.Finish);
  showInSheet(screen, { title: 'dialog_success', text: endText(form), button: 'dialog_result_upper', onPress });
}

const withStatus = (form: Form, Status: string): Form => ({ ...form, Stat: { ...form.Stat, Status } });

export const openRanking = (form: Form, status: string) =>
  leaveFor('QuizLeaderboard', { formDetail: withStatus(form, status) });

export const openResult = (form: Form) => leaveFor('QuizResult', { formDetail: form });
