import { ajax, resetScreenStores } from '#/data/core';
import { deviceInfo } from '#/platform/deviceInfo';
import { keyValueStore } from '#/platform/keyValueStore';
import { pushNotifications } from '#/platform/pushNotifications';
import { secureStore } from '#/platform/secureStore';
import { syncStore } from '#/platform/syncStore';
import { Dialog } from '#/ui-kit/dialog';
import { reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';
import { isManager, managerChoice } from '../manager/managerChoice';
import { resetSessionFlags, systemConst } from '../systemConst';

/**
 * Removes everything that belongs to the last user. The splash screen calls this whenever nobody is signed in, before
 * its first request. Rejects with `DeviceFull` if the device can't delete the data.
 */
export async function clearSession(): Promise<void> {
  clearSessionInMemory();
  // A session that expired, or ended offline, could not unregister this device from push notifications.
  deviceInfo.push?.forget();
  await clearStoredSession();
}

/** Clears what the app has in memory of the last user. Other tabs of the browser aren't affected. */
export function clearSessionInMemory(): void {
  ajax.setAuthorizationHeader(null);
  resetSessionFlags();
  isManager.set(false);
  managerChoice.set({ isManagerMode: false });
  resetScreens();
  themeConst.restart();
  changeLanguage(themeConst.LangCode);
}

/** The device can't delete the data of the last user, so nobody else may sign in. */
export class DeviceFull extends Error {}

/** Clears what the device has stored of the last user. */
export async function clearStoredSession(): Promise<void> {
  pushNotifications.removeDelivered();
  try {
    await keyValueStore.clear();
    syncStore.clear();
  } catch {
    throw new DeviceFull();
  }
  // Nobody reads the token without the flags cleared above, so a failure doesn't matter.
  await secureStore.remove(systemConst.AccessToken).catch(() => undefined);
}

/**
 * All tabs of a browser share the session: when it ends in one of them, this ends it here. Returns a function that
 * stops listening.
 */
export function watchOtherTabs(): () => void {
  return secureStore.onRemovedElsewhere(systemConst.AccessToken, () => {
    if (!ajax.authorization) return;
    const userId = systemConst.signedInAs;
    ajax.setAuthorizationHeader(null);
    // Discard responses that still arrive for the last user.
    resetScreens();
    reset('Splash', { userId });
  });
}

/** Clears only what screens have loaded or opened: the same user continues in another app or impersonates somebody. */
export function resetScreens(): void {
  resetScreenStores();
  Dialog.current?.endSession();
}
