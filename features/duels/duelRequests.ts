import type { SliceApi } from '#/data/core';
import { type DuelRequest, IFormErrorCode, myFormAction } from '#/data/form';
import type { ApiError, DuelInvitation, FormDefinition, Party, User } from '#/data/records';
import { t, type TextKey } from '#/ui-kit/texts';

/**
 * True if the rival has sent the request. Users can only withdraw their own. Despite its name, `RefererPartyUId` is the
 * challenged player.
 */
export const isReceived = ({ RefererPartyUId, Party }: DuelInvitation) => RefererPartyUId !== Party?.PartyUId;

export const requestTo = (
  rival: Pick<Party, 'PartyUId'>,
  self: Pick<User, 'PartyUId'>,
  definitions: readonly FormDefinition[] | null,
): DuelRequest => ({
  FormDefinitionId: definitions?.[0]?.FormDefinitionId,
  PartyUId: self.PartyUId,
  TargetPartyUId: rival.PartyUId,
  InvitationWaitingDuration: 10,
});

const refusals: Partial<Record<string, TextKey>> = {
  [IFormErrorCode.REMAINING_DUEL_COUNT_NOT_ENOUGH_FOR_RIVAL]: 'error_remaining_duel_count_for_rival',
  [IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL]: 'error_user_has_active_different_duel',
  [IFormErrorCode.USER_HAS_ACTIVE_DUEL]: 'error_user_has_active_duel',
  [IFormErrorCode.FORM_NOT_DUEL_TYPE]: 'error_form_not_duel_type',
  [IFormErrorCode.DUEL_HAS_NOT_ENOUGH_QUESTION]: 'error_duel_has_not_enough_question',
};

function refusalText({ ErrorCode, ErrorMessages }: ApiError): string {
  const known = refusals[String(ErrorCode)];
  return known ? t(known) : [t('duel_request_not_sent'), ...(ErrorMessages ?? [])].join('\n');
}

/** Sends the request and shows its result in an alert, which then leads `screensBack` screens back. */
export async function challenge(
  { sendSilently, screen }: SliceApi,
  request: DuelRequest,
  screensBack = 0,
): Promise<void> {
  const result = await sendSilently(myFormAction.requestDuel, request);
  const alertOptions = {
    type: 'BottomSheet',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    onPress: screensBack ? () => screen.pop(screensBack) : undefined,
  } as const;
  if (!result.isSuccess) return screen.showError(result, { ...alertOptions, message: refusalText });
  screen.showAlert({ ...alertOptions, title: 'dialog_success', text: 'quiz_duel_request_success', icon: 'success' });
}
