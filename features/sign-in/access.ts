import { focusedScreen } from '#/data/core';
import { showAlert } from '#/ui-kit/dialog';
import type { TextKey } from '#/ui-kit/texts';
import { leaveSession } from '#/shell/session/leaveSession';

interface SignOutErrorTexts {
  title: TextKey;
  button: TextKey;
}

export async function signOutAtStart({ title, button }: SignOutErrorTexts): Promise<void> {
  const screen = focusedScreen();
  try {
    await leaveSession();
  } catch {
    screen.showAlert({ title, text: 'settings_exit_error_has_been_encountered', button });
  }
}

/** Call this when the user returns from the single sign-on provider without being signed in. */
export const showSignOnError = (): void =>
  showAlert({ text: 'dialog_error_occurred', icon: 'info', button: 'dialog_okay' });

/** Tells users whose tenant hasn't given them access to an app, and lets them sign out. */
export function showNoAccess(errorTexts: SignOutErrorTexts): void {
  showAlert({
    title: 'dialog_warning',
    text: 'dialog_app_forbidden',
    icon: 'warning',
    button: 'settings_sign_out',
    buttonKind: 'positiveButton',
    onPress: () => signOutAtStart(errorTexts),
  });
}
