/*
 * Creates the tokens for grant types that `oidc-provider` doesn't handle itself. `giveTokens`
 * first saves a grant for the account, then ties an access token and a refresh token to it and
 * writes both into the response.
 */
import type { KoaContextWithOIDC, TokenEndpointGrantContext } from 'oidc-provider';

export const api = 'urn:brellium:api';
export const apiTokens = { scope: 'pexa_id pexa_ad pres', accessTokenFormat: 'jwt' } as const;

/** Creates a grant without the user's consent, which the tenant's own app doesn't need. */
export async function createGrant({ provider, client }: KoaContextWithOIDC['oidc'], accountId = '') {
  const grant = new provider.Grant({ accountId, clientId: client?.clientId });
  grant.addOIDCScope('openid offline_access');
  grant.addResourceScope(api, apiTokens.scope);
  await grant.save();
  return grant;
}

/** Answers a request with one of the `ownGrants`. */
export async function giveTokens(ctx: TokenEndpointGrantContext, accountId: string): Promise<void> {
  const { provider, client, params } = ctx.oidc;
  // Has to be saved first, because both tokens refer to its ID, which later becomes the `sid`
  // claim.
  const { jti: grantId } = await createGrant(ctx.oidc, accountId);
  const session = { client, accountId, grantId, gty: String(params.grant_type) };
  const resourceServer = new provider.ResourceServer(api, apiTokens);
  const access = new provider.AccessToken({ ...session, resourceServer, scope: apiTokens.scope });
  // Keeps the API as its resource, so that a refresh can issue an access token for it again.
  const refresh = new provider.RefreshToken({ ...session, resource: api, scope: `${apiTokens.scope} offline_access` });
  ctx.body = {
    access_token: await access.save(),
    token_type: access.tokenType,
    expires_in: access.expiration,
    refresh_token: await refresh.save(),
    scope: refresh.scope,
  };
}
