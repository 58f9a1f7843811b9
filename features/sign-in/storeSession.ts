import { ajax } from '#/data/core';
import type { TokenResponse } from '#/data/records';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import type { SignOnResult } from '#/platform/singleSignOn';
import { clearStoredSession } from '#/shell/session/clearSession';
import { ownerOf, type SessionToken } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { registerPhone } from './sendUserFields';

/** From now on, requests are sent as this user. */
export function authorizeRequests(token: SessionToken): void {
  ajax.setAuthorizationHeader(`${token.token_type || 'Bearer'} ${token.access_token}`);
  systemConst.signedInAs = ownerOf(token);
}

/** Set the flag last: a start that finds it must also find the token. */
export async function storeSession(token: TokenResponse, isSignOn = false): Promise<void> {
  await secureStore.set(systemConst.AccessToken, JSON.stringify(token));
  if (isSignOn) await keyValueStore.set(systemConst.IsLoginWithSSO, 'true');
  await keyValueStore.set(systemConst.IsUserLogin, 'true');
}

/**
 * Stores a new session. Another tab may have signed somebody in meanwhile, so this ends and deletes that session first.
 */
export const replaceSession = (store: () => Promise<void>): Promise<void> =>
  withLock('session', async () => {
    await clearStoredSession();
    await store();
  });

/** Stores the session of a user who returns from the single sign-on provider. */
export async function storeSignOn(result: SignOnResult): Promise<void> {
  const token = tokenOfSignOn(result);
  await replaceSession(() => storeSession(token, true));
  authorizeRequests(token);
  registerPhone();
}

/** Converts the provider's response to a token as it is stored, including what is needed to end the session later. */
export function tokenOfSignOn(result: SignOnResult): TokenResponse & SignOnResult {
  const { accessToken: access_token, tokenType: token_type, refreshToken: refresh_token } = result;
  return { access_token, token_type, refresh_token, ...result };
}
