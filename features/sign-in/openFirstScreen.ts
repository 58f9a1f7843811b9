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
  /** Switches to another app, or impersonates a user. */
  acrValues: string | null;
  /** If given, only a session of this user may be restored. */
  userId?: string;
  /** False once a later start has replaced this one, whose responses are then ignored. */
  isWanted: () => boolean;
}

// Gives the first screen time to render behind the launch screen.
const drawnMs = 500;

const maxVerdictMs = 3000;

/** Restores the session and opens the first screen. */
export async function openFirstScreen(start: Start): Promise<void> {
  ajax.renewAuthorization = renewSession;
  // Without a user, this can run in parallel. Otherwise it must wait for the new token, because the old one may have
  // expired.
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
 * After a single sign-on in a browser, the provider returns to the app with the result. It counts more than a stored
 * session, because another tab may have signed somebody else in. Returns null if there is no result.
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

/** Run this in one tab at a time: each renewal uses up the stored refresh token, and the next tab needs the new one. */
async function restoreSession({ acrValues, userId, isWanted }: Start): Promise<'restored' | 'none' | 'noAccess'> {
  const isLogin = await keyValueStore.get(systemConst.IsUserLogin);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  // After a sign-out, don't read the token: phones can fail to, and nobody needs it.
  const token = isLogin && (await secureStore.get(systemConst.AccessToken));
  const next = firstStep({ isLogin, isLoginWithSSO, token });
  if (!isWanted()) return 'none';
  if (next.step === 'signIn') {
    await endSession();
    return 'none';
  }
  if (userId && ownerOf(next.token) !== userId) {
    // Don't delete the stored session: other tabs continue with it.
    closeSession();
    return 'none';
  }
  restartSession();

  // Load the home screen only after the token request has been sent, which everything else waits for.
  setTimeout(prefetchHome, 0);
  const { fresh, isSignOn } = await renewToken(next, acrValues);
  const claims = decodeJwt<AccessTokenClaims>(fresh.access_token);
  // Accept single sign-on users without an app.
  const isOwnSignOn = isSignOn && !acrValues;
  if (!isOwnSignOn && claims?.app_id == null) return 'noAccess';
  // Store it even if this start has been replaced: the old token is used up.
  await secureStore.set(systemConst.AccessToken, JSON.stringify(fresh));
  if (!isWanted()) return 'none';
  if (!isOwnSignOn) {
    showTenantTheme(claims);
    const language = languageOf(claims);
    if (language) changeLanguage(language);
  }
  // Team mode ends when an impersonation begins or ends.
  if (impersonatedUserId(acrValues) !== impersonatedUserId(systemConst.acrValues)) {
    managerChoice.set({ isManagerMode: false });
  }
  if (acrValues !== systemConst.acrValues) {
    // The roles differ. If the new ones can't be loaded, the user must not keep the old ones.
    isManager.set(false);
    systemConst.isAdminAccount = false;
  }
  systemConst.acrValues = acrValues;
  // Screens below may have sent requests meanwhile, still as the previous user.
  resetScreenStores();
  authorizeRequests(fresh);
  return 'restored';
}

/** Gets a token for the app itself. With it, the sign-in screens request codes. */
async function prepareSignIn(): Promise<void> {
  const answer = await firstValueFrom(loginAsGuest());
  if (!answer?.access_token) throw new Error('The answer holds no token');
  await secureStore.set(systemConst.ClientCredential, JSON.stringify(answer));
}

type Verdict = { versionCode: string | number | null } | undefined;

/**
 * Resolves with the server's verdict on this version of the app. If the server doesn't respond in time, the version is
 * accepted.
 */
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

/** Keeps other alerts from replacing the dialog, which is the only way out of this screen. */
const stay = () => Dialog.current?.markAsQuestion();

/** A start must never end on an empty screen. */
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
  // The server refuses a switch with the same error. Then the previous session continues.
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
