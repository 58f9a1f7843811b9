import { IFormErrorCode } from '#/data/form';
import type { ApiError } from '#/data/records';
import { t, type TextKey } from '#/ui-kit/texts';

const refusals: Record<string, TextKey> = {
  [IFormErrorCode.REMAINING_DUEL_COUNT_NOT_ENOUGH_FOR_RIVAL]: 'error_remaining_duel_count_for_rival',
  [IFormErrorCode.USER_HAS_ACTIVE_DIFFERENT_DUEL]: 'error_user_has_active_different_duel',
  [IFormErrorCode.USER_HAS_ACTIVE_DUEL]: 'error_user_has_active_duel',
  [IFormErrorCode.FORM_NOT_DUEL_TYPE]: 'error_form_not_duel_type',
  [IFormErrorCode.DUEL_HAS_NOT_ENOUGH_QUESTION]: 'error_duel_has_not_enough_question',
};

/** Why somebody could not be invited. */
export function duelRefusal({ ErrorCode, ErrorMessages }: ApiError): string {
  const known = refusals[String(ErrorCode)];
  if (known) return t(known);
  return ErrorMessages?.length ? ErrorMessages.map((message) => `${message}\n`).join('') : t('duel_request_not_sent');
}
