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
 * Nobody is signed in any more: whoever comes next on this device finds nothing of the last person. The splash
 * runs it whenever it finds nobody signed in, wherever the sign-out came from, and before it asks for anything.
 * Rejects with `DeviceFull` when the device refuses to forget.
 */
export async function endSession(): Promise<void> {
  closeSession();
  // A session that ended by itself, or without a connection, could not take this phone off the server's list.
  deviceInfo.push?.forget();
  await forgetSession();
}

/** Empties what this page holds of whoever was signed in. */
export function closeSession(): void {
  ajax.setAuthorizationHeader(null);
  resetSessionFlags();
  isManager.set(false);
  managerChoice.set({ isManagerMode: false });
  restartSession();
  themeConst.restart();
  changeLanguage(themeConst.LangCode);
}

/** Nobody else is let in above what still lies there of the last person. */
export class DeviceFull extends Error {}

/** Empties what the device keeps of whoever was signed in. */
export async function forgetSession(): Promise<void> {
  pushNotifications.removeDelivered();
  try {
    await keyValueStore.clear();
    syncStore.clear();
  } catch {
    throw new DeviceFull();
  }
  // Without the flags above nobody reads it, so a phone that cannot remove it now need not keep anybody waiting.
  await secureStore.remove(systemConst.AccessToken).catch(() => undefined);
}

/** Pages of one browser share the session: what ends on one of them is over on all. Returns the function that stops it. */
export function watchOtherTabs(): () => void {
  return secureStore.onRemovedElsewhere(systemConst.AccessToken, () => {
    if (!ajax.authorization) return;
    const person = systemConst.signedInAs;
    ajax.setAuthorizationHeader(null);
    // What still comes in for the last person must not be kept for the next one.
    restartSession();
    reset('Splash', { person });
  });
}

/** The same person goes on in another application or as somebody else: only what screens have loaded or opened goes. */
export function restartSession(): void {
  resetScreenStores();
  Dialog.current?.endSession();
}
