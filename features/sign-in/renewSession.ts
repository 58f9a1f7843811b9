import { ajax, tokenClaims } from '#/data/core';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import { activeRouteName, reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { firstStep, isRefused, languageOf, ownerOf } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { authorizeRequests } from './storeSession';
import { renewToken } from './renewToken';

let renewal: { refusedAuthorization: string; result: Promise<string | null> } | null = null;

/**
 * Renews a token that the server has refused, once for all waiting requests. Resolves with null if that isn't possible
 * now. If the session is over, it opens the splash screen and never resolves.
 */
export async function renewSession(refusedAuthorization: string): Promise<string | null> {
  if (renewal?.refusedAuthorization !== refusedAuthorization) {
    // The user has signed out since, or a start is renewing the token.
    if (refusedAuthorization !== ajax.authorization || activeRouteName() === 'Splash') return null;
    renewal = { refusedAuthorization, result: renew(refusedAuthorization) };
  }
  const renewed = await renewal.result;
  return renewed === ajax.authorization ? renewed : null;
}

async function renew(refusedAuthorization: string): Promise<string | null> {
  try {
    const isRenewed = await withLock('session', () => renewStoredToken(refusedAuthorization));
    if (isRenewed) return ajax.authorization;
  } catch (error) {
    if (!isRefused(error)) {
      // Offline, for example. The next request tries again.
      renewal = null;
      return null;
    }
  }
  if (ajax.authorization === refusedAuthorization) {
    ajax.setAuthorizationHeader(null);
    reset('Splash');
  }
  // The screen that waits for the response has been closed.
  return new Promise(() => undefined);
}

/** Rejects when the user signs out: the next start would otherwise wait for a token that nobody needs. */
function untilSignOut<T>(task: Promise<T>): Promise<T> {
  let stop: (() => void) | undefined;
  const signedOut = new Promise<never>((_resolve, fail) => {
    stop = ajax.signedOut.listen(() => fail(new Error('The user has signed out')));
  });
  return Promise.race([task, signedOut]).finally(stop);
}

async function renewStoredToken(refusedAuthorization: string): Promise<boolean> {
  const token = await secureStore.get(systemConst.AccessToken);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  const next = firstStep({ isLogin: 'true', isLoginWithSSO, token });
  // Another tab may have signed somebody else in.
  if (next.step === 'signIn' || ownerOf(next.token) !== systemConst.signedInAs) return false;
  const { newToken, isSignOn } = await untilSignOut(renewToken(next, systemConst.acrValues));
  await secureStore.set(systemConst.AccessToken, JSON.stringify(newToken));
  if (ajax.authorization !== refusedAuthorization) return true;
  authorizeRequests(newToken);
  // From now on, the server responds in this language.
  const language = !isSignOn && languageOf(tokenClaims());
  if (language) changeLanguage(language);
  return true;
}
