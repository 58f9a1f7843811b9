/*
 * Ends a run: sends the completion request and handles its three possible outcomes. `complete`
 * first stores whether the end is announced and then sends the request, because the handler of a
 * confirmed request reads that choice back from the state. A confirmed run closes at once, a
 * refused one when its dialog calls back, and an unknown outcome leaves the quiz open with an
 * offer to send the request again.
 */
import { onDone, onRefused, onUnknownOutcome, type ScreenHandle, type EpicApi } from '#/data/core';
import { IFormPartyStatStatus } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { createCustomDialog } from '#/shell/customDialog';
import { afterPress, showConfirm } from '#/ui-kit/dialog';
import { setEndAnnounced } from '../playActions';
import type { PlayState } from '../playSlices';
import { closeRun, leaveFor, leaveQuiz } from './leave';
import { endText, showInSheet } from './endDialogs';

/**
 * Null clears both time limits, the one of the current question and the one of the whole form.
 */
export const stopClocks = () => [a.setQuestionDeadline.trigger(null), a.setFormDeadline.trigger(null)];

/** Completes the run on the server. `isAnnounced` shows an alert at the end; otherwise, the screen just closes. */
export const complete = (form: Form, { isAnnounced }: { isAnnounced: boolean }) => [
  setEndAnnounced.trigger(isAnnounced),
  a.completeForm.trigger(form.FormId),
];

/**
 * Copies both the form and its `Stat`, so the object in the state stays unchanged. A form without
 * `Stat` gets one that holds only the status.
 */
const withStatus = (form: Form, Status: string): Form => ({ ...form, Stat: { ...form.Stat, Status } });

export const openRanking = (form: Form, status: string) =>
  leaveFor('QuizLeaderboard', { formDetail: withStatus(form, status) });

export const openResult = (form: Form) => leaveFor('QuizResult', { formDetail: form });

function celebrate(form: Form, screen: ScreenHandle) {
  const onPress = () => openRanking(form, IFormPartyStatStatus.Finish);
  showInSheet(screen, { title: 'dialog_success', text: endText(form), button: 'dialog_result_upper', onPress });
}

const leaveWhenConfirmed = onDone(a.completeForm, (_answer, { screen, state }: EpicApi<PlayState>) => {
  const { formDetail, isEndAnnounced } = state.currentInfo;
  closeRun(formDetail);
  // Without a stored form there is nothing to rank, so no sheet appears even if the end was to be
  // announced.
  if (formDetail && isEndAnnounced) celebrate(formDetail, screen);
  return a.setFormDeadline.trigger(null);
});

/** Also closes the quiz: nothing is left to answer, and completing it again would be refused again. */
const showRefusal = onRefused(a.completeForm, ({ ErrorCode, ErrorMessages }, { screen, state }: EpicApi<PlayState>) => {
  const { formDetail } = state.currentInfo;
  createCustomDialog(ErrorCode, ErrorMessages?.[0], () => closeRun(formDetail), screen);
});

const offerRetry = onUnknownOutcome(a.completeForm, ({ screen, state }: EpicApi<PlayState>) => {
  const { formDetail } = state.currentInfo;
  if (!formDetail) return null;
  // Users who have left the quiz can complete it on its start screen.
  if (!screen.isFocused()) return screen.showError({ refusal: null });
  // A retry sends only the request, not `setEndAnnounced`, so the choice stored at the first
  // attempt still applies. Its outcome comes back to the same three handlers.
  return afterPress((send) =>
    showConfirm({
      title: 'dialog_error',
      text: 'dialog_error_occurred',
      icon: 'error',
      positive: { text: 'dialog_try_again_button', onPress: () => send(a.completeForm.trigger(formDetail.FormId)) },
      negative: { text: 'dialog_close_upper', onPress: leaveQuiz },
    }),
  );
});

export const endEpics = [leaveWhenConfirmed, showRefusal, offerRetry];
