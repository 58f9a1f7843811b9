import { focusedScreen } from '#/data/core';
import { leaveSession } from '#/shell/session/leaveSession';
import { providerSignOut } from '#/shell/session/signOn';
import { showConfirm } from '#/ui-kit/dialog';

async function signOut(): Promise<void> {
  const screen = focusedScreen();
  try {
    await leaveSession(undefined, await providerSignOut({ withState: true }));
  } catch {
    screen.showAlert({
      title: 'settings_exit_error',
      text: 'settings_exit_error_has_been_encountered',
      button: 'settings_exit_dialog_close',
    });
  }
}

export const confirmSignOut = (): void =>
  showConfirm({
    title: 'settings_exit',
    text: 'settings_exit_dialog',
    positive: { text: 'settings_sign_out', onPress: signOut, isAwaited: true },
    negative: { text: 'settings_exit_dialog_close' },
  });
