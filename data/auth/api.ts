import { catchError, defer, map, type Observable, switchMap, tap } from 'rxjs';
import { decodeJwt } from '#/platform/decodeJwt';
import { deviceInfo } from '#/platform/deviceInfo';
import { syncServerTime } from '#/platform/serverClock';
import type { Result, TokenResponse } from '../records';
import { ajax, type Headers, RequestError } from '../core/ajax';
import { orNoResult, post, postRaw, wholePayload } from '../core/calls';
import { combineUrls } from '../core/combineUrls';

export type Field = readonly [name: string, value: string | number | null | undefined];
type Fields = Record<string, string | number | undefined>;

export interface Client {
  client_id: string;
  client_secret: string;
  grant_type: string;
}

/** A grant for a user. The fields are sent in the order of the object. */
export type UserGrant = Client & { scope: string } & Fields;
export type RefreshGrant = Client & { scope: string; refresh_token: string; acr_values?: string | null };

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

export const postForm = <A>(path: string, fields: readonly Field[], headers?: Headers) =>
  ajax.post<A>(identityUrl(path), formText(fields), {
    'Content-Type': 'application/x-www-form-urlencoded',
    ...headers,
  });

/**
 * The body authenticates the client. Strict servers refuse a second way of authentication, so the request has no
 * `Authorization` header, and an empty secret isn't sent.
 */
export function requestToken(fields: readonly Field[]) {
  const sentAt = Date.now();
  const sent = fields.filter(([name, value]) => name !== 'client_secret' || value);
  return postForm<TokenResponse>('/connect/token', sent, { Authorization: '' }).pipe(
    // Browsers may hide the response's `Date` header, but the token says when it was issued.
    tap((response) => syncServerTime(Number(decodeJwt<{ iat?: number }>(response?.access_token)?.iat) * 1000, sentAt)),
  );
}

/** Adds the status to a refusal: identity servers have their own words for a wrong password. */
const withStatus = <A>(response: Observable<A>): Observable<A> =>
  response.pipe(
    catchError((error: unknown) => {
      if (!(error instanceof RequestError)) throw error;
      const { message, status } = error;
      throw new RequestError({ ...(typeof message === 'object' && message), status }, status);
    }),
  );

export const optionalField = (...[name, value]: Field): Field[] => (value ? [[name, value]] : []);

export const loginCredential = ({ client_secret, client_id, grant_type }: Client) =>
  requestToken(Object.entries({ client_secret, client_id, grant_type }));

/** Gets the token for requests before the sign-in. */
export const loginAsGuest = (): Observable<TokenResponse> =>
  defer(async () => ({
    client_secret: await deviceInfo.clientSecret(),
    client_id: await deviceInfo.guestClientId(),
    grant_type: 'client_credentials',
  })).pipe(switchMap(loginCredential));

interface Guest {
  AccessToken: string | null;
}

const guestHeaders = ({ AccessToken }: Guest) => ({ Authorization: `Bearer ${AccessToken}` });

/**
 * Requests a sign-in code with the guest's token. If the screen was open for so long that the token has expired, gets a
 * new one.
 */
const withGuestToken =
  <P extends Guest>(send: (payload: P) => Observable<Result<string>>) =>
  (payload: P) =>
    send(payload).pipe(
      catchError((error: unknown) => {
        if (!(error instanceof RequestError) || error.status !== 401) throw error;
        return loginAsGuest().pipe(switchMap(({ access_token }) => send({ ...payload, AccessToken: access_token })));
      }),
    );

export const api = {
  loginUser: (grant: UserGrant) => withStatus(requestToken(Object.entries(grant))),
  refreshToken: ({ client_secret, client_id, grant_type, scope, refresh_token, acr_values }: RefreshGrant) =>
    requestToken([
      ...Object.entries({ client_secret, client_id, grant_type, scope, refresh_token }),
      ...optionalField('acr_values', acr_values),
    ]),
  sendOtp: withGuestToken(({ PhoneNumber, AccessToken }: Guest & { PhoneNumber: string }) =>
    ajax
      .post<Result<string> | null>(
        identityUrl('/api/phone_number/login'),
        { PhoneNumber },
        guestHeaders({ AccessToken }),
      )
      .pipe(map(orNoResult)),
  ),
  sendEmail: withGuestToken(({ EmailAddress, AccessToken }: Guest & { EmailAddress: string }) =>
    ajax
      .post<Result<string> | null>(identityUrl('/api/email/login'), { EmailAddress }, guestHeaders({ AccessToken }))
      .pipe(map(orNoResult)),
  ),
  // Unlike the two above, this goes to the tenant's API server.
  sendOtpExternal: withGuestToken(
    postRaw<Guest & { PhoneNumber: string; Tckn: string }, Result<string>>(
      '/api/Login/SendOtp',
      ({ PhoneNumber, Tckn }) => ({ PhoneNumber, Tckn }),
      { headers: guestHeaders },
    ),
  ),
  changeUserPassword: post<PasswordChange, Result>('/api/Accounts/PasswordChange', wholePayload),
};
