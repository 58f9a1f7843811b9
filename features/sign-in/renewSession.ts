import { firstValueFrom, from, timeout, timer } from 'rxjs';
import { ajax, tokenClaims } from '#/data/core';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import { activeRouteName, reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { firstStep, isRefused, isResponseLost, languageOf, ownerOf, type Renewal } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { authorizeRequests } from './storeSession';
import { renewToken } from './renewToken';

let renewal: { refusedAuthorization: string; result: Promise<string | null> } | null = null;

/** False if the user has signed out since, or if a start is renewing the token. */
const isNeeded = (refusedAuthorization: string) =>
  refusedAuthorization === ajax.authorization && activeRouteName() !== 'Splash';

/**
 * Renews a token that the server has refused, once for all waiting requests. Resolves with null if that isn't possible
 * now. If the session is over, it opens the splash screen and never resolves.
 */
export async function renewSession(refusedAuthorization: string): Promise<string | null> {
  if (renewal?.refusedAuthorization !== refusedAuthorization) {
    if (!isNeeded(refusedAuthorization)) return null;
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
      // The next request tries again.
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

const retryAfterMs = [1000, 4000];
/** The last attempt may take longer, so that slow servers can respond. */
const attemptMs = 20_000;

/**
 * Repeats the request if its response is lost: the server may have replaced the refresh token, and accepts the old one
 * only for a short time.
 */
async function renewPersistently(next: Renewal, refusedAuthorization: string): ReturnType<typeof renewToken> {
  for (const pauseMs of retryAfterMs) {
    try {
      return await firstValueFrom(from(renewToken(next, systemConst.acrValues)).pipe(timeout(attemptMs)));
    } catch (error) {
      if (!isResponseLost(error)) throw error;
      await firstValueFrom(timer(pauseMs));
      if (!isNeeded(refusedAuthorization)) throw error;
    }
  }
  return renewToken(next, systemConst.acrValues);
}

async function renewStoredToken(refusedAuthorization: string): Promise<boolean> {
  const token = await secureStore.get(systemConst.AccessToken);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  const next = firstStep({ isLogin: 'true', isLoginWithSSO, token });
  // Another tab may have signed somebody else in.
  if (next.step === 'signIn' || ownerOf(next.token) !== systemConst.signedInAs) return false;
  const { newToken, isSignOn } = await untilSignOut(renewPersistently(next, refusedAuthorization));
  await secureStore.set(systemConst.AccessToken, JSON.stringify(newToken));
  if (ajax.authorization !== refusedAuthorization) return true;
  authorizeRequests(newToken);
  // From now on, the server responds in this language.
  const language = !isSignOn && languageOf(tokenClaims());
  if (language) changeLanguage(language);
  return true;
}
