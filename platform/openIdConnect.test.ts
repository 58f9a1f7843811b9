import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { exchangeCode, refresh, SignOnError } from './openIdConnect';

const issuer = 'https://firm.example/idm';
const config = {
  issuer,
  clientId: 'app',
  clientSecret: '',
  redirectUrl: 'brellium://oauthredirect',
  scopes: ['openid'],
};
const provider = { issuer, token_endpoint: `${issuer}/token`, authorization_response_iss_parameter_supported: true };

let asked: URLSearchParams[];
let found: object;
let tokens: Response;

beforeEach(() => {
  [asked, found, tokens] = [[], provider, Response.json({ access_token: 'a' })];
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
    if (address !== provider.token_endpoint) return Response.json(found);
    asked.push(new URLSearchParams(String(body)));
    return tokens.clone();
  });
});
afterEach(() => vi.unstubAllGlobals());

it('sends a client secret only if there is one', async () => {
  await refresh(config, 'r', null);
  await refresh({ ...config, clientSecret: 's' }, 'r', 'is_imp_app:1 imp_app_id:7');
  expect(asked.map((form) => [form.get('client_secret'), form.get('acr_values')])).toEqual([
    [null, null],
    ['s', 'is_imp_app:1 imp_app_id:7'],
  ]);
});

it.each([
  ['accepts a code from the right issuer', provider, issuer, 1],
  ['refuses a code from another issuer', provider, 'https://elsewhere.example', 0],
  ['refuses a code without an issuer if the provider always sends one', provider, undefined, 0],
  [
    'accepts a code without an issuer if the provider never sends one',
    { ...provider, authorization_response_iss_parameter_supported: undefined },
    undefined,
    1,
  ],
  ['refuses the configuration of another issuer', { ...provider, issuer: 'https://elsewhere.example' }, issuer, 0],
])('%s', async (_title, discovered, iss, times) => {
  found = discovered;
  await exchangeCode(config, { code: 'c', iss }, 'v').catch(() => null);
  expect(asked).toHaveLength(times);
});

it.each([
  [400, '{"error":"invalid_grant"}', 'invalid_grant'],
  [503, '{"error":"Service Unavailable"}', 'Service Unavailable'],
  [503, '<html>', undefined],
])("rejects with the provider's status %i and the error code in %s", async (status, body, error) => {
  tokens = new Response(body, { status });
  await expect(refresh(config, 'r', null)).rejects.toEqual(new SignOnError(error, status));
});
