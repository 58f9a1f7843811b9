import { settings } from '#/config/settings';
import { ajax } from '#/data/core';
import { secureStore } from '#/platform/secureStore';
import type { SignOnConfig, SignOnResult } from '#/platform/singleSignOn';
import { singleSignOn } from '#/platform/singleSignOn';
import { systemConst } from '../systemConst';

/** How people of a firm with a directory of its own sign on. */
export const sso_config: SignOnConfig = {
  issuer: ajax.config?.IdmUrl ?? '',
  clientId: settings.signOnClientId,
  clientSecret: settings.signOnClientSecret,
  redirectUrl: 'brellium://oauthredirect',
  scopes: ['openid', 'pexa_id', 'pexa_ad', 'pres', 'offline_access'],
  additionalParameters: { prompt: 'Login', acr_values: 'idp:AzureAd' },
};

/**
 * Ends the session at the provider too, and rejects when the provider does not. Without the token that it takes for
 * that, for example after a switch of the application, only this device signs out.
 */
export async function endSignOn({ withState = false } = {}): Promise<void> {
  const stored = await secureStore.get(systemConst.AccessToken).catch(() => null);
  const { idToken, session_state: state } = readResult(stored);
  if (!idToken) return;
  const redirectUrl = 'brellium://oauthlogout';
  await singleSignOn.endSession(sso_config, { idToken, redirectUrl, ...(withState && { state }) });
}

function readResult(text: string | null): SignOnResult {
  try {
    return (JSON.parse(text ?? '') as SignOnResult | null) ?? {};
  } catch {
    return {};
  }
}
