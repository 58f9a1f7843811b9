import { keyValueStore } from '../../platform/keyValueStore';
import { syncStore } from '../../platform/syncStore';
import { Dialog } from '../../ui-kit/dialog';
import { reset } from '../../ui-kit/navigation';
import type { TextKey } from '../../ui-kit/texts';
import { t } from '../../ui-kit/texts';
import { endSignOn } from '../signOn';
import { systemConst } from '../systemConst';
import { tell } from '../ui/notice';

interface Words {
  title: TextKey;
  message: TextKey;
  leave: TextKey;
  stay: TextKey;
}

function ask({ title, message, leave, stay }: Words, signOut: () => Promise<void>) {
  const buttons = {
    positiveButton: { text: t(leave), onPress: () => void signOut() },
    negativeButton: { text: t(stay) },
  };
  Dialog?.create(t(title), t(message), buttons, true, 'warning');
}

/** Forgets the person on this device; the start then finds nobody and clears up the rest. */
async function leave(tellServer?: () => void): Promise<void> {
  await keyValueStore.clear();
  syncStore.clear();
  // While the token is still there.
  tellServer?.();
  reset('Splash');
}

/** The menu's sign-out. Who came through a single sign-on leaves there as well, or stays. */
export function signOutFromMenu(tellServer?: () => void): void {
  const words: Words = {
    title: 'settings_exit',
    message: 'log_out_message',
    leave: 'floating_filed_warn_button_2',
    stay: 'dialog_close_lowercase',
  };
  ask(words, async () => {
    try {
      const isSignOn = await keyValueStore.get(systemConst.IsLoginWithSSO).catch(() => null);
      if (isSignOn === 'true') await endSignOn();
      await leave(tellServer);
    } catch {
      tell({ text: 'dialog_error_occurred_try_again' });
    }
  });
}

/** The sign-out at the foot of the drawer, on this device only. */
export function signOutFromFooter(tellServer: () => void): void {
  const words: Words = {
    title: 'menu_exit',
    message: 'settings_exit_dialog',
    leave: 'settings_sign_out',
    stay: 'settings_exit_dialog_close',
  };
  ask(words, async () => {
    try {
      await leave(tellServer);
    } catch {
      tell({ title: 'settings_exit_error', text: 'could_not_log_out', button: 'dialog_close' });
    }
  });
}
