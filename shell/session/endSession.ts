import { ajax, resetScreenStores } from '#/data/core';
import { keyValueStore } from '#/platform/keyValueStore';
import { syncStore } from '#/platform/syncStore';
import { reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';
import { resetSessionFlags } from '../systemConst';

/**
 * Nobody is signed in any more: whoever comes next on this device finds nothing of the last person. The splash
 * runs it whenever it finds nobody signed in, wherever the sign-out came from, and before it asks for anything.
 * Rejects when the device refuses to clear its store. The secure store stays; only a signed-in start reads it.
 */
export async function endSession(): Promise<void> {
  ajax.setAuthorizationHeader(null);
  resetSessionFlags();
  resetScreenStores();
  themeConst.restart();
  changeLanguage(themeConst.LangCode);
  syncStore.clear();
  await keyValueStore.clear();
}

/** Somebody leaves: forgets them on this device. The start then finds nobody and clears up the rest. */
export async function leaveSession(tellServer?: () => void): Promise<void> {
  await keyValueStore.clear();
  syncStore.clear();
  // While the token is still there.
  tellServer?.();
  reset('Splash');
}

/** The same person goes on in another application or as somebody else: only what screens have loaded goes. */
export function restartSession(): void {
  resetScreenStores();
}
