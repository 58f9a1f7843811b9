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
 * For requests that the server refuses because a token has run out: renews it once, however many they are, and the page
 * goes on where it stands. Null when that cannot be done now. When the session is over, the start says so.
 */
export async function renewSession(refused: string): Promise<string | null> {
  if (renewal?.refused !== refused) {
    // Somebody has left since, or the start is at it.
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
      // No connection, for example: whoever asks next tries again.
      renewal = null;
      return null;
    }
  }
  if (ajax.authorization === refused) {
    ajax.setAuthorizationHeader(null);
    reset('Splash');
  }
  // The page that waits for the answer is gone.
  return new Promise(() => undefined);
}

/** Who leaves needs no new token any more, and the start that follows would wait for it. */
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
  // Another page of this browser may have signed somebody else in.
  if (next.step === 'signIn' || ownerOf(next.token) !== systemConst.signedInAs) return false;
  const { fresh, isSignOn } = await unlessTheyLeave(renewToken(next, systemConst.acrValues));
  await secureStore.set(systemConst.AccessToken, JSON.stringify(fresh));
  if (ajax.authorization !== refused) return true;
  authorizeRequests(fresh);
  // The server answers in it from now on.
  const language = !isSignOn && languageOf(tokenClaims());
  if (language) changeLanguage(language);
  return true;
}
