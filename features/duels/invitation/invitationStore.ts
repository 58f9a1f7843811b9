/*
 * Holds the state behind a duel request and carries out the user's answer to it. Once the duel and
 * the current user are loaded, loadRival works out the other player and requests that user's
 * record. play joins the duel and moves on to the quiz, using the loaded users where the
 * statistics fall short; reject declines the duel and closes the invitation.
 */
import { type SliceApi, createScreenStore, onSuccess, type EpicApi, type StateOf } from '#/data/core';
import { IFormErrorCode, IFormUType } from '#/data/form';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { FormPartyStat, Id, User } from '#/data/records';
import { closeInvitation } from '#/shell/duels/openForm';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { rivalIn } from './rivalIn';

const slices = {
  currentInfo: {
    currentUser: myOrganizationReducer.user,
    teammate: myOrganizationReducer.activeUser,
    formDetail: myMechanicReducer.formDetail,
  },
};
export type InvitationState = StateOf<typeof slices>;

/** The rival is only known once both responses are there, whichever comes last. */
const loadRival = onSuccess(
  [a.loadCurrentUserFormDetail, myOrganizationAction.loadCurrentUser],
  (_answer, { state }: EpicApi<InvitationState>) => {
    // After the first of the two responses, one of these is still null, so rivalIn returns
    // undefined and nothing is requested.
    const { currentUser, formDetail } = state.currentInfo;
    const UserUId = rivalIn(formDetail, currentUser);
    return UserUId ? myOrganizationAction.loadTeammateUser.trigger({ UserUId, Expand: '' }) : null;
  },
);

/**
 * Gives a user the same shape as an entry of the party statistics. trim removes the space that a
 * missing first or last name leaves behind.
 */
const partyOf = (user: User): FormPartyStat => ({
  Party: {
    PartyUId: user.PartyUId,
    Name: `${user.FirstName ?? ''} ${user.LastName ?? ''}`.trim(),
    ImageUrl: user.ImageUrl,
  },
});

export async function play({ sendSilently, getState, screen }: SliceApi<InvitationState>, FormId: Id): Promise<void> {
  const joined = await sendSilently(a.joinUserForm, { FormId, PowerUps: [] });
  if (!joined.isSuccess) {
    const code = joined.refusal?.ErrorCode;
    // String() makes a numeric and a textual code compare alike. Only this refusal closes the
    // invitation; after the others it stays open for another try.
    if (String(code) === '9009') {
      return screen.showAlert({ text: 'duel_error_rejected_message', onPress: () => closeInvitation(FormId) });
    }
    const isBusy = String(code) === IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL;
    // This text asks the user to try again, also after a lost response: if they have joined, that starts the duel.
    const message = isBusy ? t('duel_opponent_busy') : QuizErrorMessage(code);
    return screen.showAlert({
      title: 'dialog_warning',
      text: message ? { literal: message } : 'dialog_error_occurred',
      icon: 'warning',
    });
  }
  // Start even if the statistics can't be loaded: the user has already joined.
  const stats = await sendSilently(a.loadFormPartyStats, FormId);
  // Read after both requests, so that a rival who was loaded in the meantime is included.
  const { currentUser, teammate } = getState().currentInfo;
  const known = currentUser && teammate ? [partyOf(currentUser), partyOf(teammate)] : undefined;
  // Both players are needed: a response with a single entry is passed over for the two known
  // users, and if one of those is missing too, the quiz starts without statistics.
  const formPartyStats = stats.isSuccess && stats.data && stats.data.length > 1 ? stats.data : known;
  screen.replace('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats });
}

export async function reject({ sendSilently, screen }: SliceApi, formId: Id): Promise<void> {
  const result = await sendSilently(a.rejectDuel, formId);
  if (!result.isSuccess) {
    return screen.showError(result, {
      button: 'settings_exit_dialog_close',
      buttonKind: 'positiveButton',
      message: ({ ErrorCode }) => QuizErrorMessage(ErrorCode),
    });
  }
  screen.showAlert({
    title: 'dialog_success',
    text: 'quiz_duel_request_canceled',
    icon: 'success',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    // Closes the invitation from the alert, so the user gets to read the confirmation first.
    onPress: () => closeInvitation(formId),
  });
}

export const invitationStore = createScreenStore(slices, [loadRival]);
