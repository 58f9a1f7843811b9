import { firstValueFrom } from 'rxjs';
import { loginAsGuest } from '#/data/auth';
import { myCommonApi } from '#/data/common';
import { ajax, resetScreenStores, tokenClaims } from '#/data/core';
import type { AccessTokenClaims } from '#/data/records';
import { decodeJwt } from '#/platform/decodeJwt';
import { deviceInfo } from '#/platform/deviceInfo';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { secureStore } from '#/platform/secureStore';
import { singleSignOn } from '#/platform/singleSignOn';
import { showConfirm, Dialog, showAlert } from '#/ui-kit/dialog';
import { reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { isManager, managerChoice } from '#/shell/manager/managerChoice';
import { prefetchHome } from '#/shell/navigation/RootStack';
import { closeSession, DeviceFull, endSession, restartSession } from '#/shell/session/endSession';
import { showTenantTheme } from '#/shell/session/showTenantTheme';
import { sso_config } from '#/shell/session/signOn';
import { switchBack } from '#/shell/session/switchApp';
import { systemConst } from '#/shell/systemConst';
import { signOutAtStart, showSignOnError, showNoAccess } from './access';
import { authorizeRequests, keepSignOn } from './keepSession';
import { renewSession } from './renewSession';
import { renewToken } from './renewToken';
import {
  appInfoOf,
  firstStep,
  isSessionOver,
  languageOf,
  ownerOf,
  impersonatedUserId,
  signedInRoute,
} from '#/shell/session/startRules';

export interface Start {
  /** Asks for another application or for another person's view. */
  acrValues: string | null;
  /** The only one whose session it may open. */
  person?: string;
  /** False once a later start has taken this one's place: then its answers change nothing. */
  isWanted: () => boolean;
}

// The first screen should stand there when the picture goes.
const drawnMs = 500;

const maxVerdictMs = 3000;

/** Finds out who is there and shows them their first screen. */
export async function openFirstScreen(start: Start): Promise<void> {
  ajax.renewAuthorization = renewSession;
  // Beside the session where it can be asked for in nobody's name; a former one could have run out.
  const early = ajax.authorization ? null : versionVerdict();
  try {
    const session = (await finishSignOn()) ?? (await withLock('session', () => restoreSession(start)));
    if (!start.isWanted()) return;
    const isSignedOut = session === 'none' || session === 'notSignedOn';
    if (isSignedOut) await prepareSignIn();
    if (session === 'noAccess') {
      hideLaunchScreen();
      showNoAccess({ title: 'dialog_error_title', button: 'dialog_close' });
      stay();
      return;
    }
    const params = await (early ?? versionVerdict());
    if (!start.isWanted()) return;
    if (isSignedOut) reset(tenant.signInRoute, params);
    else showSignedIn(start.acrValues, params);
    if (session === 'notSignedOn') showSignOnError();
    setTimeout(hideLaunchScreen, drawnMs);
  } catch (failure) {
    if (start.isWanted()) offerAnotherTry(start, failure);
  }
}

/**
 * In a browser the provider has taken the page's place, and whoever comes back from there is the one to let in: another
 * page may have signed somebody else in meanwhile. Null when nobody has been there.
 */
async function finishSignOn(): Promise<'restored' | 'notSignedOn' | null> {
  try {
    const result = await singleSignOn.takePendingResult(sso_config);
    if (!result) return null;
    if (!result.accessToken) return 'notSignedOn';
    await keepSignOn(result);
    return 'restored';
  } catch {
    return 'notSignedOn';
  }
}

/**
 * One page at a time: each grant uses up the stored refresh token, and a page that starts meanwhile must find the
 * new one.
 */
async function restoreSession({ acrValues, person, isWanted }: Start): Promise<'restored' | 'none' | 'noAccess'> {
  const isLogin = await keyValueStore.get(systemConst.IsUserLogin);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  // Nobody needs the token after a sign-out, so one that a phone cannot read any more must not stand in the way.
  const token = isLogin && (await secureStore.get(systemConst.AccessToken));
  const next = firstStep({ isLogin, isLoginWithSSO, token });
  if (!isWanted()) return 'none';
  if (next.step === 'signIn') {
    await endSession();
    return 'none';
  }
  if (person && ownerOf(next.token) !== person) {
    // The other pages go on with it.
    closeSession();
    return 'none';
  }
  restartSession();

  // After the token request is out: all others wait for it, and the home's scripts would delay it.
  setTimeout(prefetchHome, 0);
  const { fresh, isSignOn } = await renewToken(next, acrValues);
  const claims = decodeJwt<AccessTokenClaims>(fresh.access_token);
  // Whoever has signed on with their firm is taken as they are.
  const isOwnSignOn = isSignOn && !acrValues;
  if (!isOwnSignOn && claims?.app_id == null) return 'noAccess';
  // The old one is used up, and only this page has the new one.
  await secureStore.set(systemConst.AccessToken, JSON.stringify(fresh));
  if (!isWanted()) return 'none';
  if (!isOwnSignOn) {
    showTenantTheme(claims);
    const language = languageOf(claims);
    if (language) changeLanguage(language);
  }
  // Team mode ends when acting as somebody else begins or ends.
  if (impersonatedUserId(acrValues) !== impersonatedUserId(systemConst.acrValues)) {
    managerChoice.set({ isManagerMode: false });
  }
  if (acrValues !== systemConst.acrValues) {
    // Nobody has the roles of before where theirs can't be loaded.
    isManager.set(false);
    systemConst.isAdminAccount = false;
  }
  systemConst.acrValues = acrValues;
  // Pages that lie below have gone on asking meanwhile: in the name of whoever it was until now.
  resetScreenStores();
  authorizeRequests(fresh);
  return 'restored';
}

/** Nobody is signed in. The sign-in screens ask for codes with a token of the application itself. */
async function prepareSignIn(): Promise<void> {
  const answer = await firstValueFrom(loginAsGuest());
  if (!answer?.access_token) throw new Error('The answer holds no token');
  await secureStore.set(systemConst.ClientCredential, JSON.stringify(answer));
}

type Verdict = { versionCode: string | number | null } | undefined;

/** What the server says about this version, for the first screen. One that says nothing in time keeps nobody out. */
async function versionVerdict(): Promise<Verdict> {
  const ask = async (): Promise<Verdict> => {
    try {
      const verdict = await firstValueFrom(myCommonApi.getVersionInfo(await deviceInfo.appVersion()));
      return { versionCode: verdict?.ErrorCode ?? null };
    } catch {
      return undefined;
    }
  };
  const isLate = new Promise<undefined>((resolve) => setTimeout(resolve, maxVerdictMs));
  return Promise.race([ask(), isLate]);
}

function showSignedIn(acrValues: string | null, params: Verdict) {
  const appInfo = appInfoOf(tokenClaims());
  const route = signedInRoute(tenant, acrValues, appInfo);
  reset(route, route === 'Main' ? params : { ...params, ...(route === 'Tenant' && { appInfo }) });
}

/** Nothing else leads on from here, so nothing takes the place of what was just said. */
const stay = () => Dialog.current?.markAsQuestion();

/** A start must never end on an empty page. */
function offerAnotherTry(start: Start, failure: unknown): void {
  hideLaunchScreen();
  const tryAgain = () => void openFirstScreen(start);
  if (failure instanceof DeviceFull) {
    showAlert({ text: 'device_full', button: 'dialog_try_again_button', onPress: tryAgain });
    stay();
    return;
  }
  const leave = () => signOutAtStart({ title: 'dialog_error', button: 'dialog_close' });
  const isSwitch = !!start.acrValues && start.acrValues !== systemConst.acrValues;
  // A switch is refused in the same words, and then the session of before goes on.
  if (isSessionOver(failure) && !isSwitch) {
    showAlert({
      text: 'dialog_error_occurred_session',
      button: 'dialog_okay',
      buttonKind: 'positiveButton',
      onPress: leave,
    });
    stay();
    return;
  }
  showConfirm({
    title: 'dialog_error',
    text: 'dialog_error_occurred',
    icon: 'error',
    positive: { text: 'dialog_try_again_button', onPress: tryAgain },
    negative: isSwitch
      ? { text: 'dialog_cancel_upper', onPress: switchBack }
      : { text: 'settings_sign_out', onPress: leave },
  });
}
