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

/** What differs from one way of signing in to the next. */
export interface SignInPath {
  closeButton?: TextKey;
  /** Lets people in whose token names no application. */
  needsNoApplication?: boolean;
  /** Shows the firm's own look, where several firms share the sign-in. */
  hasTenantTheme?: boolean;
  /** False: the next start asks for a new sign-in. */
  isKept?: boolean;
  /** Who signed in, in the words they used. */
  identity?: { key: string; value: string | null };
  /** What somebody has agreed to, for the server. */
  fields?: UserFieldValue[];
  openNext: () => unknown;
}

/** From the server's token to the first screen. Without a token, with a strange one or without access nothing is stored. */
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
  // At once: the first page asks what somebody has agreed to.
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
    // The phone refuses to forget the last person. Half a sign-in would ask for everything in this person's name.
    ajax.setAuthorizationHeader(guest);
    screen.showAlert({ text: 'dialog_error_occurred', button: closeButton });
    return;
  }
  const language = languageOf(claims);
  if (language) changeLanguage(language);
  path.openNext();
}

/** Why somebody is not signed in, in the identity server's own words where it has any. */
export function descriptionOf(answer: unknown, button: TextKey = 'dialog_close_upper'): AlertOptions {
  const own = (answer as TokenResponse | null)?.error_description;
  return { text: own ? { own } : 'dialog_error_occurred', button };
}
