import { firstValueFrom, timeout } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { ajax } from '#/data/core';
import { myOrganizationApi } from '#/data/organization';
import { deviceInfo } from '#/platform/deviceInfo';
import { keyValueStore } from '#/platform/keyValueStore';
import { Dialog } from '#/ui-kit/dialog';
import { activeRouteName, navigationRef, reset } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';
import { forgetSession } from './endSession';
import { isOtherPhone } from './ownPhone';
import { isImpersonating } from './startRules';

type Send = () => Promise<unknown>;

/** So long somebody waits for the server at most, before they are signed out all the same. */
const maxSignOutMs = 3000;
const questionMs = 1000;

const { Token, ThirdPartyToken } = systemConst.UserFields;

async function hasOtherPhone(): Promise<boolean> {
  if (!deviceInfo.push) return false;
  const user = await firstValueFrom(myOrganizationApi.getCurrentUserFields().pipe(timeout(questionMs)));
  return isOtherPhone(user?.FieldValues ?? []);
}

/** Whoever uses this device next must not get the messages of who leaves. */
async function forgetDevice(): Promise<void> {
  if (!deviceInfo.push) return;
  await firstValueFrom(myCommonApi.saveUserFields([Token, ThirdPartyToken].map((Code) => ({ Code, Value: '' }))));
}

/**
 * The last requests in somebody's name. Their token may have run out, and is renewed for that. Once they have left, the
 * next one would go out in the name of whoever has come since.
 */
async function signOutOnServer(tellServer: Send | undefined, isHere: () => boolean): Promise<void> {
  if (!ajax.authorization) return;
  if (isImpersonating()) {
    // In the other person's name, these would keep messages from them.
    systemConst.acrValues = null;
    if (!(await ajax.renewAuthorization(ajax.authorization))) return;
  }
  const forget = (await hasOtherPhone().catch(() => false)) ? undefined : forgetDevice;
  // After the second one the server takes no other.
  for (const say of [forget, tellServer]) if (isHere()) await say?.().catch(() => undefined);
}

let signingOut: Promise<void> | null = null;
/** What is still on its way to the server from whoever left last. */
export const pendingSignOut = (): Promise<void> | null => signingOut;

/** The server has ended the session itself, and the start is at it. */
const startTakesOver = () =>
  new Promise<void>((resolve) => {
    const stop = navigationRef.addListener('state', () => {
      if (activeRouteName() !== 'Splash') return;
      stop();
      resolve();
    });
  });

// An error can quote what it was about, such as a token.
const kindOf = (error: unknown) => (error instanceof Error ? error.name : typeof error);

/**
 * Somebody leaves: forgets them on this device. The start then finds nobody and clears up the rest. `leaveProvider` is
 * for whoever came through one, and cannot keep them here. Rejects when the device refuses to forget.
 */
export async function leaveSession(tellServer?: Send, leaveProvider?: () => Promise<void>): Promise<void> {
  // From here on a start finds nobody.
  await keyValueStore.remove(systemConst.IsUserLogin);
  const isLate = new Promise((resolve) => setTimeout(resolve, maxSignOutMs));
  let isHere = true;
  signingOut = signOutOnServer(tellServer, () => isHere).finally(() => (signingOut = null));
  await Promise.race([signingOut, startTakesOver(), isLate]);
  isHere = false;
  await forgetSession();
  ajax.setAuthorizationHeader(null);
  await leaveProvider?.().catch((error: unknown) => console.log('ERROR LOGOUT: ', kindOf(error)));
  Dialog.current?.endSession();
  reset('Splash');
}
