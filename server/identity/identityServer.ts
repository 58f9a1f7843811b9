/*
 * Runs an OpenID Connect provider for each tenant address and fits it to the tenant's data. A
 * request goes through `serveIdentity` to the server of its address, which is created at the first
 * request and then kept. The callbacks read the world anew through `getWorld`, because a reset may
 * replace it while the server lives on. Accounts, grants and passwords come from the neighbouring
 * modules; the provider does the protocol, and the additions here supply the own grant types, the
 * sign-in page and the claims.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import type { Configuration, InteractionResults, KoaContextWithOIDC, Provider } from 'oidc-provider';
import { inLanguage, languageOf } from '../world/texts';
import type { World } from '../world/World';
import { claimsFor, switched } from './claims';
import { clientsAt } from './clients';
import { api, apiTokens, createGrant, giveTokens } from './giveTokens';
import { GrantRefusal, ownGrants, personWith, wrongPassword } from './grants';
import { accountId, accountOf } from './sessions';
import { problemPage, signInPage, signOutPage } from './signInPages';
import { signingKey } from './tokens';

/** Returns the tenant's current data, which tests may have reset. */
type GetWorld = () => World;
type Serve = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

/**
 * Expects the path without the tenant's key. "/idm/connect/token" matches, but
 * "/idm/api/email/login" doesn't.
 */
export const isForIdentityServer = (path: string): boolean => /^\/idm\/(connect|\.well-known|sign-in)\//.test(path);

/** By address, because tokens contain it. */
const servers = new Map<string, Promise<Serve>>();

/**
 * Serves the identity server of the tenant at this address. It uses a package that follows the standards, so that the
 * app can't depend on something that a tenant's real server refuses.
 */
export async function serveIdentity(
  getWorld: GetWorld,
  base: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const server = servers.get(base) ?? createServer(getWorld, base);
  // Stores the promise before anything is awaited, so that requests arriving together share one
  // server.
  servers.set(base, server);
  await (
    await server
  )(request, response);
}

/**
 * In seconds, the unit of `ttl`.
 */
const day = 24 * 60 * 60;

const rules: Configuration = {
  routes: {
    authorization: '/connect/authorize',
    token: '/connect/token',
    end_session: '/connect/endsession',
    jwks: '/.well-known/jwks',
  },
  jwks: { keys: [signingKey] },
  ttl: {
    AccessToken: 30 * day,
    ClientCredentials: day,
    RefreshToken: 365 * day,
    Grant: 365 * day,
    IdToken: day,
    Interaction: day,
    Session: day,
  },
  pkce: { required: () => true },
  rotateRefreshToken: true,
  // Depends on the client and not on the scope: a sign-on that asks just for "openid" gets a
  // refresh token, too.
  issueRefreshToken: async (_ctx, client) => client.grantTypeAllowed('refresh_token'),
  // The browser session lasts a day and refresh tokens a year, so tokens must not end with the
  // session.
  expiresWithSession: async () => false,
  // Supplies a ready grant with all scopes, so that the user isn't asked for them.
  loadExistingGrant: ({ oidc }) => createGrant(oidc, oidc.session?.accountId),
};

const features: Configuration['features'] = {
  devInteractions: { enabled: false },
  userinfo: { enabled: false },
  clientCredentials: { enabled: true },
  resourceIndicators: {
    enabled: true,
    // The app names no resource in its requests. Without this default, access tokens wouldn't be
    // JWTs, and the `jwt` customizer below would add no claims to them.
    defaultResource: () => api,
    // Lets a code or refresh token be exchanged for an API token without naming the resource
    // again.
    useGrantedResource: () => true,
    getResourceServerInfo: () => apiTokens,
  },
};

async function createServer(getWorld: GetWorld, base: string): Promise<Serve> {
  // Loaded later, because this takes as long as loading the rest of the back end.
  const { default: IdentityProvider, errors } = await import('oidc-provider');
  const { key } = getWorld();
  const provider = new IdentityProvider(`${base}/idm`, {
    ...rules,
    // Tokens and grants live in the world's sessions, looked up anew each time, so they belong to
    // the current world.
    adapter: (kind) => getWorld().sessions.table(kind),
    clients: clientsAt(base),
    clientBasedCORS: (_ctx, origin) => base.startsWith(`${origin}/`),
    // All tenants share one host, so their cookies need different names.
    cookies: {
      keys: [randomUUID()],
      names: { session: `${key}-session`, interaction: `${key}-sign-in`, resume: `${key}-resume` },
    },
    interactions: { url: (_ctx, { uid }) => `/${key}/idm/sign-in/${uid}` },
    features: {
      ...features,
      rpInitiatedLogout: {
        enabled: true,
        logoutSource: (ctx, form) =>
          void (ctx.body = inTenantLanguage(getWorld(), signOutPage(getWorld().tenant.name, form))),
      },
    },
    renderError(ctx, { error, error_description: reason = error }) {
      ctx.type = 'html';
      ctx.body = inTenantLanguage(getWorld(), problemPage(getWorld().tenant.name, reason));
    },
    // Impersonation happens here: during a refresh, the provider gets the account that
    // `acr_values` asks for instead of the one in the token. An unknown person gives undefined,
    // which the provider treats as a missing account.
    findAccount(ctx, id) {
      const account = switched(getWorld(), accountOf(id), acrOf(ctx));
      // OAuth has no other error for a refused refresh.
      if (account === 'refused') throw new errors.InvalidGrant();
      return account && { accountId: accountId(account), claims: () => ({ sub: accountId(account) }) };
    },
    formats: {
      customizers: {
        jwt(ctx, token, { payload }) {
          // Uses the world's clock, in seconds, so that moving it also affects new tokens. Issued
          // at 1,000 with a lifetime of 60, a token expires at 1,060.
          const issuedAt = Math.floor(getWorld().clock.now() / 1000);
          Object.assign(payload, { iat: issuedAt, exp: issuedAt + token.expiration });
          // Guest tokens come from client credentials and have no account to describe.
          if (token.kind !== 'AccessToken') return;
          // During a refresh, the refresh token still names the administrator, while `token` may
          // name the impersonated user. At a first sign-in there is no refresh token yet, and both
          // are the same.
          const signedIn = accountOf(ctx.oidc.entities.RefreshToken?.accountId ?? token.accountId);
          const session = { id: token.grantId, account: accountOf(token.accountId), signedIn };
          Object.assign(payload, claimsFor(getWorld(), base, session, acrOf(ctx)));
        },
      },
    },
  });
  provider.on('server_error', (_ctx, error) => console.error(error));
  addOwnGrants(provider, getWorld);
  addSignInPage(provider, getWorld);

  const answer = provider.callback();
  return async (request, response) => {
    // For the key "Demo", "/Demo/idm/connect/token" becomes "/connect/token", and `originalUrl`
    // keeps the full address.
    const { url = '' } = request;
    // oidc-provider finds out its base path by comparing the two.
    Object.assign(request, { originalUrl: url, url: url.slice(`/${key}/idm`.length) });
    await answer(request, response);
  };
}

const inTenantLanguage = ({ tenant }: World, words: string): string => inLanguage(words, languageOf(tenant.lang));

/** Returns which app or user a refresh asks for. */
const acrOf = ({ oidc }: KoaContextWithOIDC): string =>
  oidc.params?.grant_type === 'refresh_token' ? String(oidc.body?.acr_values ?? '') : '';

function addOwnGrants(provider: Provider, getWorld: GetWorld): void {
  for (const [name, { fields, accountFor }] of Object.entries(ownGrants)) {
    const answer = async (ctx: Parameters<typeof giveTokens>[0]) => {
      try {
        // `accountFor` throws before any token exists, so a refused sign-in leaves no grant
        // behind.
        await giveTokens(ctx, accountId(accountFor(getWorld(), ctx.oidc.params as Record<string, string | undefined>)));
      } catch (refusal) {
        // Other failures are real errors and go on to the provider.
        if (!(refusal instanceof GrantRefusal)) throw refusal;
        const { message, errorCode: ErrorCode } = refusal;
        ctx.status = 400;
        ctx.body = { error: 'invalid_grant', error_description: inTenantLanguage(getWorld(), message), ErrorCode };
      }
    };
    // The provider passes on just the parameters listed in `fields`; others wouldn't reach
    // `accountFor`.
    provider.registerGrantType(name, answer, fields);
  }
}

function addSignInPage(provider: Provider, getWorld: GetWorld): void {
  provider.use(async (ctx, next) => {
    if (!ctx.path.startsWith('/sign-in/')) return next();
    const { req, res } = ctx;
    // Finds the pending sign-on by its cookie and tells which step the provider is waiting for.
    const { prompt } = await provider.interactionDetails(req, res);
    const goOn = async (result: InteractionResults) => ctx.redirect(await provider.interactionResult(req, res, result));
    if (ctx.querystring === 'cancel') return goOn({ error: 'access_denied' });
    // oidc-provider asks users of native apps for their consent, which the tenant's own app doesn't need.
    if (prompt.name === 'consent') return goOn({ consent: {} });

    const isSent = ctx.method === 'POST';
    // A GET request has no form. The empty name and password then match nobody, and the page
    // appears without an error.
    const form = new URLSearchParams(isSent ? await text(req) : '');
    const name = form.get('username') ?? '';
    const person = personWith(getWorld(), name, form.get('password') ?? '');
    if (person) return goOn({ login: { accountId: person.uid } });
    // Shows the typed name again, and the error only after a form was sent.
    ctx.body = inTenantLanguage(getWorld(), signInPage(getWorld().tenant.name, name, isSent ? wrongPassword : ''));
  });
}
