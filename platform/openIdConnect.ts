import { timeLimit } from './timeLimit';

/** The single sign-on of a tenant. */
export interface SignOnConfig {
  issuer: string;
  clientId: string;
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
   * Hands the person to the identity provider. A page is left for that, so there the result is empty: the answer waits
   * for `answered` when the page has come back.
   */
  authorize(config: SignOnConfig): Promise<SignOnResult>;
  /** The answer to an authorization that this page was left for, once; null when there was none. */
  answered(config: SignOnConfig): Promise<SignOnResult | null>;
  refresh(config: SignOnConfig, refreshToken: string): Promise<SignOnResult>;
  endSession(config: Pick<SignOnConfig, 'issuer' | 'clientId'>, options: EndSessionOptions): Promise<void>;
}

interface Endpoints {
  authorization_endpoint: string;
  token_endpoint: string;
  end_session_endpoint?: string;
}

interface TokenAnswer {
  access_token?: string;
  token_type?: string;
  refresh_token?: string;
  id_token?: string;
  session_state?: string;
  error?: string;
}

export const formEncoded = (fields: Readonly<Record<string, string>>): string =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&');

export async function discover(issuer: string): Promise<Endpoints> {
  const address = `${issuer.replace(/\/+$/, '')}/.well-known/openid-configuration`;
  const answer = await fetch(address, { signal: timeLimit() });
  if (!answer.ok) throw new Error('The identity provider does not say where it signs people in');
  return (await answer.json()) as Endpoints;
}

async function askForTokens(config: SignOnConfig, fields: Record<string, string>): Promise<SignOnResult> {
  const { token_endpoint } = await discover(config.issuer);
  const answer = await fetch(token_endpoint, {
    method: 'POST',
    signal: timeLimit(),
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'application/json' },
    body: formEncoded({ client_id: config.clientId, client_secret: config.clientSecret, ...fields }),
  });
  const tokens = (await answer.json()) as TokenAnswer;
  if (!answer.ok || tokens.error) throw new Error(tokens.error ?? 'The identity provider gave no token');
  return {
    accessToken: tokens.access_token,
    tokenType: tokens.token_type,
    refreshToken: tokens.refresh_token,
    idToken: tokens.id_token,
    session_state: tokens.session_state,
  };
}

export const exchangeCode = (config: SignOnConfig, code: string, verifier: string, redirectUrl = config.redirectUrl) =>
  askForTokens(config, {
    grant_type: 'authorization_code',
    code,
    redirect_uri: redirectUrl,
    code_verifier: verifier,
  });

export async function refresh(config: SignOnConfig, refreshToken: string): Promise<SignOnResult> {
  const result = await askForTokens(config, { grant_type: 'refresh_token', refresh_token: refreshToken });
  // A provider that keeps its refresh token does not repeat it.
  return { ...result, refreshToken: result.refreshToken ?? refreshToken };
}

export async function endSessionAddress(
  config: Pick<SignOnConfig, 'issuer' | 'clientId'>,
  { idToken, redirectUrl, state }: EndSessionOptions,
): Promise<string> {
  const { end_session_endpoint } = await discover(config.issuer);
  if (!end_session_endpoint) throw new Error('The identity provider ends no sessions');
  const query = formEncoded({
    id_token_hint: idToken,
    client_id: config.clientId,
    post_logout_redirect_uri: redirectUrl,
    ...(state && { state }),
  });
  return `${end_session_endpoint}?${query}`;
}
