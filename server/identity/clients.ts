import type { ClientMetadata } from 'oidc-provider';
import { settings } from '#/config/settings';
import { ownGrants } from './grants';

function client(id: string, secret: string, ...grants: string[]): ClientMetadata {
  return {
    client_id: id,
    ...(secret && { client_secret: secret }),
    token_endpoint_auth_method: secret ? 'client_secret_post' : 'none',
    application_type: 'native',
    grant_types: grants,
    response_types: grants.includes('authorization_code') ? ['code'] : [],
    redirect_uris: [],
  };
}

/** Returns the OAuth clients of the app, with their redirect addresses. */
export function clientsAt(base: string): ClientMetadata[] {
  // Only phones use other hosts: browsers store no secrets for a page without HTTPS.
  const pages = /^http:\/\/(localhost|127\.0\.0\.1)[:/]/.test(base) ? [`${base}/`] : [];
  return [
    client(settings.guestClientId, settings.clientSecret, 'client_credentials'),
    client(settings.clientId, settings.clientSecret, ...Object.keys(ownGrants), 'refresh_token'),
    {
      ...client(settings.signOnClientId, settings.signOnClientSecret, 'authorization_code', 'refresh_token'),
      redirect_uris: ['brellium://oauthredirect', ...pages],
      post_logout_redirect_uris: ['brellium://oauthlogout', ...pages],
    },
  ];
}
