import { ajax, type ScreenHandle } from '#/data/core';
import type { AccessTokenClaims, TokenResponse, UserFieldValue } from '#/data/records';
import { decodeJwt } from '#/platform/decodeJwt';
import { secureStore } from '#/platform/secureStore';
import type { AlertOptions } from '#/ui-kit/dialog';
import { changeLanguage, type TextKey } from '#/ui-kit/texts';
import { showTenantTheme } from '#/shell/session/showTenantTheme';
import { languageOf } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { showNoAccess } from './access';
import { authorizeRequests, replaceSession, storeSession } from './storeSession';
import { sendUserFields, registerPhone } from './sendUserFields';

/** What differs between the ways to sign in. */
export interface SignInOptions {
  closeButton?: TextKey;
  /** Also accepts tokens that name no app. */
  allowsMissingApp?: boolean;
  /** Applies the theme of the user's tenant, for sign-in screens that several tenants share. */
  hasTenantTheme?: boolean;
  /** False if the next start must ask for the sign-in again. */
  staysSignedIn?: boolean;
  /** The user name, address or number that the user has signed in with, and the key to store it under. */
  identity?: { key: string; value: string | null };
  /** Consents that the user has given, for the server. */
  fields?: UserFieldValue[];
  openNext: () => unknown;
}

/**
 * Stores the session and opens the first screen. Without a valid token, or without access to an app, it shows an alert
 * and stores nothing.
 */
export async function completeSignIn(
  screen: ScreenHandle,
  response: TokenResponse | null,
  options: SignInOptions,
): Promise<void> {
  const { closeButton = 'dialog_close_upper' } = options;
  if (!response?.access_token) {
    screen.showAlert(failedSignInAlert(response, closeButton));
    return;
  }
  const claims = decodeJwt<AccessTokenClaims>(response.access_token);
  if (!claims) {
    screen.showAlert({ text: 'dialog_error_occurred', button: closeButton });
    return;
  }
  if (claims.app_id == null && !options.allowsMissingApp) {
    showNoAccess({ title: 'dialog_error', button: closeButton });
    return;
  }

  if (options.hasTenantTheme) showTenantTheme(claims);
  const guestAuthorization = ajax.authorization;
  authorizeRequests(response);
  // Send them at once, because the first screen checks the user's consents.
  void sendUserFields(options.fields ?? []);
  registerPhone();
  try {
    await replaceSession(async () => {
      if (options.staysSignedIn === false) {
        await secureStore.set(systemConst.AccessToken, JSON.stringify(response));
        return;
      }
      if (options.identity) await secureStore.set(options.identity.key, options.identity.value ?? '');
      await storeSession(response);
    });
  } catch {
    // The device could not delete the last session. Undo the sign-in, or this screen would send requests as the new
    // user.
    ajax.setAuthorizationHeader(guestAuthorization);
    screen.showAlert({ text: 'dialog_error_occurred', button: closeButton });
    return;
  }
  const language = languageOf(claims);
  if (language) changeLanguage(language);
  await options.openNext();
}

/** Explains a failed sign-in, with the identity server's own description if there is one. */
export function failedSignInAlert(response: unknown, button: TextKey = 'dialog_close_upper'): AlertOptions {
  const description = (response as TokenResponse | null)?.error_description;
  return { text: description ? { literal: description } : 'dialog_error_occurred', button };
}
