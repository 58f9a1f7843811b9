import { compare, createScreenStore, createSimpleAction, isSameId, reducer } from '#/data/core';
import type { ScreenHandle, SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type {
  Activity,
  ActivityDeclaration,
  ActivityPartyTransaction,
  ActivityTransaction,
  ApiError,
} from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Icon } from '#/ui-kit/base';
import { showConfirm } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

interface Unfinished {
  content: string;
  /**
   * The server has stored the sale but refused to pass it on, so sending it again with its code is safe. False if the
   * response to passing it on was lost: then the manager may have it already, and the user is asked first.
   */
  wasPassingOnRefused: boolean;
}

const setUnfinished = createSimpleAction<readonly Unfinished[]>('DECLARATION/SETUNFINISHED');
/** Holds the sales that are being sent, or that may be saved although sending them failed, until the user signs out. */
const unfinishedStore = createScreenStore({
  declared: { unfinished: reducer<readonly Unfinished[]>([], setUnfinished) },
});

/** Identifies a sale by its values and its day. The time, the manager and the code may differ between attempts. */
const contentOf = ({ TransactionTime, ...sale }: ActivityDeclaration) =>
  JSON.stringify({
    ...sale,
    Code: undefined,
    Manager: undefined,
    TransactionTimeCalendar: undefined,
    day: TransactionTime?.slice(0, 10),
  });

const confirmSecondSale = () =>
  new Promise<boolean>((resolve) =>
    showConfirm({
      title: 'dialog_warning_2',
      text: 'floating_filed_again',
      positive: { text: 'floating_filed_save', onPress: () => resolve(true) },
      negative: { text: 'dialog_cancel', onPress: () => resolve(false) },
    }),
  );

/** For the alert after a sale or a customer couldn't be saved. */
export const failureAlert = {
  title: 'settings_exit_error',
  button: 'dialog_okay_upper',
  message: ({ ErrorMessages }: ApiError) => ErrorMessages?.[0] || t('dialog_error_occurred_try_again'),
} as const;

const notPassedOnAlert = {
  ...failureAlert,
  title: 'dialog_warning_2',
  icon: 'warning',
  message: ({ ErrorMessages }: ApiError) =>
    [t('floating_filed_not_passed_on'), ErrorMessages?.[0]].filter(Boolean).join('\n'),
} as const;

/** Finds the code of a saved sale if the server hasn't returned it. Managers need it to approve the sale. */
async function findCode(sendSilently: SliceApi['sendSilently'], sale: ActivityDeclaration) {
  const day = sale.TransactionTime?.slice(0, 10);
  const found = await sendSilently(myMechanicAction.loadCurrentUserLastTransactions, {
    Status: 'DEC',
    BeginTime: `${day}T00:00:00`,
    EndTime: `${day}T23:59:59`,
    PageSize: 100,
  });
  const isSale = ({ ActivityDetail, DeclareActorCode, DeclareQuantity }: ActivityTransaction) =>
    isSameId(ActivityDetail?.Code, sale.ActivityCode) &&
    isSameId(DeclareActorCode, sale.ActorCode) &&
    Number(DeclareQuantity) === Number(sale.Quantity);
  const sales = found.isSuccess ? found.data.Data.filter(isSale) : [];
  return sales.sort((a, b) => compare(b.TransactionTime, a.TransactionTime))[0]?.Code;
}

/**
 * Declares a sale, passes it on to the chosen manager and shows an alert with the result. Asks the user first if an
 * earlier attempt may have succeeded. Resolves with the code of the sale: sent again with it, the sale is updated.
 */
export async function declare(
  screen: ScreenHandle,
  sale: ActivityDeclaration,
  onDone?: () => void,
): Promise<string | undefined> {
  // Alerts and session checks of these requests belong to the screen that declares the sale.
  unfinishedStore.screen = screen;
  const { sendSilently, getState, set } = unfinishedStore.in('declared');
  const content = contentOf(sale);
  const earlier = getState().declared.unfinished.find((one) => one.content === content);
  const onlyNeedsPassingOn = earlier?.wasPassingOnRefused && sale.Code;
  if (earlier && !onlyNeedsPassingOn && !(await confirmSecondSale())) return sale.Code;
  const remember = (unfinished: Unfinished | null) => {
    const others = getState().declared.unfinished.filter((one) => one.content !== content);
    set(setUnfinished, unfinished ? [...others, unfinished] : others);
  };
  // The user may leave this screen and send the same sale from a new one before the response arrives.
  if (!sale.Code) remember({ content, wasPassingOnRefused: false });

  analytics.event('saveUserActivityTransaction');
  const saved = await sendSilently(myMechanicAction.saveUserActivityTransaction, sale);
  const PartyCode = saved.isSuccess && sale.Manager;
  const knownCode = (saved.isSuccess && saved.data.Data?.Code) || sale.Code;
  const Code = knownCode || (PartyCode ? await findCode(sendSilently, sale) : undefined);
  const forManager = PartyCode && { ...sale, Status: 'DEC', PartyUType: 'USR', PartyCode, Code };
  const passOn = async (forwarded: ActivityPartyTransaction) =>
    Code
      ? sendSilently(myMechanicAction.saveUserActivityPartyTransaction, forwarded)
      : ({ isSuccess: false, refusal: {} } as const);
  const result = forManager ? await passOn(forManager) : saved;

  // A sale with a code is updated, so sending it again can't duplicate it.
  const mayBeStored = saved.isSuccess || (!saved.refusal && !sale.Code);
  const isUnfinished = !result.isSuccess && mayBeStored;
  const wasPassingOnRefused = saved.isSuccess && !result.isSuccess && !!result.refusal;
  remember(isUnfinished ? { content, wasPassingOnRefused } : null);
  if (result.isSuccess) {
    screen.showAlert({
      title: 'success',
      text: 'floating_filed_success',
      icon: <Icon outline="check-bold" size={50} color="PrimaryColor" />,
      button: 'dialog_okay_upper',
      buttonKind: 'positiveButton',
      onPress: onDone,
    });
  } else screen.showError(result, wasPassingOnRefused ? notPassedOnAlert : failureAlert);
  return Code;
}

/** Returns the fields that a declaration of this product starts with. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
