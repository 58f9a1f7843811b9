import { myAuthAction } from '#/data/auth';
import { type SliceApi, type RequestResult, type ScreenHandle, type ScreenStore, uuidv4 } from '#/data/core';
import type { Result, TokenResponse } from '#/data/records';
import { secureStore } from '#/platform/secureStore';
import { systemConst } from '#/shell/systemConst';
import type { AlertOptions } from '#/ui-kit/dialog';
import type { TextKey } from '#/ui-kit/texts';
import { completeSignIn, descriptionOf, type SignInPath } from './completeSignIn';
import { expiryAfter } from './components/codeExpiry';
import { grantOf } from './tokenGrant';

const loaderMs = 500;

/** Says it once the loader is gone, and not at all when the screen has been left by then. */
function tellLater(screen: ScreenHandle, notice: AlertOptions): void {
  setTimeout(() => screen.isFocused() && screen.showAlert(notice), loaderMs);
}

/** The application's own token, with which codes are asked for. */
async function guestToken(): Promise<TokenResponse | null> {
  try {
    const token = JSON.parse((await secureStore.get(systemConst.ClientCredential)) ?? '') as TokenResponse | null;
    return token?.access_token ? token : null;
  } catch {
    // Without it the server refuses the code, and the screen says so.
    return null;
  }
}

export async function loadGuestToken(store: Pick<ScreenStore, 'set'>): Promise<void> {
  const token = await guestToken();
  if (token) store.set(myAuthAction.setAccessToken, token.access_token);
}

/** The server's answer to a wish for a code: on to the code page, or why not. */
export function showCodeScreen(
  { screen, set }: SliceApi,
  result: RequestResult<Result<string>>,
  validMinutes: number,
): void {
  if (!result.isSuccess || !result.data) {
    // Whoever has gone back waits for no code.
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred' });
    return;
  }
  const { IsError, ErrorCode, Data } = result.data;
  const isUnderway = IsError && ErrorCode === '';
  if (IsError && !isUnderway) return tellLater(screen, { text: 'dialog_error_occurred' });
  set(myAuthAction.setActiveIndex, 2);
  set(myAuthAction.setOtpTime, expiryAfter(validMinutes));
  // Whoever has gone back since, or has lost the first answer, still types that code.
  if (isUnderway) tellLater(screen, { text: 'confirmation_code_sent' });
  else if (Data) tellLater(screen, { title: 'dialog_info', text: { own: Data }, icon: 'info' });
}

interface GuestState {
  currentInfo: { accessToken: string | null };
}

/** Sends a code to the address that somebody has given. */
export async function requestCodeByMail(
  api: SliceApi<GuestState>,
  EmailAddress: string,
  validMinutes: number,
): Promise<void> {
  const { sendSilently, getState, set } = api;
  set(myAuthAction.setUsername, EmailAddress);
  const AccessToken = getState().currentInfo.accessToken;
  showCodeScreen(api, await sendSilently(myAuthAction.sendEmail, { AccessToken, EmailAddress }), validMinutes);
}

interface CodeState {
  currentInfo: { otpTime: string };
}

interface Failures {
  button?: TextKey;
  /** What is said where the server may have done it all the same. */
  unknown?: AlertOptions;
}

/**
 * Sends the code that somebody has typed. The server wants a password as well: a new one for somebody who has forgotten
 * theirs, else one that nobody ever uses again. Of a wrong code the server says what is wrong, and what has been typed
 * stays. Nobody awaits the end who has gone back meanwhile: they may be asking in somebody else's name.
 */
export async function sendCode(
  { sendSilently, getState, screen }: SliceApi<CodeState>,
  grantType: string,
  code: string,
  fields: Record<string, string>,
  { button, unknown = { text: 'dialog_error_occurred', button } }: Failures = {},
) {
  const { otpTime } = getState().currentInfo;
  const password = fields.password ?? uuidv4();
  const grant = await grantOf(grantType, { ...fields, password, verification_token: code });
  const result = await sendSilently(myAuthAction.loginUser, grant);
  const isAwaited = getState().currentInfo.otpTime === otpTime;
  if (!result.isSuccess && isAwaited) {
    tellLater(screen, result.refusal ? descriptionOf(result.refusal, button) : unknown);
  }
  return { end: result, isAwaited };
}

/** Signs in with the code that somebody has typed. */
export async function signInWithCode(
  api: SliceApi<CodeState>,
  grantType: string,
  code: string,
  fields: Record<string, string>,
  path: SignInPath,
): Promise<void> {
  const { end: result, isAwaited } = await sendCode(api, grantType, code, fields, { button: path.closeButton });
  if (result.isSuccess && isAwaited) await completeSignIn(api.screen, result.data, path);
}
