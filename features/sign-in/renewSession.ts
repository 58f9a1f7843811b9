import { ajax, tokenClaims } from '#/data/core';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import { activeRouteName, reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { firstStep, isRefused, languageOf, ownerOf } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { authorizeRequests } from './keepSession';
import { renewToken } from './renewToken';

let renewal: { refused: string; answer: Promise<string | null> } | null = null;

/**
 * Renews a token that the server has refused, once for all waiting requests. Resolves with null if that isn't possible
 * now. If the session is over, it opens the splash screen and never resolves.
 */
export async function renewSession(refused: string): Promise<string | null> {
  if (renewal?.refused !== refused) {
    // The user has signed out since, or a start is renewing the token.
    if (refused !== ajax.authorization || activeRouteName() === 'Splash') return null;
    renewal = { refused, answer: renew(refused) };
  }
  const renewed = await renewal.answer;
  return renewed === ajax.authorization ? renewed : null;
}

async function renew(refused: string): Promise<string | null> {
  try {
    const isRenewed = await withLock('session', () => tradeToken(refused));
    if (isRenewed) return ajax.authorization;
  } catch (failure) {
    if (!isRefused(failure)) {
      // Offline, for example. The next request tries again.
      renewal = null;
      return null;
    }
  }
  if (ajax.authorization === refused) {
    ajax.setAuthorizationHeader(null);
    reset('Splash');
  }
  // The screen that waits for the response has been closed.
  return new Promise(() => undefined);
}

/** Rejects when the user signs out: the next start would otherwise wait for a token that nobody needs. */
function unlessTheyLeave<T>(task: Promise<T>): Promise<T> {
  let stop: (() => void) | undefined;
  const left = new Promise<never>((_resolve, fail) => {
    stop = ajax.signedOut.listen(() => fail(new Error('Nobody is signed in any more')));
  });
  return Promise.race([task, left]).finally(stop);
}

async function tradeToken(refused: string): Promise<boolean> {
  const token = await secureStore.get(systemConst.AccessToken);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  const next = firstStep({ isLogin: 'true', isLoginWithSSO, token });
  // Another tab may have signed somebody else in.
  if (next.step === 'signIn' || ownerOf(next.token) !== systemConst.signedInAs) return false;
  const { fresh, isSignOn } = await unlessTheyLeave(renewToken(next, systemConst.acrValues));
  await secureStore.set(systemConst.AccessToken, JSON.stringify(fresh));
  if (ajax.authorization !== refused) return true;
  authorizeRequests(fresh);
  // From now on, the server responds in this language.
  const language = !isSignOn && languageOf(tokenClaims());
  if (language) changeLanguage(language);
  return true;
}
