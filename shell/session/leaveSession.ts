import { firstValueFrom, timeout } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { ajax } from '#/data/core';
import { myOrganizationApi } from '#/data/organization';
import { deviceInfo } from '#/platform/deviceInfo';
import { keyValueStore } from '#/platform/keyValueStore';
import { Dialog } from '#/ui-kit/dialog';
import { activeRouteName, navigationRef, reset } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';
import { clearStoredSession } from './clearSession';
import { isOtherPhone } from './pushRegistration';
import { isImpersonating } from './isImpersonating';

type Send = () => Promise<unknown>;

/** The longest that a sign-out waits for the server. */
const maxSignOutMs = 3000;
const fieldsTimeoutMs = 1000;

const { Token, ThirdPartyToken } = systemConst.UserFields;
const pushTokenFields = [Token, ThirdPartyToken];

/** The server knows one phone per user, so unregistering this one would unregister the other. */
async function hasOtherPhone(): Promise<boolean> {
  if (!deviceInfo.push) return false;
  const user = await firstValueFrom(myOrganizationApi.getCurrentUserFields().pipe(timeout(fieldsTimeoutMs)));
  return isOtherPhone(user?.FieldValues ?? []);
}

/** The next user of this device must not get the notifications of the last one. */
async function unregisterDevice(): Promise<void> {
  if (!deviceInfo.push) return;
  await firstValueFrom(myCommonApi.saveUserFields(pushTokenFields.map((Code) => ({ Code, Value: '' }))));
}

/**
 * Sends the last requests of the user who signs out, renewing an expired token if necessary. It stops once `canSend`
 * returns false: later requests would be sent in the name of the next user.
 */
async function signOutOnServer(endServerSession: Send | undefined, canSend: () => boolean): Promise<void> {
  if (!ajax.authorization) return;
  if (isImpersonating()) {
    // As the impersonated user, these requests would stop that user's notifications. Without `acrValues`, the renewed
    // token is the administrator's own.
    systemConst.acrValues = null;
    if (!(await ajax.renewAuthorization(ajax.authorization))) return;
  }
  const keepsRegistration = await hasOtherPhone().catch(() => false);
  if (!keepsRegistration && canSend()) await unregisterDevice().catch(() => undefined);
  // Sign out last: the server accepts no request after it.
  if (canSend()) await endServerSession?.().catch(() => undefined);
}

let signingOut: Promise<void> | null = null;
/** Returns the requests of the last sign-out if they are still running. */
export const pendingSignOut = (): Promise<void> | null => signingOut;

/** Resolves when the server has ended the session itself and the splash screen has opened. */
const splashOpens = () =>
  new Promise<void>((resolve) => {
    const stop = navigationRef.addListener('state', () => {
      if (activeRouteName() !== 'Splash') return;
      stop();
      resolve();
    });
  });

// Log only the kind of the error: its message can contain a token.
const errorName = (error: unknown) => (error instanceof Error ? error.name : typeof error);

/**
 * Signs the user out on this device. The splash screen then clears the rest. Rejects if the device can't delete the
 * data, but ignores failures of `endServerSession` and of `endProviderSession`, which is for single sign-ons.
 */
export async function leaveSession(endServerSession?: Send, endProviderSession?: () => Promise<void>): Promise<void> {
  // From now on, a restart finds nobody signed in.
  await keyValueStore.remove(systemConst.IsUserLogin);
  const timeLimit = new Promise((resolve) => setTimeout(resolve, maxSignOutMs));
  let canSend = true;
  signingOut = signOutOnServer(endServerSession, () => canSend).finally(() => (signingOut = null));
  await Promise.race([signingOut, splashOpens(), timeLimit]);
  canSend = false;
  await clearStoredSession();
  ajax.setAuthorizationHeader(null);
  await endProviderSession?.().catch((error: unknown) => console.log('ERROR LOGOUT: ', errorName(error)));
  Dialog.current?.endSession();
  reset('Splash');
}
