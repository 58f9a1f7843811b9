import { createAttemptList, createScreenStore, isSameId } from '#/data/core';
import type { RequestResult, ScreenHandle, SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Activity, ActivityDeclaration, ActivityTransaction, ApiError } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { serverNow } from '#/platform/serverClock';
import { Icon } from '#/ui-kit/base';
import { showConfirm } from '#/ui-kit/dialog';
import { t, type TextKey } from '#/ui-kit/texts';
import { tenantTime } from '#/ui-kit/texts/dateText';

interface UnfinishedSale {
  sentAt: number;
  /** Identifies the sale on the server if the response was lost or had no code. */
  TransactionTime?: string;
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

  const earlier = await findEarlierAttempt(sendSilently, entered);
  const question = questionBefore(entered, earlier);
  if (question && !(await confirm(screen, question))) return entered.Code;

  // Without a manager, nothing is passed on: the user has just agreed to save a second sale.
  const sale = { ...entered, Code: entered.Code ?? (entered.Manager ? earlier?.Code : undefined) };
  const remember = (Code: string | undefined, wasPassingOnRefused = false) =>
    unfinishedSales.remember(content, {
      sentAt: serverNow(),
      TransactionTime: sale.TransactionTime,
      Code,
      wasPassingOnRefused,
    });
  // The user may leave this screen and send the same sale from a new one before the response arrives.
  if (!entered.Code) remember(sale.Code);

  analytics.event('saveUserActivityTransaction');
  const saved = await sendSilently(myMechanicAction.saveUserActivityTransaction, sale);
  if (!saved.isSuccess) {
    if (saved.refusal) unfinishedSales.forget(content);
    screen.showError(saved, failureAlert);
    return entered.Code;
  }

  let Code = saved.data.Data?.Code || sale.Code;
  if (sale.Manager) {
    Code ||= await findCode(sendSilently, sale);
    remember(Code);
    const passedOn = await passOn(sendSilently, { ...sale, Code });
    if (!passedOn.isSuccess) {
      remember(Code, !!passedOn.refusal);
      screen.showError(passedOn, passedOn.refusal ? notPassedOnAlert : failureAlert);
      return Code;
    }
  }

  unfinishedSales.forget(content);
  screen.showAlert({
    title: 'success',
    text: 'floating_filed_success',
    icon: <Icon outline="check-bold" size={50} color="PrimaryColor" />,
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress: onDone,
  });
  return Code;
}

/** Identifies a sale by its values and its day. The time, the manager and the code may differ between attempts. */
const contentOf = ({ TransactionTime, ...sale }: ActivityDeclaration) =>
  JSON.stringify({
    ...sale,
    Code: undefined,
    Manager: undefined,
    TransactionTimeCalendar: undefined,
    day: TransactionTime?.slice(0, 10),
  });

/** Returns the last attempt to send the same sale. To pass that sale on, its code is needed. */
async function findEarlierAttempt(sendSilently: SliceApi['sendSilently'], sale: ActivityDeclaration) {
  const earlier = unfinishedSales.find(contentOf(sale));
  if (!earlier || earlier.Code || !sale.Manager) return earlier;
  return { ...earlier, Code: await findCode(sendSilently, { ...sale, TransactionTime: earlier.TransactionTime }) };
}

/** Returns what to ask before the sale is sent, or null if nothing can be saved or passed on twice. */
function questionBefore(sale: ActivityDeclaration, earlier: UnfinishedSale | undefined): Question | null {
  if (!earlier) return null;
  if (sale.Code && earlier.wasPassingOnRefused) return null;
  return sale.Manager && earlier.Code ? passOnAgain : saveAgain;
}

interface Question {
  text: TextKey;
  yes: TextKey;
}
const saveAgain: Question = { text: 'floating_filed_again', yes: 'floating_filed_save' };
const passOnAgain: Question = { text: 'floating_filed_pass_on_again', yes: 'settings_feedback_button' };

const confirm = (screen: ScreenHandle, { text, yes }: Question) =>
  new Promise<boolean>((resolve) =>
    // The user may have left the screen, or opened another dialog, while the earlier sale was looked for.
    screen.queueDialog(() =>
      showConfirm({
        title: 'dialog_warning_2',
        text,
        positive: { text: yes, onPress: () => resolve(true) },
        negative: { text: 'dialog_cancel', onPress: () => resolve(false) },
      }),
    ),
  );

/** Finds the code of a saved sale if the server hasn't returned it. Managers need it to approve the sale. */
async function findCode(sendSilently: SliceApi['sendSilently'], sale: ActivityDeclaration) {
  const day = sale.TransactionTime?.slice(0, 10);
  const found = await sendSilently(myMechanicAction.loadCurrentUserLastTransactions, {
    Status: 'DEC',
    BeginTime: `${day}T00:00:00`,
    EndTime: `${day}T23:59:59`,
    PageSize: 100,
  });
  // The user may have declared another sale with the same values on that day.
  const time = tenantTime(sale.TransactionTime);
  const isSale = ({ ActivityDetail, DeclareActorCode, DeclareQuantity, TransactionTime }: ActivityTransaction) =>
    isSameId(ActivityDetail?.Code, sale.ActivityCode) &&
    isSameId(DeclareActorCode, sale.ActorCode) &&
    Number(DeclareQuantity) === Number(sale.Quantity) &&
    !!time?.isSame(tenantTime(TransactionTime), 'second');
  return found.isSuccess ? found.data.Data.find(isSale)?.Code : undefined;
}

/** Sends a saved sale to the manager, who has to approve it. */
async function passOn(sendSilently: SliceApi['sendSilently'], sale: ActivityDeclaration): Promise<RequestResult> {
  if (!sale.Code) return { isSuccess: false, refusal: {} };
  const recipient = { Status: 'DEC', PartyUType: 'USR', PartyCode: sale.Manager ?? '' };
  return sendSilently(myMechanicAction.saveUserActivityPartyTransaction, { ...sale, ...recipient });
}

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

/** Returns the fields that a declaration of this product starts with. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
