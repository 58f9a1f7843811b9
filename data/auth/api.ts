import { tap } from 'rxjs';
import { decodeJwt } from '#/platform/decodeJwt';
import { hearServerTime } from '#/platform/serverClock';
import type { Result, TokenResponse, UserFieldValue } from '../records';
import { ajax, type Headers } from '../core/ajax';
import { post, postAsIs, whole } from '../core/calls';
import { combineUrls } from '../core/combineUrls';

type Field = readonly [name: string, value: string | number | null | undefined];
type Fields = Record<string, string | number | undefined>;

interface Client {
  client_id: string;
  client_secret: string;
  grant_type: string;
}

/** A grant for a person; its fields go out in the order in which the caller wrote them. */
export type UserGrant = Client & { scope: string } & Fields;
export type RefreshGrant = Client & { scope: string; refresh_token: string; acr_values?: string | null };

export interface VantrelGrant extends Client {
  scope: string;
  username: string;
  password: string;
  loginWithEmail?: boolean;
  verification_token?: string;
  acr_values?: string;
}

export interface Registration {
  FieldValues?: UserFieldValue[];
  [field: string]: string | UserFieldValue[] | undefined;
}

export interface PasswordChange {
  CurrentPassword: string;
  NewPassword: string;
  ConfirmNewPassword: string;
}

function identityUrl(path: string): string {
  if (!ajax.config) throw new Error('This tenant has no identity server');
  return combineUrls(ajax.config.IdmUrl, path);
}

const formText = (fields: readonly Field[]) =>
  fields.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value ?? '')}`).join('&');

const postForm = <A>(path: string, fields: readonly Field[], headers?: Headers) =>
  ajax.post<A>(identityUrl(path), formText(fields), { 'Content-Type': 'application/x-www-form-urlencoded', ...headers });

/** The client itself asks, by its secret or, where it has none, by its id alone. Strict servers take no second word on it. */
function askForToken(fields: readonly Field[]) {
  const askedAt = Date.now();
  const sent = fields.filter(([name, value]) => name !== 'client_secret' || value);
  return postForm<TokenResponse>('/connect/token', sent, { Authorization: '' }).pipe(
    // Where a browser may not read when an answer was given, the token still says when it was issued.
    tap((answer) => hearServerTime(Number(decodeJwt<{ iat?: number }>(answer?.access_token)?.iat) * 1000, askedAt)),
  );
}
const given = (...[name, value]: Field): Field[] => (value ? [[name, value]] : []);

/** Nobody has signed in yet when a code is asked for, so the request carries the guest's token. */
const asGuest = ({ AccessToken }: { AccessToken: string | null }) => ({ Authorization: `Bearer ${AccessToken}` });
const askForCode = (path: string, accessToken: string | null, body: object) =>
  ajax.post<Result<string>>(identityUrl(path), body, asGuest({ AccessToken: accessToken }));

export const myAuthApi = {
  loginUser: (grant: UserGrant) => askForToken(Object.entries(grant)),
  loginCredential: ({ client_secret, client_id, grant_type }: Client) =>
    askForToken(Object.entries({ client_secret, client_id, grant_type })),
  refreshToken: ({ client_secret, client_id, grant_type, scope, refresh_token, acr_values }: RefreshGrant) =>
    askForToken([
      ...Object.entries({ client_secret, client_id, grant_type, scope, refresh_token }),
      ...given('acr_values', acr_values),
    ]),
  loginVantrelUser: (grant: VantrelGrant) => {
    const { client_secret, client_id, grant_type, scope, username, password } = grant;
    return askForToken([
      ...Object.entries({ client_secret, client_id, grant_type, scope }),
      [grant.loginWithEmail ? 'username' : 'userNameOrEmailAddress', username],
      ['password', password],
      ...given('twoFactorVerificationCode', grant.verification_token),
      ...given('acr_values', grant.acr_values),
    ]);
  },
  registerUser: (registration: Registration) =>
    postForm<unknown>(
      '/account/register',
      Object.entries(registration).flatMap(([name, value]): Field[] =>
        Array.isArray(value) ? value.map(({ Code, Value }) => [`Fields[${Code}]`, Value]) : [[name, value]],
      ),
    ),
  sendOtp: ({ PhoneNumber, AccessToken }: { PhoneNumber: string; AccessToken: string | null }) =>
    askForCode('/api/phone_number/login', AccessToken, { PhoneNumber }),
  sendEmail: ({ EmailAddress, AccessToken }: { EmailAddress: string; AccessToken: string | null }) =>
    askForCode('/api/email/login', AccessToken, { EmailAddress }),
  // At the firm's own server, which wants to know the application too.
  sendOtpExternal: postAsIs<{ PhoneNumber: string; Tckn: string; AccessToken: string | null }, Result<string>>(
    '/api/Login/SendOtp',
    ({ PhoneNumber, Tckn }) => ({ PhoneNumber, Tckn }),
    { headers: asGuest },
  ),
  impersonateHotel: post<{ HotelId: string | number; RefreshToken: string }, unknown>(
    '/api/Auth/ImpersonateHotel',
    ({ HotelId, RefreshToken }) => ({ HotelId, RefreshToken }),
  ),
  gsmVerify: post<string, unknown>('/api/Users/Current/GsmVerify', (phoneNumber) => ({ PhoneNumber: phoneNumber })),
  changeUserPassword: post<PasswordChange, Result>('/api/Accounts/PasswordChange', whole),
};
