import {
  type ActionMeta,
  ajax,
  isSameId,
  onDone,
  onFailure,
  onRefused,
  onSuccess,
  onUnknown,
  type Run,
} from '#/data/core';
import { IFormUType } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import type { DuelInvitation, Form, FormPartyStat, Id } from '#/data/records';
import { Dialog, tell } from '#/ui-kit/dialog';
import { activeParams, navigate, navigateBack, notePage, reset } from '#/ui-kit/navigation';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { isDuel, isExpiredDuel } from './expiredDuel';
import { currentRoot } from '../routes/currentRoot';

type Joinable = Pick<Form, 'FormId' | 'FormUType'>;

interface DuelState {
  currentInfo: {
    forms: DuelInvitation[] | null;
    formInvitations: DuelInvitation[] | null;
    formDetail: Form | null;
  };
}

const noticeDelayMs = 1000;

let isAwaited = () => true;

/** Somebody has asked for a form. Whoever goes on to another page meanwhile is not led to it any more. */
export function awaitForm(): void {
  isAwaited = notePage();
}

/** What somebody had open would lie over the page. */
const lead: typeof navigate = (name, params) => {
  if (!isAwaited()) return;
  Dialog.current?.giveWay();
  navigate(name, params);
};

function tellExpired() {
  if (!ajax.authorization) return;
  tell({
    text: 'duel_expired_message',
    icon: 'info',
    buttonKind: 'positiveButton',
    onPress: () => currentRoot !== 'V' && reset('Main', {}),
  });
}

/** Whoever has joined a duel plays it, also where nobody can say against whom: so the request carries it along. */
const loadPlayers = (form: Joinable, meta?: ActionMeta) =>
  myMechanicAction.loadFormPartyStats.trigger(form.FormId, isDuel(form) ? { ...meta, for: form.FormId } : meta);

/** A form that a notification or a link leads to: on to playing it, joining it, or saying that it is over. */
const loadDuelForm = onSuccess(myMechanicAction.loadCurrentUserFormDetail, (form, { meta }) => {
  if (!form) return undefined;
  if (isExpiredDuel(form)) {
    setTimeout(tellExpired, noticeDelayMs);
    return undefined;
  }
  if (!isAwaited()) return undefined;
  if (form.IsJoin) return loadPlayers(form, meta);
  if (isDuel(form)) {
    lead('ViewDuelRequest', { Form: form });
    return undefined;
  }
  // The answer to joining doesn't say which form was joined, so the request carries it along.
  return myMechanicAction.joinUserForm.trigger({ FormId: form.FormId, PowerUps: [] }, { ...meta, for: form.FormId });
});

function joinedForm({ formInvitations, forms, formDetail }: DuelState['currentInfo'], id: Id | null | undefined) {
  const known: Joinable[] = [...(formInvitations ?? []), ...(forms ?? []), ...(formDetail ? [formDetail] : [])];
  return id == null ? known[0] : known.find(({ FormId }) => isSameId(FormId, id));
}

const tellNotJoined = onRefused(myMechanicAction.joinUserForm, ({ ErrorCode }, { meta, state }: Run<DuelState>) => {
  const form = joinedForm(state.currentInfo, meta.for);
  const isRejected = form && isDuel(form) && Number(ErrorCode) === 9009;
  const reason = isRejected ? t('duel_error_rejected_message') : QuizErrorMessage(ErrorCode);
  tell({ text: { own: reason || t('dialog_error_occurred') } });
});

const joinForm = onDone(myMechanicAction.joinUserForm, (_answer, { meta, state }: Run<DuelState>) => {
  const form = joinedForm(state.currentInfo, meta.for);
  if (form && isDuel(form)) return loadPlayers(form);
  if (form) lead('Quiz', { formDetail: form });
  return undefined;
});

const playDuel = (FormId: Id | null | undefined, formPartyStats?: FormPartyStat[]) =>
  FormId && lead('Quiz', { formDetail: { FormId, FormUType: IFormUType.Duello }, formPartyStats });

const loadFormPartyStatsSuccess = onSuccess(myMechanicAction.loadFormPartyStats, (stats, { meta }) => {
  if (stats?.length) playDuel(stats[0]?.FormId, stats);
  else playDuel(meta.for);
});

const playAnyway = onFailure(myMechanicAction.loadFormPartyStats, (_error, { meta }) => void playDuel(meta.for));

const tellNotRejected = onRefused(myMechanicAction.rejectDuel, ({ ErrorCode }) =>
  tell({ text: { own: QuizErrorMessage(ErrorCode) || t('dialog_error_occurred') } }),
);

const tellRejected = onDone(myMechanicAction.rejectDuel, (_answer, { meta }) => {
  // The invitation may have stood in a pop-up over any page, which must stay as it is unless it asks the same.
  const leave = () => isSameId(activeParams('ViewDuelRequest')?.Form?.FormId, meta.for) && navigateBack(1);
  tell({
    title: 'dialog_success',
    text: 'duel_rejected',
    icon: 'success',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress: leave,
  });
});

/** What follows from duels and forms, whichever page is open. */
export const duelPipelines = (reloadDuels: () => void) => [
  loadDuelForm,
  joinForm,
  tellNotJoined,
  loadFormPartyStatsSuccess,
  playAnyway,
  tellRejected,
  tellNotRejected,
  onUnknown([myMechanicAction.joinUserForm, myMechanicAction.rejectDuel], () => {
    tell({ text: 'dialog_error_occurred' });
    reloadDuels();
  }),
];
