import { createScreenStore, onDone, onFailure, onRefused, onSuccess, type Run, type StateOf } from '#/data/core';
import { IFormUType } from '#/data/form';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { FormPartyStat, Id, User } from '#/data/records';
import { tell } from '#/ui-kit/dialog';
import { navigate, navigateBack, wayBack } from '#/ui-kit/navigation';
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
type DuelRun = Run<InvitationState>;

/** Whichever of the two comes last tells who the rival is. */
const loadRival = onSuccess(
  [a.loadCurrentUserFormDetail, myOrganizationAction.loadCurrentUser],
  (_answer, run: DuelRun) => {
    const { currentUser, formDetail } = run.state.currentInfo;
    const UserUId = rivalIn(formDetail, currentUser);
    return UserUId
      ? myOrganizationAction.loadTeammateUser.trigger({ UserUId, Expand: '' }, { name: run.meta.name })
      : null;
  },
);

const loadStats = onDone(a.joinUserForm, (_answer, { state }: DuelRun) => {
  const { formDetail } = state.currentInfo;
  return formDetail && a.loadFormPartyStats.trigger(formDetail.FormId);
});

const tellNotJoined = onRefused(a.joinUserForm, ({ ErrorCode }) => {
  if (String(ErrorCode) === '9009') return tell({ text: 'duel_error_rejected_message', onPress: wayBack() });
  const own = QuizErrorMessage(ErrorCode) || t('dialog_error_occurred');
  tell({ title: 'dialog_warning', text: { own }, icon: 'warning' });
});

const partyOf = (user: User): FormPartyStat => ({
  Party: {
    PartyUId: user.PartyUId,
    Name: `${user.FirstName ?? ''} ${user.LastName ?? ''}`.trim(),
    ImageUrl: user.ImageUrl,
  },
});

/** The duel begins with or without the picture of its two sides: whoever has joined cannot join again. */
function play(FormId: Id, stats: FormPartyStat[] | null, { state }: DuelRun) {
  const { currentUser, teammate } = state.currentInfo;
  const known = currentUser && teammate ? [partyOf(currentUser), partyOf(teammate)] : undefined;
  const formPartyStats = stats && stats.length > 1 ? stats : known;
  navigateBack();
  navigate('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats });
}

const playJoined = onSuccess(a.loadFormPartyStats, (stats, run: DuelRun) => {
  const { formDetail } = run.state.currentInfo;
  if (formDetail) play(formDetail.FormId, stats, run);
});

const playAnyway = onFailure(a.loadFormPartyStats, (_error, run: DuelRun) => {
  const { formDetail } = run.state.currentInfo;
  if (formDetail) play(formDetail.FormId, null, run);
});

const followReject = onDone(a.rejectDuel, () =>
  tell({
    title: 'dialog_success',
    text: 'quiz_duel_request_canceled',
    icon: 'success',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress: wayBack(),
  }),
);

const tellNotRejected = onRefused(a.rejectDuel, ({ ErrorCode, ErrorMessages }) => {
  const own = QuizErrorMessage(ErrorCode) || ErrorMessages?.[0] || t('dialog_error_occurred');
  tell({ text: { own }, button: 'settings_exit_dialog_close', buttonKind: 'positiveButton' });
});

export const invitationStore = createScreenStore(slices, [
  loadRival,
  loadStats,
  tellNotJoined,
  playJoined,
  playAnyway,
  followReject,
  tellNotRejected,
]);
