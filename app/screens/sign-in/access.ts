import type { AccessTokenClaims } from '../../../data/records';
import { keyValueStore } from '../../../platform/keyValueStore';
import { Dialog } from '../../../ui-kit/dialog';
import { reset } from '../../../ui-kit/navigation';
import { t, type TextKey } from '../../../ui-kit/texts';
import { themeConst } from '../../../ui-kit/theme';
import { tell } from '../../ui/notice';

interface ClearFailure {
  title: TextKey;
  button: TextKey;
}

/** Forgets who was signed in; the start that follows leads to the sign-in and cleans up the rest. */
export async function signOutAtStart({ title, button }: ClearFailure): Promise<void> {
  try {
    await keyValueStore.clear();
  } catch {
    tell({ title, text: 'settings_exit_error_has_been_encountered', button });
    return;
  }
  reset('Splash');
}

/** Somebody whose firm has given them no application. */
export function tellNoAccess(failure: ClearFailure): void {
  const leave = { text: t('settings_sign_out'), onPress: () => signOutAtStart(failure) };
  Dialog?.create(t('dialog_warning'), t('dialog_app_forbidden'), { positiveButton: leave }, true, 'warning');
}

const wendaxTenantId = 390;

/** People of this firm see its colours whatever build they use. */
export function showTenantTheme(claims: AccessTokenClaims | null): void {
  // Every reload draws the application anew.
  if (Number(claims?.tnt_id) === wendaxTenantId && themeConst.AppTheme !== 'TuvWendax') {
    themeConst.reloadConfig('TuvWendax');
  }
}
