import { createHash } from 'node:crypto';
import { beforeEach, expect, test } from 'vitest';
import { settings } from '#/config/settings';
import type { TokenResponse } from '#/data/records';
import { runBackEnd } from './testClient';

const { send, grant, get, control, signIn, origin } = runBackEnd();

beforeEach(() => control('reset?all=true'));

const claimsOf = (token: string) =>
  JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as unknown;

const guestToken = async () =>
  (
    (await grant({ grant_type: 'client_credentials', client_id: settings.guestClientId }))
      .body as TokenResponse
  ).access_token as string;

test('a password signs in, with the claims that choose theme, language and roles', async () => {
  const claims = claimsOf(await signIn('selin@390'));
  expect(claims).toMatchObject({
    tnt_id: 390,
    app_id: 3901,
    tnt_locale: 'tr-TR',
    name: 'Selin Eren',
    role: ['MNG', 'AAD'],
  });
  expect(claimsOf(await signIn('zeynep'))).not.toHaveProperty('app_id');
});

test('wrong passwords, wrong secrets and unknown grants are refused', async () => {
  const ayse = { grant_type: 'password', username: 'ayse', password: 'Parola1' };
  expect(await grant({ ...ayse, password: 'parola1' })).toMatchObject({
    status: 400,
    body: { error: 'invalid_grant' },
  });
  expect(await grant({ ...ayse, client_secret: 'x' })).toMatchObject({
    status: 400,
    body: { error: 'invalid_client' },
  });
  expect(await grant({ ...ayse, grant_type: 'constructor' })).toMatchObject({
    status: 400,
    body: { error: 'unsupported_grant_type' },
  });
});

test('a password that has to change is changed while signing in', async () => {
  const mehmet = { grant_type: 'password', username: 'mehmet', password: 'Eski1' };
  expect(await grant(mehmet)).toMatchObject({ status: 400, body: { ErrorCode: '10001' } });
  expect(await grant({ ...mehmet, new_password: 'kisa1' })).toMatchObject({
    status: 400,
    body: { ErrorCode: '1010' },
  });
  expect((await grant({ ...mehmet, new_password: 'Abcde1' })).status).toBe(200);
  expect((await grant(mehmet)).status).toBe(400);
  expect(await signIn('mehmet', 'Abcde1')).toBeTruthy();
});

test('a refresh token is replaced; an old one that turns up later ends the session', async () => {
  const refresh = (refresh_token: string) => grant({ grant_type: 'refresh_token', refresh_token });
  const first = (await grant({ grant_type: 'password', username: 'ayse', password: 'Parola1' }))
    .body as TokenResponse;
  const second = (await refresh(first.refresh_token as string)).body as TokenResponse;
  expect(second.refresh_token).not.toBe(first.refresh_token);
  // Two starts at once send the same token.
  expect((await refresh(first.refresh_token as string)).status).toBe(200);

  await control('clock?minutes=2');
  expect(await refresh(first.refresh_token as string)).toMatchObject({
    status: 400,
    body: { error: expect.stringContaining('refresh_token') },
  });
  expect((await refresh(second.refresh_token as string)).status).toBe(400);
});

test('an administrator acts as somebody else and finds back; nobody else may', async () => {
  const asMember = async (username: string) => {
    const tokens = (await grant({ grant_type: 'password', username, password: 'Parola1' }))
      .body as TokenResponse;
    return grant({
      grant_type: 'refresh_token',
      refresh_token: tokens.refresh_token as string,
      acr_values: 'is_imp_sub:1 imp_sub:u7',
    });
  };
  const acting = (await asMember('selin')).body as TokenResponse;
  expect(await get('/api/AuthInfo', acting.access_token as string)).toMatchObject({
    User: { PartyUId: 'u7', IsImpersonating: true },
  });
  const back = (await grant({ grant_type: 'refresh_token', refresh_token: acting.refresh_token as string }))
    .body as TokenResponse;
  expect(await get('/api/AuthInfo', back.access_token as string)).toMatchObject({
    User: { PartyUId: 'u3', IsImpersonating: false },
  });
  expect((await asMember('ayse')).status).toBe(400);
});

test('a code signs in once, and a forgotten password is set with it', async () => {
  const token = await guestToken();
  const ask = () =>
    send('POST', '/idm/api/email/login', { token, body: { EmailAddress: 'ayse@brellium.test' } });
  expect(
    (await send('POST', '/idm/api/email/login', { body: { EmailAddress: 'ayse@brellium.test' } })).status,
  ).toBe(401);
  expect((await ask()).body).toMatchObject({ IsError: false });
  expect((await ask()).body, 'one is on its way already').toEqual({ IsError: true, ErrorCode: '' });

  const { code } = await control<{ code: string }>('code');
  const form = {
    grant_type: 'email_token',
    email: 'ayse@brellium.test',
    password: 'Yeni12',
    verification_token: code,
  };
  expect((await grant({ ...form, verification_token: code === '000000' ? '1' : '000000' })).status).toBe(400);
  expect((await grant(form)).status).toBe(200);
  expect((await grant(form)).status).toBe(400);
  expect(await signIn('ayse', 'Yeni12')).toBeTruthy();
});

test('single sign-on gives a code only to the own page and only to whoever can prove having asked', async () => {
  const verifier = 'a-long-verifier-that-only-the-page-knows';
  const redirect_uri = `${origin()}/Demo/`;
  const wish = {
    client_id: settings.signOnClientId,
    redirect_uri,
    response_type: 'code',
    scope: 'openid',
    state: 's1',
    code_challenge: createHash('sha256').update(verifier).digest('base64url'),
    code_challenge_method: 'S256',
  };
  const signOn = (fields: Record<string, string>) =>
    send('POST', '/idm/connect/authorize', {
      body: new URLSearchParams({ ...wish, username: 'ayse', password: 'Parola1', ...fields }),
    });
  expect((await signOn({ redirect_uri: 'https://elsewhere.test/' })).status).toBe(400);

  const exchange = async (code_verifier: string) => {
    const code = new URL((await signOn({})).headers.get('location') ?? '').searchParams.get('code') ?? '';
    const client = { client_id: settings.signOnClientId, client_secret: settings.signOnClientSecret };
    return grant({ ...client, grant_type: 'authorization_code', code, redirect_uri, code_verifier });
  };
  expect((await exchange('guessed')).status).toBe(400);
  expect((await exchange(verifier)).body).toMatchObject({
    access_token: expect.any(String),
    id_token: expect.any(String),
  });
});
