import { compare, createAttemptList, createScreenStore, isSameId } from '#/data/core';
import type { RequestResult, ScreenHandle, SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Activity, ActivityDeclaration, ActivityTransaction, ApiError } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { serverNow } from '#/platform/serverClock';
import { Icon } from '#/ui-kit/base';
import { showConfirm } from '#/ui-kit/dialog';
import { t, type TextKey } from '#/ui-kit/texts';

interface UnfinishedSale {
  sentAt: number;
  /** Known once the server has stored the sale. */
  Code?: string;
  /**
   * The server has stored the sale but refused to pass it on, so sending it again with its code is safe. False if the
   * response to passing it on was lost: then the manager may have it already, and the user is asked first.
   */
  wasPassingOnRefused: boolean;
}

/**
 * Holds the sales that are being sent, or that may be saved although sending them failed. After a day, the same values
 * are another sale.
 */
const unfinishedSales = createAttemptList<UnfinishedSale>('SYSTEM/UNFINISHEDSALES', 24 * 60 * 60_000);

/** Sends the requests, because the user may close the screen meanwhile. */
const declaringStore = createScreenStore({ declared: {} });

/** Identifies a sale by its values and its day. The time, the manager and the code may differ between attempts. */
const contentOf = ({ TransactionTime, ...sale }: ActivityDeclaration) =>
  JSON.stringify({
    ...sale,
    Code: undefined,
    Manager: undefined,
    TransactionTimeCalendar: undefined,
    day: TransactionTime?.slice(0, 10),
  });

const confirm = (text: TextKey, positive: TextKey) =>
  new Promise<boolean>((resolve) =>
    showConfirm({
      title: 'dialog_warning_2',
      text,
      positive: { text: positive, onPress: () => resolve(true) },
      negative: { text: 'dialog_cancel', onPress: () => resolve(false) },
    }),
  );

const confirmSecondSale = () => confirm('floating_filed_again', 'floating_filed_save');
const confirmPassingOn = () => confirm('floating_filed_pass_on_again', 'settings_feedback_button');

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
  entered: ActivityDeclaration,
  onDone?: () => void,
): Promise<string | undefined> {
  // Alerts and session checks of these requests belong to the screen that declares the sale.
  declaringStore.screen = screen;
  const { sendSilently } = declaringStore.in('declared');
  const content = contentOf(entered);
  const earlier = unfinishedSales.find(content);
  const onlyNeedsPassingOn = !!entered.Manager && !!earlier?.Code;
  const isSafe = earlier?.wasPassingOnRefused && entered.Code;
  if (earlier && !isSafe && !(await (onlyNeedsPassingOn ? confirmPassingOn() : confirmSecondSale()))) {
    return entered.Code;
  }
  // The user may have closed the screen, or the app, after the sale was saved.
  const sale = onlyNeedsPassingOn ? { ...entered, Code: entered.Code ?? earlier.Code } : entered;
  const remember = (Code: string | undefined, wasPassingOnRefused = false) =>
    unfinishedSales.remember(content, { sentAt: serverNow(), Code, wasPassingOnRefused });
  // The user may leave this screen and send the same sale from a new one before the response arrives.
  if (!sale.Code) remember(undefined);

  analytics.event('saveUserActivityTransaction');
  const saved = await sendSilently(myMechanicAction.saveUserActivityTransaction, sale);
  const PartyCode = saved.isSuccess && sale.Manager;
  const knownCode = (saved.isSuccess && saved.data.Data?.Code) || sale.Code;
  const Code = knownCode || (PartyCode ? await findCode(sendSilently, sale) : undefined);
  let result: RequestResult = saved;
  if (PartyCode) {
    remember(Code);
    const forManager = { ...sale, Status: 'DEC', PartyUType: 'USR', PartyCode, Code };
    result = Code
      ? await sendSilently(myMechanicAction.saveUserActivityPartyTransaction, forManager)
      : { isSuccess: false, refusal: {} };
  }

  const wasPassingOnRefused = saved.isSuccess && !result.isSuccess && !!result.refusal;
  if (saved.isSuccess && !result.isSuccess) remember(Code, wasPassingOnRefused);
  else if (result.isSuccess || result.refusal) unfinishedSales.forget(content);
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
  return saved.isSuccess ? Code : entered.Code;
}

/** Returns the fields that a declaration of this product starts with. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
