import type { TenantOptions } from '#/config/options';
import type { AccessTokenClaims, TokenResponse } from '#/data/records';
import { decodeJwt } from '#/platform/decodeJwt';
import { SignOnError } from '#/platform/openIdConnect';
import { systemConst } from '../systemConst';

/** What the last start has left on the device. */
export interface StoredSession {
  isLogin: string | null;
  isLoginWithSSO: string | null;
  token: string | null;
}

export interface Renewal {
  /** At the identity server of the tenant, or at the provider that the person signed on with. */
  step: 'refresh' | 'refreshSignOn';
  token: StoredToken;
}
export type FirstStep = { step: 'signIn' } | Renewal;

export interface SessionToken extends TokenResponse {
  /** Who has signed in, where they act as somebody else. */
  signedInAs?: string;
}
export type StoredToken = SessionToken & { refresh_token: string; idToken?: string };

/** Who has signed in to a session, also while they act as somebody else. */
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

/** How a start goes on from what is stored. A token can be renewed only where it came from. */
export function firstStep({ isLogin, isLoginWithSSO, token }: StoredSession): FirstStep {
  const stored = isLogin === 'true' ? readToken(token) : null;
  if (!stored) return { step: 'signIn' };
  return { step: isLoginWithSSO === 'true' ? 'refreshSignOn' : 'refresh', token: stored };
}

/** Whose view a start asks for, by id; undefined for one's own. */
export const impersonatedUserId = (acrValues: string | null): string | undefined =>
  acrValues?.match(/\bimp_sub:(\S+)/)?.[1];

/** An administrator looks at the application as somebody else. What is new is not for them, and stays new. */
export const isImpersonating = (): boolean => !!impersonatedUserId(systemConst.acrValues);

/** What somebody reads in, if their token says so: else they would go on in the language of whoever was there before. */
export const languageOf = (claims: AccessTokenClaims | null): string | undefined =>
  claims?.locale || claims?.tnt_locale || undefined;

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

/** The first screen of somebody whose session has been restored. */
export function signedInRoute(tenant: TenantOptions, acrValues: string | null, appInfo: AppInfo) {
  if (tenant.choosesAppAtStart) return acrValues ? 'Main' : 'AppSelect';
  return tenant.hasGreeting && appInfo.ImageUrl ? 'Tenant' : 'Main';
}

const errorOf = (failure: unknown) =>
  failure instanceof SignOnError
    ? failure.error
    : (failure as { message?: { error?: unknown } } | null)?.message?.error;

/** Whether the identity server itself said no. Other failures tell nothing about the session. */
export const isRefused = (failure: unknown): boolean => typeof errorOf(failure) === 'string';

/** Whether the server refused the stored token itself, so that trying again cannot help. Some have a word of their own. */
export const isSessionOver = (failure: unknown): boolean =>
  /^invalid_grant$|refresh_token/.test(String(errorOf(failure)));
