import { createScreenStore, onDone, onRefused, onUnknown, type StateOf } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { ApiError } from '#/data/records';
import { type DialogIconType, showAs } from '#/ui-kit/dialog';
import { activeRouteName, navigateBack } from '#/ui-kit/navigation';
import { t, type TextKey } from '#/ui-kit/texts';

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    teammates: myMechanicReducer.teammates,
    formDefinitions: myMechanicReducer.formDefinitions,
  },
};
export type ChallengeState = StateOf<typeof slices>;

const reasons: Partial<Record<string, TextKey>> = {
  9106: 'error_remaining_duel_count_for_rival',
  9107: 'error_user_has_active_different_duel',
  9108: 'error_user_has_active_duel',
  9109: 'error_form_not_duel_type',
  9110: 'error_duel_has_not_enough_question',
};

function reasonFor({ ErrorCode, ErrorMessages }: ApiError): string {
  const own = reasons[String(ErrorCode)];
  return own ? t(own) : t('duel_request_not_sent') + (ErrorMessages ?? []).map((message) => `${message}\n`).join('');
}

// Back past the lobby, to where duels begin.
const leave = () => activeRouteName() === 'Teammates' && navigateBack(2);

function tellOutcome(title: TextKey, text: string, icon: DialogIconType) {
  const positiveButton = { text: t('dialog_okay_upper'), onPress: leave };
  showAs('BottomSheet', 'InContent', (dialog) => dialog.create(t(title), text, { positiveButton }, true, icon));
}

export const challengeStore = createScreenStore(slices, [
  onDone(myFormAction.requestDuel, () => tellOutcome('dialog_success', t('quiz_duel_request_success'), 'success')),
  onRefused(myFormAction.requestDuel, (refusal) => tellOutcome('dialog_error', reasonFor(refusal), 'error')),
  // Where it leads back to, one's own requests are listed.
  onUnknown(myFormAction.requestDuel, () => tellOutcome('dialog_error', t('sent_unknown'), 'warning')),
]);
