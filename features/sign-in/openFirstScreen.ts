import { firstValueFrom } from 'rxjs';
import { loginAsGuest } from '#/data/auth';
import { myCommonApi } from '#/data/common';
import { ajax, focusedScreen, hasUnseenResult, resetScreenStores, tokenClaims } from '#/data/core';
import type { AccessTokenClaims } from '#/data/records';
import { onReturn } from '#/platform/appState';
import { decodeJwt } from '#/platform/decodeJwt';
import { deviceInfo } from '#/platform/deviceInfo';
import { withLock } from '#/platform/withLock';
import { keyValueStore } from '#/platform/keyValueStore';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { secureStore } from '#/platform/secureStore';
import { singleSignOn } from '#/platform/singleSignOn';
import { closeDialog, Dialog, showAlert, showConfirm } from '#/ui-kit/dialog';
import { reset } from '#/ui-kit/navigation';
import { changeLanguage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { openLaunchLink } from '#/shell/links/deepLinks';
import { isManager, managerChoice } from '#/shell/manager/managerChoice';
import { prefetchHome } from '#/shell/navigation/RootStack';
import { openLaunchNotification } from '#/shell/notifications/launchNotification';
import { clearSessionInMemory, DeviceFull, clearSession, resetScreens } from '#/shell/session/clearSession';
import { showTenantTheme } from '#/shell/session/showTenantTheme';
import { sso_config } from '#/shell/session/signOn';
import { switchBack } from '#/shell/session/switchApp';
import { systemConst } from '#/shell/systemConst';
import { signOutAtStart, showSignOnError, showNoAccess } from './access';
import { authorizeRequests, storeSignOn } from './storeSession';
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
  isCurrent: () => boolean;
}

// Gives the first screen time to render behind the launch screen.
const firstRenderMs = 500;

const versionTimeoutMs = 3000;

/** Restores the session and opens the first screen. */
export async function openFirstScreen(start: Start): Promise<void> {
  ajax.renewAuthorization = renewSession;
  // Without a user, this can run in parallel. Otherwise it must wait for the new token, because the old one may have
  // expired.
  const earlyVersionCheck = ajax.authorization ? null : checkVersion();
  try {
    const session = (await finishSignOn()) ?? (await withLock('session', () => restoreSession(start)));
    if (!start.isCurrent()) return;
    const isSignedOut = session === 'none' || session === 'notSignedOn';
    if (isSignedOut) await prepareSignIn();
    if (session === 'noAccess') {
      hideLaunchScreen();
      showNoAccess({ title: 'dialog_error_title', button: 'dialog_close' });
      keepDialogOpen();
      return;
    }
    const params = await (earlyVersionCheck ?? checkVersion());
    if (!start.isCurrent()) return;
    if (isSignedOut) reset(tenant.signInRoute, params);
    else showSignedIn(start.acrValues, params);
    if (session === 'notSignedOn') showSignOnError();
    void warnAboutUnseenResult();
    setTimeout(hideLaunchScreen, firstRenderMs);
  } catch (error) {
    if (start.isCurrent()) showStartError(start, error);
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
    await storeSignOn(result);
    return 'restored';
  } catch {
    return 'notSignedOn';
  }
}

/** Run this in one tab at a time: each renewal uses up the stored refresh token, and the next tab needs the new one. */
async function restoreSession({ acrValues, userId, isCurrent }: Start): Promise<'restored' | 'none' | 'noAccess'> {
  const isLogin = await keyValueStore.get(systemConst.IsUserLogin);
  const isLoginWithSSO = await keyValueStore.get(systemConst.IsLoginWithSSO);
  // After a sign-out, don't read the token: phones can fail to, and nobody needs it.
  const token = isLogin && (await secureStore.get(systemConst.AccessToken));
  const next = firstStep({ isLogin, isLoginWithSSO, token });
  if (!isCurrent()) return 'none';
  // A link or notification that has started the app is for this user, even if the session turns out to be over.
  if (next.step !== 'signIn') systemConst.signedInAs = ownerOf(next.token);
  openLaunchLink();
  void openLaunchNotification();
  if (next.step === 'signIn') {
    await clearSession();
    return 'none';
  }
  if (userId && ownerOf(next.token) !== userId) {
    // Don't delete the stored session: other tabs continue with it.
    clearSessionInMemory();
    return 'none';
  }
  resetScreens();

  // Load the home screen only after the token request has been sent, which everything else waits for.
  setTimeout(prefetchHome, 0);
  const { newToken, isSignOn } = await renewToken(next, acrValues);
  const claims = decodeJwt<AccessTokenClaims>(newToken.access_token);
  // Accept single sign-on users without an app.
  const isPlainSignOn = isSignOn && !acrValues;
  if (!isPlainSignOn && claims?.app_id == null) return 'noAccess';
  // Store it even if this start has been replaced: the old token is used up.
  await secureStore.set(systemConst.AccessToken, JSON.stringify(newToken));
  if (!isCurrent()) return 'none';
  if (!isPlainSignOn) {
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
  authorizeRequests(newToken);
  return 'restored';
}

/** Gets a token for the app itself. With it, the sign-in screens request codes. */
async function prepareSignIn(): Promise<void> {
  const response = await firstValueFrom(loginAsGuest());
  if (!response?.access_token) throw new Error('The response contains no token');
  await secureStore.set(systemConst.ClientCredential, JSON.stringify(response));
}

type VersionCheck = { versionCode: string | number | null } | undefined;

/**
 * Resolves with the server's verdict on this version of the app. If the server doesn't respond in time, the version is
 * accepted.
 */
async function checkVersion(): Promise<VersionCheck> {
  const request = async (): Promise<VersionCheck> => {
    try {
      const response = await firstValueFrom(myCommonApi.getVersionInfo(await deviceInfo.appVersion()));
      return { versionCode: response?.ErrorCode ?? null };
    } catch {
      return undefined;
    }
  };
  const timeLimit = new Promise<undefined>((resolve) => setTimeout(resolve, versionTimeoutMs));
  return Promise.race([request(), timeLimit]);
}

function showSignedIn(acrValues: string | null, params: VersionCheck) {
  const appInfo = appInfoOf(tokenClaims());
  const route = signedInRoute(tenant, acrValues, appInfo);
  reset(route, route === 'Main' ? params : { ...params, ...(route === 'Tenant' && { appInfo }) });
}

/** Tells users that the server may have received what they sent before the app was closed or the session ended. */
async function warnAboutUnseenResult(): Promise<void> {
  // The alert belongs to a screen that is no longer open, so it waits for other dialogs.
  const screen = focusedScreen();
  screen.close();
  if (await hasUnseenResult()) screen.showAlert({ text: 'result_not_seen', icon: 'warning' });
}

/** Keeps other alerts from replacing the dialog, which is the only way out of this screen. */
const keepDialogOpen = () => Dialog.current?.keepUntilClosed();

/** A start must never end on an empty screen. */
function showStartError(start: Start, error: unknown): void {
  hideLaunchScreen();
  const retry = () => void openFirstScreen(start);
  if (error instanceof DeviceFull) {
    showAlert({ text: 'device_full', button: 'dialog_try_again_button', onPress: retry });
    keepDialogOpen();
    return;
  }
  const signOut = () => signOutAtStart({ title: 'dialog_error', button: 'dialog_close' });
  const isSwitch = !!start.acrValues && start.acrValues !== systemConst.acrValues;
  // The server refuses a switch with the same error. Then the previous session continues.
  if (isSessionOver(error) && !isSwitch) {
    showAlert({
      text: 'dialog_error_occurred_session',
      button: 'dialog_okay',
      buttonKind: 'positiveButton',
      onPress: signOut,
    });
    keepDialogOpen();
    return;
  }
  // The start goes on as soon as the connection is back, also if the user doesn't press a button.
  const stopWaiting = onReturn(() => {
    stopWaiting();
    if (!start.isCurrent()) return;
    closeDialog();
    retry();
  });
  const answer = (run: () => void) => () => {
    stopWaiting();
    run();
  };
  showConfirm({
    title: 'dialog_error',
    text: 'dialog_error_occurred',
    icon: 'error',
    positive: { text: 'dialog_try_again_button', onPress: answer(retry) },
    negative: isSwitch
      ? { text: 'dialog_cancel_upper', onPress: answer(switchBack) }
      : { text: 'settings_sign_out', onPress: answer(signOut) },
  });
}
