import { createScreenStore, onFailure, onSuccess, type StateOf } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Result } from '#/data/records';
import { showAs } from '#/ui-kit/dialog';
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

function reasonFor({ ErrorCode, ErrorMessages }: Result): string {
  const own = reasons[String(ErrorCode)];
  return own ? t(own) : t('duel_request_not_sent') + (ErrorMessages ?? []).map((message) => `${message}\n`).join('');
}

// Back past the lobby, to where duels begin.
const leave = () => activeRouteName() === 'Teammates' && navigateBack(2);

function tellOutcome(title: TextKey, text: string, icon: 'success' | 'error') {
  const positiveButton = { text: t('dialog_okay_upper'), onPress: leave };
  showAs('BottomSheet', 'InContent', (dialog) => dialog.create(t(title), text, { positiveButton }, true, icon));
}

export const challengeStore = createScreenStore(slices, [
  onSuccess(myFormAction.requestDuel, (answer) => {
    if (answer?.IsError) tellOutcome('dialog_error', reasonFor(answer), 'error');
    else if (answer) tellOutcome('dialog_success', t('quiz_duel_request_success'), 'success');
  }),
  onFailure(myFormAction.requestDuel, () => tellOutcome('dialog_error', t('duel_request_not_sent'), 'error')),
]);
