import { firstValueFrom } from 'rxjs';
import { focusedScreen } from '#/data/core';
import { myOrganizationApi } from '#/data/organization';
import { showConfirm } from '#/ui-kit/dialog';
import { currentRoot } from '../routes/currentRoot';
import { leaveSession } from '../session/leaveSession';
import { providerSignOut } from '../session/signOn';

/** Only tenants with root T tell the server that the session is over. */
const endServerSession = async () => currentRoot === 'T' && firstValueFrom(myOrganizationApi.signoutUser());

/** Signs out from the menu, and also at the provider of a single sign-on. */
export function signOutFromMenu(): void {
  const signOut = async () => {
    const screen = focusedScreen();
    try {
      await leaveSession(endServerSession, await providerSignOut());
    } catch {
      screen.showAlert({ text: 'dialog_error_occurred_try_again' });
    }
  };
  showConfirm({
    title: 'settings_exit',
    text: 'log_out_message',
    positive: { text: 'floating_filed_warn_button_2', onPress: signOut, isAwaited: true },
    negative: { text: 'dialog_close_lowercase' },
  });
}

/** For the sign-out buttons outside the menu. A session at the provider of a single sign-on continues. */
export function signOutFromFooter(): void {
  const signOut = async () => {
    const screen = focusedScreen();
    try {
      await leaveSession(endServerSession);
    } catch {
      screen.showAlert({ title: 'settings_exit_error', text: 'could_not_log_out', button: 'dialog_close' });
    }
  };
  showConfirm({
    title: 'menu_exit',
    text: 'settings_exit_dialog',
    positive: { text: 'settings_sign_out', onPress: signOut, isAwaited: true },
    negative: { text: 'settings_exit_dialog_close' },
  });
}
