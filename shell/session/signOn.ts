import { settings } from '#/config/settings';
import { ajax } from '#/data/core';
import { keyValueStore } from '#/platform/keyValueStore';
import { secureStore } from '#/platform/secureStore';
import type { SignOnConfig, SignOnResult } from '#/platform/singleSignOn';
import { singleSignOn } from '#/platform/singleSignOn';
import { systemConst } from '../systemConst';

/** Settings for the single sign-on with a tenant's own directory. */
export const sso_config: SignOnConfig = {
  issuer: ajax.config?.IdmUrl ?? '',
  clientId: settings.signOnClientId,
  clientSecret: settings.signOnClientSecret,
  redirectUrl: 'brellium://oauthredirect',
  scopes: ['openid', 'pexa_id', 'pexa_ad', 'pres', 'offline_access'],
  additionalParameters: { prompt: settings.signOnPrompt, acr_values: 'idp:AzureAd' },
};

/**
 * Returns a function that ends the session at the single sign-on provider, or undefined if the user hasn't used one.
 * Call it before the device deletes its data, and the returned function afterwards.
 */
export async function providerSignOut({ withState = false } = {}): Promise<(() => Promise<void>) | undefined> {
  const isSignOn = await keyValueStore.get(systemConst.IsLoginWithSSO).catch(() => null);
  if (isSignOn !== 'true') return undefined;
  const stored = await secureStore.get(systemConst.AccessToken).catch(() => null);
  const { idToken, session_state: state } = readResult(stored);
  const redirectUrl = 'brellium://oauthlogout';
  return idToken
    ? () => singleSignOn.endSession(sso_config, { idToken, redirectUrl, ...(withState && { state }) })
    : undefined;
}

function readResult(text: string | null): SignOnResult {
  try {
    return (JSON.parse(text ?? '') as SignOnResult | null) ?? {};
  } catch {
    return {};
  }
}
