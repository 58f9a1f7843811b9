import {
  type ActionRecord,
  type SliceApi,
  createScreenStore,
  hasActionStatuses,
  on,
  onSet,
  onStage,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { type DuelPoolRequest, IFormErrorCode, IFormUType, myFormAction, myFormReducer } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ApiError, DuelInvitation, FormDefinition, Id } from '#/data/records';
import { connectToHub } from '#/features/quizzes/play/duel/connectToHub';
import { showGameEnd } from '#/features/quizzes/play/duel/endings';
import { waitingIcon } from '#/features/quizzes/play/duel/waitingIcon';
import { duelHub, connectionRestored } from '#/features/quizzes/play/duelHub';
import { show } from '#/ui-kit/dialog';
import { QuizErrorMessage, t, type TextKey } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';

const { acceptDuel, cancelPool, createPool, loadDuelRequests, rejectDuel, removeConnection, startConnection } =
  myFormAction;
const { loadFormDefinitionDuels, loadRemainingDuels } = myMechanicAction;

const slices = {
  currentInfo: {
    duelRequests: myFormReducer.duelRequests,
    /** For duels against a random rival. */
    formDefinitions: myMechanicReducer.formDefinitions,
    remainingDuelCount: myMechanicReducer.remainingDuelCount,
    /** The pool request, while the user waits for a rival. */
    search: reducer<DuelPoolRequest | null>(
      null,
      onStage('TriggerType', (_search, { payload }: ActionRecord<DuelPoolRequest>) => payload ?? null, createPool),
      on<DuelPoolRequest | null>(() => null, removeConnection),
    ),
  },
  /** For duels with friends. The remaining duels are counted for the first of these. */
  duel: { formDefinitions: myMechanicReducer.formDefinitions },
};
export type LobbyState = StateOf<typeof slices>;

/** Returns the text for a refusal: one for this occasion, or the default text of its code. */
const refusalTextFrom =
  (reasons: Partial<Record<string, TextKey>>) =>
  ({ ErrorCode }: ApiError): string => {
    const message = reasons[String(ErrorCode)];
    return message ? t(message) : QuizErrorMessage(ErrorCode);
  };

const positive = { buttonKind: 'positiveButton' } as const;

// Refusals which mean that the user still waits in the pool or already has a rival, whom the hub announces.
const stillSearchingCodes: readonly string[] = [
  IFormErrorCode.USER_HAS_ACTIVE_DUEL,
  IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL,
  '9031',
  // No duel is left, but the last one may be the one that was just found.
  '9037',
  '9101',
];

/** Enters the pool of users who look for a rival. Resolves to true while the user waits there. */
async function enterPool(api: SliceApi<LobbyState>, request: DuelPoolRequest, isAgain = false): Promise<boolean> {
  const { sendSilently, getState, screen, set } = api;
  // The entry of a running request may be lost with the old connection. Wait for it to end before entering again: an
  // identical request would only be merged with it.
  if (hasActionStatuses(getState().currentInfo.actionStatuses, [createPool])) {
    await sendSilently(createPool, request);
    return duelHub.isOpen() && screen.isFocused() && enterPool(api, request, true);
  }
  const result = await sendSilently(createPool, request);
  // Meanwhile the user has given up, or a rival was found.
  if (!getState().currentInfo.search || !screen.isFocused()) return false;
  const code = result.isSuccess ? '' : String(result.refusal?.ErrorCode);
  if (result.isSuccess || (isAgain && stillSearchingCodes.includes(code))) return true;
  // Close the connection, so that the button can start a new search.
  set(removeConnection);
  const message = result.refusal && refusalTextFrom({ 9037: 'error_duel_count_my' })(result.refusal);
  const text = message ? { literal: message } : 'dialog_error_occurred';
  screen.showAlert({ ...positive, text, icon: code === '9037' ? 'info' : 'error' });
  return false;
}

const dialogAfterMs = 500;

export async function findRival(api: SliceApi<LobbyState>, { FormDefinitionId }: FormDefinition): Promise<void> {
  // Connect first: the hub announces the rival.
  api.set(startConnection);
  const request = { FormDefinitionId, InvitationWaitingDuration: 10, PartyUId: null };
  if (!(await enterPool(api, request))) return;
  setTimeout(() => {
    // By now, a rival may have been found, or the connection may be lost.
    if (duelHub.isOpen() && api.screen.isFocused()) showSearch(() => void giveUp(api, FormDefinitionId));
  }, dialogAfterMs);
}

function showSearch(onPress: () => void) {
  const buttons = { negativeButton: { text: t('dialog_cancel'), onPress } };
  show({ title: t('looking_for_competitor'), text: t('duel_begin'), icon: waitingIcon(), buttons });
}

const countAgainMs = 1500;

async function giveUp(
  { sendRequest, sendSilently, getState, screen, set }: SliceApi<LobbyState>,
  FormDefinitionId: Id,
): Promise<void> {
  set(removeConnection);
  const result = await sendSilently(cancelPool, { FormDefinitionId });
  if (result.isSuccess) {
    const [definition] = getState().duel.formDefinitions ?? [];
    setTimeout(() => definition && void sendRequest(loadRemainingDuels, definition.FormDefinitionId), countAgainMs);
    return;
  }
  screen.showError(result, {
    ...positive,
    message: refusalTextFrom({ 9035: 'duel_not_match', 9036: 'duel_not_cancel' }),
  });
  // The duel has started. Connect again to play it, unless its screen is already open.
  if (String(result.refusal?.ErrorCode) === '9036' && screen.isFocused()) set(startConnection);
}

/** The server removes users from the pool when they disconnect, even for a moment. */
const resumeSearch = onSet(connectionRestored, async (_value, api: EpicApi<LobbyState>) => {
  const { search } = api.state.currentInfo;
  if (search) await enterPool(api, search, true);
});

const notAccepted = {
  9009: 'duel_error_rejected_message',
  9031: 'error_user_has_active_duel',
  9032: 'duel_error_expired',
  9037: 'error_not_accept',
  [IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL]: 'duel_opponent_busy',
} as const;

export async function accept({ sendSilently, screen }: SliceApi, { FormId, Party }: DuelInvitation): Promise<void> {
  if (!Party) return;
  const result = await sendSilently(acceptDuel, { PartyUId: Party.PartyUId });
  const formDetail = { FormId, Name: 'Düello', FormUType: IFormUType.Duello };
  if (result.isSuccess) return screen.navigate('Quiz', { formDetail });
  const message = (refusal: ApiError) => refusalTextFrom(notAccepted)(refusal) || t('duel_error_not_accept');
  screen.showError(result, { ...positive, icon: 'info', message });
}

export async function reject({ sendSilently, screen }: SliceApi, PartyUId: string): Promise<void> {
  const result = await sendSilently(rejectDuel, { PartyUId });
  if (result.isSuccess) return;
  const message = (refusal: ApiError) =>
    `${t('dialog_error_occurred')} ${refusalTextFrom({ 9033: 'duel_not_cancel_status' })(refusal)}`;
  screen.showError(result, { ...positive, message });
}

const updateBanner = onSuccess(loadDuelRequests, (requests) => {
  const { NotificationRef: banner } = themeConst;
  if (!requests?.length && banner?.hasActiveDuel()) banner.forceDuelStatus();
});

const countDuels = onSuccess(loadFormDefinitionDuels, (definitions, { meta }) => {
  const [first] = definitions ?? [];
  if (meta.name !== 'duel' || !first) return null;
  return loadRemainingDuels.trigger(first.FormDefinitionId, { name: 'currentInfo' });
});

export const lobbyStore = createScreenStore(slices, [
  connectToHub,
  showGameEnd,
  resumeSearch,
  updateBanner,
  countDuels,
]);
