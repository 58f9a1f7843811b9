import { myAuthAction } from '#/data/auth';
import { type SliceApi, type RequestResult, type ScreenHandle, type ScreenStore, uuidv4 } from '#/data/core';
import type { Result, TokenResponse } from '#/data/records';
import { secureStore } from '#/platform/secureStore';
import { systemConst } from '#/shell/systemConst';
import type { AlertOptions } from '#/ui-kit/dialog';
import type { TextKey } from '#/ui-kit/texts';
import { completeSignIn, failedSignInAlert, type SignInOptions } from './completeSignIn';
import { expiryAfter } from './components/codeExpiry';
import { tokenRequestBody } from './tokenRequestBody';

const loaderMs = 500;

/** Shows the alert after the loader has disappeared, unless the user has left the screen by then. */
function showAlertAfterLoader(screen: ScreenHandle, options: AlertOptions): void {
  setTimeout(() => screen.isFocused() && screen.showAlert(options), loaderMs);
}

/** Returns the token of the app itself, which requests codes before anybody is signed in. */
async function guestToken(): Promise<TokenResponse | null> {
  try {
    const token = JSON.parse((await secureStore.get(systemConst.ClientCredential)) ?? '') as TokenResponse | null;
    return token?.access_token ? token : null;
  } catch {
    // Without a token, the server refuses to send a code, and the screen says so.
    return null;
  }
}

export async function loadGuestToken(store: Pick<ScreenStore, 'set'>): Promise<void> {
  const token = await guestToken();
  if (token) store.set(myAuthAction.setAccessToken, token.access_token);
}

/** Handles the response to a request for a code: opens the next step, or shows why there is no code. */
export function showCodeScreen(
  { screen, set }: SliceApi,
  result: RequestResult<Result<string>>,
  validMinutes: number,
): void {
  if (!result.isSuccess || !result.data) {
    // The user has gone back and no longer expects a code.
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred' });
    return;
  }
  const { IsError, ErrorCode, Data } = result.data;
  const wasAlreadySent = IsError && ErrorCode === '';
  if (IsError && !wasAlreadySent) return showAlertAfterLoader(screen, { text: 'dialog_error_occurred' });
  set(myAuthAction.setActiveIndex, 2);
  set(myAuthAction.setOtpTime, expiryAfter(validMinutes));
  // The last code is still valid. The user may have gone back since, or its response was lost.
  if (wasAlreadySent) showAlertAfterLoader(screen, { text: 'confirmation_code_sent' });
  else if (Data) showAlertAfterLoader(screen, { title: 'dialog_info', text: { literal: Data }, icon: 'info' });
}

interface GuestState {
  currentInfo: { accessToken: string | null };
}

/** Sends a code to an e-mail address. */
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

interface FailureAlerts {
  button?: TextKey;
  /** Shown when the response is lost, because the server may have accepted the code. */
  unknown?: AlertOptions;
}

/**
 * Sends the code that the user has typed. The server also requires a password: a new one if the user has forgotten
 * theirs, or else a random one that is never used again. `isAwaited` is false if the user has gone back meanwhile.
 * Don't sign them in then, because they may be requesting a code for somebody else.
 */
export async function sendCode(
  { sendSilently, getState, screen }: SliceApi<CodeState>,
  grantType: string,
  code: string,
  fields: Record<string, string>,
  { button, unknown = { text: 'dialog_error_occurred', button } }: FailureAlerts = {},
) {
  const { otpTime } = getState().currentInfo;
  const password = fields.password ?? uuidv4();
  const grant = await tokenRequestBody(grantType, { ...fields, password, verification_token: code });
  const result = await sendSilently(myAuthAction.loginUser, grant);
  const isAwaited = getState().currentInfo.otpTime === otpTime;
  if (!result.isSuccess && isAwaited) {
    showAlertAfterLoader(screen, result.refusal ? failedSignInAlert(result.refusal, button) : unknown);
  }
  return { result, isAwaited };
}

/** Signs in with the code that the user has typed. */
export async function signInWithCode(
  api: SliceApi<CodeState>,
  grantType: string,
  code: string,
  fields: Record<string, string>,
  options: SignInOptions,
): Promise<void> {
  const { result, isAwaited } = await sendCode(api, grantType, code, fields, { button: options.closeButton });
  if (!result.isSuccess || !isAwaited) return;
  // Stop the countdown: its dialog would stay open above the next screen.
  if (result.data?.access_token) api.set(myAuthAction.setOtpTime, '');
  await completeSignIn(api.screen, result.data, options);
}
