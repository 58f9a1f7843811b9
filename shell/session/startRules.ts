import type { TenantOptions } from '#/config/options';
import type { AccessTokenClaims, TokenResponse } from '#/data/records';
import { decodeJwt } from '#/platform/decodeJwt';
import { SignOnError } from '#/platform/openIdConnect';

/** What the device has stored of the last session. */
export interface StoredSession {
  isLogin: string | null;
  isLoginWithSSO: string | null;
  token: string | null;
}

export interface Renewal {
  /** `refresh` renews the token at the tenant's server, `refreshSignOn` at the provider of the single sign-on. */
  step: 'refresh' | 'refreshSignOn';
  token: StoredToken;
}
export type FirstStep = { step: 'signIn' } | Renewal;

export interface SessionToken extends TokenResponse {
  /** The id of the administrator while they impersonate another user. */
  signedInAs?: string;
}
export type StoredToken = SessionToken & { refresh_token: string; idToken?: string };

/** Returns the id of the user who has signed in, also while they impersonate another. */
export const ownerOf = ({ signedInAs, access_token }: SessionToken): string | undefined =>
  signedInAs ?? decodeJwt<AccessTokenClaims>(access_token)?.sub;

function readToken(text: string | null): StoredToken | null {
  if (!text) return null;
  try {
    const token = JSON.parse(text) as TokenResponse | null;
    return token?.refresh_token ? (token as StoredToken) : null;
  } catch {
    return null;
  }
}

/** Decides how a start continues. A token can only be renewed by the server that has issued it. */
export function firstStep({ isLogin, isLoginWithSSO, token }: StoredSession): FirstStep {
  const stored = isLogin === 'true' ? readToken(token) : null;
  if (!stored) return { step: 'signIn' };
  return { step: isLoginWithSSO === 'true' ? 'refreshSignOn' : 'refresh', token: stored };
}

/** Returns the id of the user to impersonate, if any. */
export const impersonatedUserId = (acrValues: string | null): string | undefined =>
  acrValues?.match(/\bimp_sub:(\S+)/)?.[1];

/**
 * Returns the first language in the user's token that the app speaks. Servers write "tr", "TR", "tr-TR" or "tr_TR".
 * Without it, the app would keep the language of the last user.
 */
export function languageOf(claims: AccessTokenClaims | null): 'tr' | 'en' | undefined {
  const locales = [claims?.locale, claims?.tnt_locale].flat();
  const languages = locales.map((locale) => /^(tr|en)(?![a-z])/i.exec(String(locale))?.[1]?.toLowerCase());
  return languages.find((language) => language === 'tr' || language === 'en');
}

export interface AppInfo {
  AppId?: string | number;
  Code?: string;
  Name?: string;
  ImageUrl?: string;
  TenantId?: string | number;
}

export function appInfoOf(claims: AccessTokenClaims | null): AppInfo {
  return {
    AppId: claims?.app_id,
    Code: claims?.app_cd,
    Name: claims?.app_name,
    ImageUrl: claims?.app_picture || claims?.tnt_picture,
    TenantId: claims?.tnt_id,
  };
}

/** Returns the first screen after a session has been restored. */
export function signedInRoute(tenant: TenantOptions, acrValues: string | null, appInfo: AppInfo) {
  if (tenant.choosesAppAtStart) return acrValues ? 'Main' : 'AppSelect';
  return tenant.hasGreeting && appInfo.ImageUrl ? 'Tenant' : 'Main';
}

const errorOf = (failure: unknown) =>
  failure instanceof SignOnError
    ? failure.error
    : (failure as { message?: { error?: unknown } } | null)?.message?.error;

/** Undefined without a response, or if the response was unreadable. */
const statusOf = (failure: unknown) => (failure as { status?: number } | null)?.status;

/**
 * True if the identity server has refused the stored token, so that trying again can't help. Some servers use error
 * codes of their own.
 */
export const isSessionOver = (failure: unknown): boolean =>
  /^invalid_grant$|refresh_token/.test(String(errorOf(failure)));

/**
 * True if repeating the request can't help. A text in `error` isn't enough: gateways that are down for a moment also send
 * one, such as "Service Unavailable".
 */
export const isRefused = (failure: unknown): boolean =>
  isSessionOver(failure) || (statusOf(failure) === 400 && typeof errorOf(failure) === 'string');

/** True if the identity server may have handled the request, and only its response is missing. */
export const isResponseLost = (failure: unknown): boolean => [undefined, 502, 504].includes(statusOf(failure));
