import { type Observable, EMPTY, ignoreElements, merge, of, tap, timer } from 'rxjs';
import { myAuthAction } from '#/data/auth';
import type { ActionRecord, ComplexAction, Epic, Run, ScreenStore } from '#/data/core';
import { onFailure, onRefused, onSet, onSuccess, onUnknown, uuidv4 } from '#/data/core';
import type { Result, TokenResponse } from '#/data/records';
import { secureStore } from '#/platform/secureStore';
import { type Notice, tell } from '#/ui-kit/dialog';
import type { TextKey } from '#/ui-kit/texts';
import { tellDescription } from './completeSignIn';
import { expiryAfter } from './pieces/codeExpiry';
import { systemConst } from '#/shell/systemConst';
import { askForToken } from './tokenGrant';

const loaderMs = 500;

/** Says it once the loader is gone, and not at all when the screen has been left by then. */
function later(say: () => void): Observable<ActionRecord> {
  return timer(loaderMs).pipe(tap(say), ignoreElements());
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

interface CodeState {
  currentInfo: { otpTime: string };
}

interface GuestState {
  currentInfo: { accessToken: string | null };
}

export async function loadGuestToken(store: Pick<ScreenStore, 'set'>): Promise<void> {
  const token = await guestToken();
  if (token) store.set(myAuthAction.setAccessToken, token.access_token);
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- both code requests, whatever they carry
type CodeRequest = ComplexAction<any, Result<string>>;

/** The server's answer to a wish for a code: on to the code page, or why not. */
export const showCodePage = (request: CodeRequest, validMinutes: number): Epic[] => [
  onFailure(request, () => tell({ text: 'dialog_error_occurred' })),
  onSuccess(request, (answer) => {
    if (!answer) return null;
    const { IsError, ErrorCode, Data } = answer;
    const isUnderway = IsError && ErrorCode === '';
    if (IsError && !isUnderway) return later(() => tell({ text: 'dialog_error_occurred' }));
    const info: Notice | null = Data ? { title: 'dialog_info', text: { own: Data }, icon: 'info' } : null;
    // Whoever has gone back since, or has lost the first answer, still types that code.
    const notice: Notice | null = isUnderway ? { text: 'confirmation_code_sent' } : info;
    return merge(
      of(myAuthAction.setActiveIndex.trigger(2), myAuthAction.setOtpTime.trigger(expiryAfter(validMinutes))),
      notice ? later(() => tell(notice)) : EMPTY,
    );
  }),
];

/** Sends a code to the address that somebody has given. */
export const codesByMail = (validMinutes: number): Epic[] => [
  onSet(myAuthAction.setUsername, (address, { state }: Run<GuestState>) =>
    myAuthAction.sendEmail.trigger({ AccessToken: state.currentInfo.accessToken, EmailAddress: address ?? '' }),
  ),
  ...showCodePage(myAuthAction.sendEmail, validMinutes),
];

/**
 * Signs in with the code. The server wants a password as well: a new one for somebody who has forgotten theirs, else
 * one that nobody ever uses again.
 */
export const sendCode = <S extends CodeState>(
  grantType: string,
  fieldsOf: (state: S) => Record<string, string>,
): Epic<S> =>
  onSet(myAuthAction.setOtpNumber, (code, { meta, state }: Run<S>) => {
    const fields = fieldsOf(state);
    const password = fields.password ?? uuidv4();
    return askForToken(
      grantType,
      { ...fields, password, verification_token: code ?? '' },
      {
        ...meta,
        for: state.currentInfo.otpTime,
      },
    );
  });

/** False for whoever has gone back meanwhile: they may be asking in somebody else's name. */
const isAwaited = ({ meta, state }: Run<CodeState>) => meta.for === state.currentInfo.otpTime;

/** The code was right. */
export const onCodeAccepted = <S extends CodeState>(
  signIn: (answer: TokenResponse | null, state: S) => Promise<void>,
): Epic<S> =>
  onSuccess(myAuthAction.loginUser, (answer, run: Run<S>) => {
    if (isAwaited(run)) void signIn(answer, run.state);
  });

interface Failures {
  button?: TextKey;
  /** What is said where the server may have done it all the same. */
  unknown?: Notice;
}

/** A wrong code: the server says what is wrong, and what has been typed stays. */
export const tellFailure = ({ button, unknown = { text: 'dialog_error_occurred', button } }: Failures = {}): Epic[] => [
  onRefused(myAuthAction.loginUser, (refusal, run: Run<CodeState>) =>
    isAwaited(run) ? later(() => tellDescription(refusal, button)) : null,
  ),
  onUnknown(myAuthAction.loginUser, (run: Run<CodeState>) => (isAwaited(run) ? later(() => tell(unknown)) : null)),
];
