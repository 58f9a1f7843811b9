import { isSameId } from '#/data/core';
import { IFormUType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { closeScreen, reset } from '#/ui-kit/navigation';
import { QuizErrorMessage } from '#/ui-kit/texts';
import { isDuel, isExpiredDuel } from './expiredDuel';
import { currentRoot } from '../routes/currentRoot';
import { rootStore } from '../rootStore';
import { returnToPlayed } from './returnToPlayed';

const alertDelayMs = 1000;

let requestCount = 0;

/** Opens the form of a notification: a duel that isn't over, or the start screen of any other form. */
export async function openForm(formId: string): Promise<void> {
  if (returnToPlayed(formId)) return;
  const { sendSilently, screen } = rootStore.in('currentInfo');
  const requestNumber = ++requestCount;
  const result = await sendSilently(a.loadCurrentUserFormDetail, { FormId: formId });
  // The user has opened another notification since.
  if (requestNumber !== requestCount) return;
  if (!result.isSuccess) {
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
    return;
  }
  const form = result.data;
  if (!form) return;
  const { FormId, FormUType } = form;
  if (!isDuel(form)) return screen.navigate('StartQuiz', { formInfo: form, formUType: FormUType });
  if (isExpiredDuel(form)) {
    const alertOptions = { text: 'duel_expired_message', icon: 'info', buttonKind: 'positiveButton' } as const;
    setTimeout(() => screen.showAlert({ ...alertOptions, onPress: goHome }), alertDelayMs);
    return;
  }
  if (!form.IsJoin) return screen.navigate('ViewDuelRequest', { Form: form });
  // The user has joined, so the duel starts even if its players can't be loaded.
  const players = await sendSilently(a.loadFormPartyStats, FormId);
  const formPartyStats = (players.isSuccess && players.data?.length && players.data) || undefined;
  screen.navigate('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats });
}

const goHome = () => currentRoot !== 'V' && reset('Main', {});

export async function rejectDuel(formId: string): Promise<void> {
  const { sendSilently, screen } = rootStore.in('currentInfo');
  const result = await sendSilently(a.rejectDuel, formId);
  if (!result.isSuccess) return screen.showError(result, { message: ({ ErrorCode }) => QuizErrorMessage(ErrorCode) });
  screen.showAlert({
    title: 'dialog_success',
    text: 'duel_rejected',
    icon: 'success',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress: () => closeInvitation(formId),
  });
}

/** Closes the screen with an invitation that can no longer be accepted, wherever it is in the stack. */
export const closeInvitation = (formId: Id) =>
  closeScreen('ViewDuelRequest', (params) => isSameId(params?.Form?.FormId, formId));
