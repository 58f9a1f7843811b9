import { EMPTY, map, mergeMap, timer } from 'rxjs';
import {
  type ActionRecord,
  createScreenStore,
  on,
  onDone,
  onRefused,
  onSet,
  onStage,
  onSuccess,
  onUnknown,
  type Run,
  slice,
  type StateOf,
} from '#/data/core';
import { type DuelPoolRequest, IFormErrorCode, IFormUType, myFormAction, myFormReducer } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ApiError } from '#/data/records';
import { connectToHub } from '#/features/quizzes/play/duel/connectToHub';
import { waitingIcon } from '#/features/quizzes/play/duel/waitingIcon';
import { duelHub, lineIsBack } from '#/features/quizzes/play/duelHub';
import { afterPress, closeDialog, type DialogIconType, show, tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { QuizErrorMessage, t, type TextKey } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';

const { acceptDuel, cancelPool, createPool, loadDuelRequests, rejectDuel, removeConnection, startConnection } =
  myFormAction;
const { loadFormDefinitionDuels, loadRemainingDuels } = myMechanicAction;

const slices = {
  currentInfo: {
    duelRequests: myFormReducer.duelRequests,
    /** What duels against a random rival are played with. */
    formDefinitions: myMechanicReducer.formDefinitions,
    remainingDuelCount: myMechanicReducer.remainingDuelCount,
    /** Somebody waits for a rival. */
    search: slice<DuelPoolRequest | null>(
      null,
      onStage('TriggerType', (_search, { payload }: ActionRecord<DuelPoolRequest>) => payload ?? null, createPool),
      on<DuelPoolRequest | null>(() => null, removeConnection),
    ),
  },
  /** What friends are challenged with; the duels that somebody may begin are counted by it. */
  duel: { formDefinitions: myMechanicReducer.formDefinitions },
};
export type LobbyState = StateOf<typeof slices>;

const meta = { name: 'currentInfo' };

type Reasons = Partial<Record<string, TextKey>>;

/** Why the server has refused something: in words for this occasion, those of the code, or others. */
function reasonFor({ ErrorCode }: ApiError, reasons: Reasons, otherwise: TextKey = 'dialog_error_occurred'): string {
  const own = reasons[String(ErrorCode)];
  return own ? t(own) : QuizErrorMessage(ErrorCode) || t(otherwise);
}

const tellReason = (own: string, icon: DialogIconType = 'error') =>
  tell({ text: { own }, icon, buttonKind: 'positiveButton' });

const dialogAfterMs = 500;

const again = 'again';

/** Whoever was away, if only for a moment, is no longer among those who wait. */
const searchOn = onSet(lineIsBack, (_value, { state }: Run<LobbyState>) => {
  const { search } = state.currentInfo;
  return search && createPool.trigger(search, { ...meta, for: again });
});

const waitForRival = onDone(createPool, (_answer, { state, meta: { for: time } }: Run<LobbyState>) => {
  if (time === again) return EMPTY;
  // Somebody may have been found by then, or the connection be lost, without which nobody can be.
  const [definition] = state.currentInfo.formDefinitions ?? [];
  const wait = afterPress((send) =>
    tellSearch(() => {
      send(removeConnection.trigger(undefined, meta));
      if (definition) send(cancelPool.trigger({ FormDefinitionId: definition.FormDefinitionId }, meta));
    }),
  );
  const isWaiting = () => duelHub.isOpen() && activeRouteName() === 'StartDuelDetail';
  return timer(dialogAfterMs).pipe(mergeMap(() => (isWaiting() ? wait : EMPTY)));
});

function tellSearch(onPress: () => void) {
  const buttons = { negativeButton: { text: t('dialog_cancel'), onPress } };
  show({ in: 'Popup', title: t('looking_for_competitor'), text: t('duel_begin'), icon: waitingIcon(), buttons });
}

// They have been found already, or are still among those who wait: the rival comes over the connection.
const isWaitedFor: readonly string[] = [
  IFormErrorCode.USER_HAS_ACTIVE_DUEL,
  IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL,
  '9031',
  '9101',
];

const closeAfterPoolRefusal = onRefused(createPool, (refusal, { meta: { for: time } }) => {
  if (time === again && isWaitedFor.includes(String(refusal.ErrorCode))) return null;
  closeDialog();
  tellReason(
    reasonFor(refusal, { 9037: 'error_duel_count_my' }),
    String(refusal.ErrorCode) === '9037' ? 'info' : 'error',
  );
  return removeConnection.trigger(undefined, meta);
});

// Without the connection nobody is found, so the search can begin anew.
const closeAfterPoolFailure = onUnknown(createPool, () => {
  closeDialog();
  tellReason(t('dialog_error_occurred'));
  return removeConnection.trigger(undefined, meta);
});

const countAgainMs = 1500;

const followCancel = onDone(cancelPool, (_answer, { state }: Run<LobbyState>) => {
  closeDialog();
  const [definition] = state.duel.formDefinitions ?? [];
  return (
    definition && timer(countAgainMs).pipe(map(() => loadRemainingDuels.trigger(definition.FormDefinitionId, meta)))
  );
});

const playUncancelled = onRefused(cancelPool, (refusal) => {
  tellReason(reasonFor(refusal, { 9035: 'duel_not_match', 9036: 'duel_not_cancel' }));
  // The duel has begun and waits for its player.
  return String(refusal.ErrorCode) === '9036' ? startConnection.trigger(undefined, meta) : null;
});

const acceptReasons: Reasons = {
  9009: 'duel_error_rejected_message',
  9031: 'error_user_has_active_duel',
  9032: 'duel_error_expired',
  9037: 'error_not_accept',
};

const playAccepted = onDone(acceptDuel, (_answer, { meta }) =>
  navigate('Quiz', { formDetail: { FormId: meta.for ?? undefined, Name: 'Düello', FormUType: IFormUType.Duello } }),
);

const tellNotAccepted = onRefused(acceptDuel, (refusal) =>
  tellReason(reasonFor(refusal, acceptReasons, 'duel_error_not_accept'), 'info'),
);

const tellNotRejected = onRefused(rejectDuel, (refusal) =>
  tellReason(`${t('dialog_error_occurred')} ${reasonFor(refusal, { 9033: 'duel_not_cancel_status' })}`),
);

const updateBanner = onSuccess(loadDuelRequests, (requests) => {
  const { NotificationRef: banner } = themeConst;
  if (!requests?.length && banner?.hasActiveDuel()) banner.forceDuelStatus();
});

const countDuels = onSuccess(loadFormDefinitionDuels, (definitions, run) => {
  const [first] = definitions ?? [];
  return run.meta.name === 'duel' && first ? loadRemainingDuels.trigger(first.FormDefinitionId, meta) : null;
});

export const lobbyStore = createScreenStore(slices, [
  connectToHub,
  searchOn,
  waitForRival,
  closeAfterPoolRefusal,
  closeAfterPoolFailure,
  followCancel,
  playUncancelled,
  playAccepted,
  tellNotAccepted,
  tellNotRejected,
  updateBanner,
  countDuels,
]);
