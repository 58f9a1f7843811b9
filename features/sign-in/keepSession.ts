import { ajax } from '#/data/core';
import type { TokenResponse } from '#/data/records';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import type { SignOnResult } from '#/platform/singleSignOn';
import { forgetSession } from '#/shell/session/endSession';
import { ownerOf, type SessionToken } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { registerPhone } from './sendUserFields';

/** From here on everything is asked for in this person's name. */
export function authorizeRequests(token: SessionToken): void {
  ajax.setAuthorizationHeader(`${token.token_type} ${token.access_token}`);
  systemConst.signedInAs = ownerOf(token);
}

/** The flag comes last: a start that finds it must find the token too. */
export async function keepSession(token: TokenResponse, isSignOn = false): Promise<void> {
  await secureStore.set(systemConst.AccessToken, JSON.stringify(token));
  if (isSignOn) await keyValueStore.set(systemConst.IsLoginWithSSO, 'true');
  await keyValueStore.set(systemConst.IsUserLogin, 'true');
}

/**
 * For whoever has just signed in. Another page of this browser may have let somebody in meanwhile: their session ends
 * with that, and nothing of it stays.
 */
export const replaceSession = (keep: () => Promise<void>): Promise<void> =>
  withLock('session', async () => {
    await forgetSession();
    await keep();
  });

/** For whoever comes back from the provider that they have signed on with. */
export async function keepSignOn(result: SignOnResult): Promise<void> {
  const token = tokenOfSignOn(result);
  await replaceSession(() => keepSession(token, true));
  authorizeRequests(token);
  registerPhone();
}

/** A provider's answer as it is stored: readable like any token, with everything that ends its session later. */
export function tokenOfSignOn(result: SignOnResult): TokenResponse & SignOnResult {
  const { accessToken: access_token, tokenType: token_type, refreshToken: refresh_token } = result;
  return { access_token, token_type, refresh_token, ...result };
}
