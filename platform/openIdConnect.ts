import { timeoutSignal } from './timeoutSignal';

/** The single sign-on of a tenant. */
export interface SignOnConfig {
  issuer: string;
  clientId: string;
  /** Empty for a client without a secret. */
  clientSecret: string;
  redirectUrl: string;
  scopes: readonly string[];
  /** Sent with the authorization request. */
  additionalParameters?: Readonly<Record<string, string>>;
}

export interface SignOnResult {
  accessToken?: string;
  tokenType?: string;
  refreshToken?: string;
  idToken?: string;
  session_state?: string;
}

export interface EndSessionOptions {
  idToken: string;
  redirectUrl: string;
  state?: string;
}

export interface SingleSignOn {
  /**
   * Opens the identity provider. The result is empty if the user goes back. Browsers leave the page for this, and
   * Android may end the app meanwhile. Then `takePendingResult` returns the result after the restart.
   */
  authorize(config: SignOnConfig): Promise<SignOnResult>;
  /** Returns the result after such a restart, but only once. Null if there is none or the user has gone back. */
  takePendingResult(config: SignOnConfig): Promise<SignOnResult | null>;
  /** `acrValues` requests a token for another app or user. */
  refresh(config: SignOnConfig, refreshToken: string, acrValues: string | null): Promise<SignOnResult>;
  /** Opens the provider, which may ask the user to confirm. Browsers leave the page, so there this never resolves. */
  endSession(config: Pick<SignOnConfig, 'issuer' | 'clientId'>, options: EndSessionOptions): Promise<void>;
}

/** The provider's error code for a user who has gone back. */
export const cancelled = 'access_denied';

/** The provider has answered with an error. `error` is its error code, if it has sent one. */
export class SignOnError extends Error {
  constructor(
    readonly error: string | undefined,
    readonly status?: number,
  ) {
    super(error ?? `The request failed: status ${status}`);
  }
}

interface Provider {
  issuer?: string;
  authorization_endpoint: string;
  token_endpoint: string;
  end_session_endpoint?: string;
  authorization_response_iss_parameter_supported?: boolean;
}

interface TokenResponse {
  access_token?: string;
  token_type?: string;
  refresh_token?: string;
  id_token?: string;
  session_state?: string;
  error?: string;
}

/** What the provider adds to the redirect address. */
export interface AuthorizationResponse {
  code?: string | null;
  iss?: string | null;
}

export const formEncoded = (fields: Readonly<Record<string, string>>): string =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&');

const normalized = (issuer: string) => issuer.replace(/\/+$/, '');

function checkIssuer(named: string | null | undefined, issuer: string): void {
  if (normalized(named ?? '') !== normalized(issuer)) throw new Error(`Expected issuer ${issuer}, received ${named}`);
}

export async function discover(issuer: string, maxMs?: number): Promise<Provider> {
  const answer = await fetch(`${normalized(issuer)}/.well-known/openid-configuration`, {
    signal: timeoutSignal(maxMs),
  });
  if (!answer.ok) throw new SignOnError(undefined, answer.status);
  const provider = (await answer.json()) as Provider;
  checkIssuer(provider.issuer, issuer);
  return provider;
}

async function requestTokens(
  { clientId, clientSecret }: SignOnConfig,
  { token_endpoint }: Provider,
  fields: Record<string, string>,
): Promise<SignOnResult> {
  const answer = await fetch(token_endpoint, {
    method: 'POST',
    signal: timeoutSignal(),
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'application/json' },
    body: formEncoded({ client_id: clientId, ...(clientSecret && { client_secret: clientSecret }), ...fields }),
  });
  const body = answer.json() as Promise<TokenResponse>;
  // Gateways that are down for a moment send pages.
  const tokens = await (answer.ok ? body : body.catch((): TokenResponse => ({})));
  if (!answer.ok || tokens.error) throw new SignOnError(tokens.error, answer.status);
  return {
    accessToken: tokens.access_token,
    tokenType: tokens.token_type,
    refreshToken: tokens.refresh_token,
    idToken: tokens.id_token,
    session_state: tokens.session_state,
  };
}

export async function exchangeCode(
  config: SignOnConfig,
  { code, iss }: AuthorizationResponse,
  verifier: string,
  redirectUrl = config.redirectUrl,
): Promise<SignOnResult> {
  const provider = await discover(config.issuer);
  if (iss || provider.authorization_response_iss_parameter_supported) checkIssuer(iss, config.issuer);
  return requestTokens(config, provider, {
    grant_type: 'authorization_code',
    code: code ?? '',
    redirect_uri: redirectUrl,
    code_verifier: verifier,
  });
}

/** Stored while the provider is open, to check its response. */
export interface PendingSignOn {
  state: string;
  verifier: string;
}

/** Finishes an authorization after a restart. Returns null if the user has gone back. */
export async function resumeSignOn(
  config: SignOnConfig,
  answer: URLSearchParams,
  pending: PendingSignOn | null,
  redirectUrl?: string,
): Promise<SignOnResult | null> {
  // A response that this app hasn't requested could sign the user in to an attacker's account.
  if (!pending || pending.state !== answer.get('state')) return null;
  const error = answer.get('error');
  if (error === cancelled) return null;
  if (error) throw new SignOnError(error);
  return exchangeCode(config, { code: answer.get('code'), iss: answer.get('iss') }, pending.verifier, redirectUrl);
}

export async function refresh(
  config: SignOnConfig,
  refreshToken: string,
  acrValues: string | null,
): Promise<SignOnResult> {
  const result = await requestTokens(config, await discover(config.issuer), {
    grant_type: 'refresh_token',
    refresh_token: refreshToken,
    ...(acrValues && { acr_values: acrValues }),
  });
  // Some providers don't repeat a refresh token that stays valid.
  return { ...result, refreshToken: result.refreshToken ?? refreshToken };
}

/** Signing out must not wait longer for the provider. */
const endSessionTimeoutMs = 5000;

export async function endSessionAddress(
  config: Pick<SignOnConfig, 'issuer' | 'clientId'>,
  { idToken, redirectUrl, state }: EndSessionOptions,
): Promise<string> {
  const { end_session_endpoint } = await discover(config.issuer, endSessionTimeoutMs);
  if (!end_session_endpoint) throw new Error('The identity provider has no end_session_endpoint');
  const query = formEncoded({
    id_token_hint: idToken,
    client_id: config.clientId,
    post_logout_redirect_uri: redirectUrl,
    ...(state && { state }),
  });
  return `${end_session_endpoint}?${query}`;
}
