import type { RequestResult, SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Activity, ActivityDeclaration, ApiError } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Icon } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { saveSale } from './saveSale';

/**
 * Declares a sale, passes it on to the chosen manager and shows an alert with the result. Resolves with the code of the
 * sale. Declare it with this `Code` to change it instead of adding another one.
 */
export async function declare(
  { screen, sendSilently }: Pick<SliceApi, 'screen' | 'sendSilently'>,
  sale: ActivityDeclaration,
  onDone?: () => void,
): Promise<string | undefined> {
  analytics.event('saveUserActivityTransaction');
  const saved = await sendSilently(saveSale, sale);
  if (!saved.isSuccess) {
    screen.showError(saved, failureAlert);
    return sale.Code;
  }

  const Code = saved.data.Data?.Code || sale.Code;
  if (sale.Manager) {
    const passedOn = await passOn(sendSilently, { ...sale, Code });
    if (!passedOn.isSuccess) {
      screen.showError(passedOn, passedOn.refusal ? notPassedOnAlert : failureAlert);
      return Code;
    }
  }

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
