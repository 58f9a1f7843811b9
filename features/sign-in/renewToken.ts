import { firstValueFrom } from 'rxjs';
import { myAuthApi } from '#/data/auth';
import type { TokenResponse } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { singleSignOn } from '#/platform/singleSignOn';
import { sso_config } from '#/shell/session/signOn';
import {
  ownerOf,
  impersonatedUserId,
  type Renewal,
  type SessionToken,
  type StoredToken,
} from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { tokenOfSignOn } from './storeSession';

interface RenewedToken {
  newToken: SessionToken;
  /** True if the provider of the single sign-on has issued the token. */
  isSignOn: boolean;
}

/** Exchanges a stored token for a new one, for the app and the user in `acrValues`. */
export async function renewToken({ step, token }: Renewal, acrValues: string | null): Promise<RenewedToken> {
  const isSignOn = step === 'refreshSignOn';
  const newToken = await (isSignOn ? refreshSignOn : refresh)(token, acrValues);
  return { newToken: impersonatedUserId(acrValues) ? { ...newToken, signedInAs: ownerOf(token) } : newToken, isSignOn };
}

async function refreshSignOn(token: StoredToken, acrValues: string | null): Promise<TokenResponse> {
  const result = await singleSignOn.refresh(sso_config, token.refresh_token, acrValues);
  if (!result.accessToken) throw new Error('The response contains no token');
  // Ending the session at the provider requires the `idToken`, which may only come with the sign-in.
  return tokenOfSignOn({ ...result, idToken: result.idToken ?? token.idToken });
}

async function refresh({ refresh_token }: StoredToken, acr_values: string | null): Promise<TokenResponse> {
  const response = await firstValueFrom(
    myAuthApi.refreshToken({
      client_secret: await deviceInfo.clientSecret(),
      client_id: await deviceInfo.clientId(),
      grant_type: systemConst.GrantTypeRefresh,
      scope: systemConst.Scope,
      refresh_token,
      acr_values,
    }),
  );
  if (!response?.access_token) throw new Error('The response contains no token');
  // Servers that keep the old refresh token valid don't send it again.
  return { ...response, refresh_token: response.refresh_token || refresh_token };
}
