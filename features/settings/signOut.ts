import { keyValueStore } from '#/platform/keyValueStore';
import { leaveSession } from '#/shell/session/endSession';
import { endSignOn } from '#/shell/session/signOn';
import { systemConst } from '#/shell/systemConst';
import { ask, tell } from '#/ui-kit/dialog';

// An error can quote what it was about, such as a token.
const kindOf = (error: unknown) => (error instanceof Error ? error.name : typeof error);

/** Who came through a single sign-on leaves there first, or stays. */
async function signOut(forgetDevice: () => void): Promise<void> {
  const isSignOn = await keyValueStore.get(systemConst.IsLoginWithSSO).catch(() => null);
  try {
    if (isSignOn === 'true') await endSignOn({ withState: true });
  } catch (error) {
    console.log('ERROR LOGOUT: ', kindOf(error));
    tell({ text: 'dialog_error_occurred_try_again' });
    return;
  }
  try {
    await leaveSession(forgetDevice);
  } catch {
    tell({
      title: 'settings_exit_error',
      text: 'settings_exit_error_has_been_encountered',
      button: 'settings_exit_dialog_close',
    });
  }
}

export const askToSignOut = (forgetDevice: () => void): void =>
  ask({
    title: 'settings_exit',
    text: 'settings_exit_dialog',
    positive: { text: 'settings_sign_out', onPress: () => signOut(forgetDevice) },
    negative: { text: 'settings_exit_dialog_close' },
  });
