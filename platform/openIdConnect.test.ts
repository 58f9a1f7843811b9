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
let tokens: object;

beforeEach(() => {
  [asked, found, tokens] = [[], provider, { access_token: 'a' }];
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
    if (address === provider.token_endpoint) asked.push(new URLSearchParams(String(body)));
    return Response.json(address === provider.token_endpoint ? tokens : found);
  });
});
afterEach(() => vi.unstubAllGlobals());

it('sends a secret only where the client has one', async () => {
  await refresh(config, 'r', null);
  await refresh({ ...config, clientSecret: 's' }, 'r', 'is_imp_app:1 imp_app_id:7');
  expect(asked.map((form) => [form.get('client_secret'), form.get('acr_values')])).toEqual([
    [null, null],
    ['s', 'is_imp_app:1 imp_app_id:7'],
  ]);
});

it.each([
  ['the provider that was asked', provider, issuer, 1],
  ['another one', provider, 'https://elsewhere.example', 0],
  ['nobody, though it names itself', provider, undefined, 0],
  [
    'nobody, as it never does',
    { ...provider, authorization_response_iss_parameter_supported: undefined },
    undefined,
    1,
  ],
  ['an address that belongs to another one', { ...provider, issuer: 'https://elsewhere.example' }, issuer, 0],
])('redeems a code from %s, or not', async (_whom, discovered, iss, times) => {
  found = discovered;
  await exchangeCode(config, { code: 'c', iss }, 'v').catch(() => null);
  expect(asked).toHaveLength(times);
});

it('tells a refusal from a failure', async () => {
  tokens = { error: 'invalid_grant' };
  await expect(refresh(config, 'r', null)).rejects.toEqual(new SignOnError('invalid_grant'));
});
