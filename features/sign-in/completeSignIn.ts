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
import { authorizeRequests, keepSession, replaceSession } from './keepSession';
import { sendUserFields, registerPhone } from './sendUserFields';

/** How one way to sign in differs from the others. */
export interface SignInPath {
  closeButton?: TextKey;
  /** Also accepts tokens that name no app. */
  needsNoApplication?: boolean;
  /** Applies the theme of the user's tenant, for sign-in screens that several tenants share. */
  hasTenantTheme?: boolean;
  /** False if the next start must ask for the sign-in again. */
  isKept?: boolean;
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
  answer: TokenResponse | null,
  path: SignInPath,
): Promise<void> {
  const { closeButton = 'dialog_close_upper' } = path;
  if (!answer?.access_token) {
    screen.showAlert(descriptionOf(answer, closeButton));
    return;
  }
  const claims = decodeJwt<AccessTokenClaims>(answer.access_token);
  if (!claims) {
    screen.showAlert({ text: 'dialog_error_occurred', button: closeButton });
    return;
  }
  if (claims.app_id == null && !path.needsNoApplication) {
    showNoAccess({ title: 'dialog_error', button: closeButton });
    return;
  }

  if (path.hasTenantTheme) showTenantTheme(claims);
  const guest = ajax.authorization;
  authorizeRequests(answer);
  // Send them at once, because the first screen checks the user's consents.
  void sendUserFields(path.fields ?? []);
  registerPhone();
  try {
    await replaceSession(async () => {
      if (path.isKept === false) {
        await secureStore.set(systemConst.AccessToken, JSON.stringify(answer));
        return;
      }
      if (path.identity) await secureStore.set(path.identity.key, path.identity.value ?? '');
      await keepSession(answer);
    });
  } catch {
    // The device could not delete the last session. Undo the sign-in, or this screen would send requests as the new
    // user.
    ajax.setAuthorizationHeader(guest);
    screen.showAlert({ text: 'dialog_error_occurred', button: closeButton });
    return;
  }
  const language = languageOf(claims);
  if (language) changeLanguage(language);
  path.openNext();
}

/** Explains a failed sign-in, with the identity server's own description if there is one. */
export function descriptionOf(answer: unknown, button: TextKey = 'dialog_close_upper'): AlertOptions {
  const own = (answer as TokenResponse | null)?.error_description;
  return { text: own ? { own } : 'dialog_error_occurred', button };
}
