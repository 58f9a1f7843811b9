/*
 * Checks sign-in, token refresh, impersonation, one-time codes and the browser sign-on through
 * HTTP requests to the back end. Most tests ask for tokens with `grant` and then look at the
 * status, the error body or the claims inside the token. The order of requests within a test
 * matters, because passwords, codes and refresh tokens change with use.
 */
import { createHash } from 'node:crypto';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { settings } from '#/config/settings';
import type { TokenResponse } from '#/data/records';
import { runBackEnd } from './testClient';

const { send, grant, get, control, signIn, origin } = runBackEnd();

// The tests change passwords and use up codes, so each one needs fresh data.
beforeEach(() => control('reset?all=true'));

/**
 * Decodes the middle part of the token, its payload, without checking the signature.
 */
const claimsOf = (token: string) =>
  JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as unknown;

const guestToken = async () =>
  ((await grant({ grant_type: 'client_credentials', client_id: settings.guestClientId })).body as TokenResponse)
    .access_token as string;

test('issues a token with tenant, app, language and roles for a password', async () => {
  // The part after "@" chooses the tenant, here 390.
  const claims = claimsOf(await signIn('selin@390'));
  expect(claims).toMatchObject({
    tnt_id: 390,
    app_id: 3901,
    tnt_locale: 'tr-TR',
    name: 'Selin Eren',
    role: ['MNG', 'AAD'],
  });
  // The app claims are left out for a person without an app.
  expect(claimsOf(await signIn('zeynep'))).not.toHaveProperty('app_id');
});

test('refuses wrong passwords, wrong secrets and unknown grant types', async () => {
  const ayse = { grant_type: 'password', username: 'ayse', password: 'Parola1' };
  expect(await grant({ ...ayse, password: 'parola1' })).toMatchObject({
    status: 400,
    body: { error: 'invalid_grant' },
  });
  expect(await grant({ ...ayse, client_secret: 'x' })).toMatchObject({
    status: 401,
    body: { error: 'invalid_client' },
  });
  // Every plain object inherits "constructor", so a careless lookup by name would find a grant
  // here.
  expect(await grant({ ...ayse, grant_type: 'constructor' })).toMatchObject({
    status: 400,
    body: { error: 'unsupported_grant_type' },
  });
});

test('changes an expired password during the sign-in', async () => {
  const mehmet = { grant_type: 'password', username: 'mehmet', password: 'Eski1' };
  // The old password is right, but it has to be changed first, which the app recognizes by this
  // code.
  expect(await grant(mehmet)).toMatchObject({ status: 400, body: { ErrorCode: '10001' } });
  // A refused new password changes nothing: the next request still signs in with the old one.
  expect(await grant({ ...mehmet, new_password: 'kisa1' })).toMatchObject({
    status: 400,
    body: { ErrorCode: '1010' },
  });
  expect((await grant({ ...mehmet, new_password: 'Abcde1' })).status).toBe(200);
  expect((await grant(mehmet)).status).toBe(400);
  expect(await signIn('mehmet', 'Abcde1')).toBeTruthy();
});

test('accepts a used refresh token for one more minute, and then ends the session', async () => {
  const refresh = (refresh_token = '', client = {}) => grant({ grant_type: 'refresh_token', refresh_token, ...client });
  const first = (await grant({ grant_type: 'password', username: 'ayse', password: 'Parola1' })).body as TokenResponse;
  const other = { client_id: settings.signOnClientId, client_secret: settings.signOnClientSecret };
  const over = { status: 400, body: { error: 'invalid_grant' } };
  // Another client can't use the token, and its attempt doesn't use the token up either.
  expect(await refresh(first.refresh_token, other)).toMatchObject(over);
  // The first use replaces the token. The same one works again right after, so a client that lost
  // the answer can repeat its request.
  await refresh(first.refresh_token);
  const second = (await refresh(first.refresh_token)).body as TokenResponse;
  expect(second.refresh_token).toEqual(expect.any(String));
  // Stops the time at 61 seconds from now, one second past the minute.
  const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  onTestFinished(() => later.mockRestore());
  expect(await refresh(first.refresh_token)).toMatchObject(over);
  // This token was never used. It fails because the late reuse of the first one has ended the
  // whole session.
  expect(await refresh(second.refresh_token)).toMatchObject(over);
});

test('lets only administrators impersonate other users', async () => {
  // Signs in normally, and then asks for user u7 and app 1002 in a refresh.
  const asMember = async (username: string) => {
    const tokens = (await grant({ grant_type: 'password', username, password: 'Parola1' })).body as TokenResponse;
    return grant({
      grant_type: 'refresh_token',
      refresh_token: tokens.refresh_token as string,
      acr_values: 'is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:1002',
    });
  };
  const acting = (await asMember('selin')).body as TokenResponse;
  expect(claimsOf(acting.access_token as string)).toMatchObject({ app_id: 1002 });
  expect(await get('/api/AuthInfo', acting.access_token as string)).toMatchObject({
    User: { PartyUId: 'u7', IsImpersonating: true },
  });
  // Without `acr_values` the refresh returns to the administrator, whom the refresh token still
  // names, and to the tenant's first app.
  const back = (await grant({ grant_type: 'refresh_token', refresh_token: acting.refresh_token as string }))
    .body as TokenResponse;
  expect(await get('/api/AuthInfo', back.access_token as string)).toMatchObject({
    User: { PartyUId: 'u3', IsImpersonating: false },
  });
  expect(claimsOf(back.access_token as string)).toMatchObject({ app_id: 1001 });
  // Ayşe lacks the role "AAD", so `switched` refuses and the refresh fails.
  expect((await asMember('ayse')).status).toBe(400);
});

test('accepts a one-time code once, and sets the new password', async () => {
  const token = await guestToken();
  const ask = () => send('POST', '/idm/api/email/login', { token, body: { EmailAddress: 'ayse@brellium.test' } });
  // Even a guest needs a token to ask for a code.
  expect((await send('POST', '/idm/api/email/login', { body: { EmailAddress: 'ayse@brellium.test' } })).status).toBe(
    401,
  );
  expect((await ask()).body).toMatchObject({ IsError: false });
  // The second request comes within the pause of 30 seconds, so no new code replaces the first.
  expect((await ask()).body, 'a code has already been sent').toEqual({ IsError: true, ErrorCode: '' });

  const { code } = await control<{ code: string }>('code');
  const form = {
    grant_type: 'email_token',
    email: 'ayse@brellium.test',
    password: 'Yeni12',
    verification_token: code,
  };
  // Makes sure that the code is wrong: if the real one happens to be "000000", it sends "1". One
  // wrong try of five leaves the real code valid.
  expect((await grant({ ...form, verification_token: code === '000000' ? '1' : '000000' })).status).toBe(400);
  expect((await grant(form)).status).toBe(200);
  expect((await grant(form)).status).toBe(400);
  // "Yeni12" isn't a UUID, so the grant has stored it as the new password.
  expect(await signIn('ayse', 'Yeni12')).toBeTruthy();
});

test('signs on only for known redirect addresses, with PKCE', async () => {
  // PKCE demands 43 to 128 characters; this has 46.
  const verifier = 'a-long-verifier-that-only-the-page-knows-about';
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
  /** Follows the provider's redirects with cookies, like a browser, until one leads back to the app. */
  const signOn = async (fields: Record<string, string>) => {
    const cookies = new Map<string, string>();
    let address = `${origin()}/Demo/idm/connect/authorize?${new URLSearchParams({ ...wish, ...fields }).toString()}`;
    for (;;) {
      const isForm = address.includes('/sign-in/');
      // Redirects are followed by hand, because `fetch` keeps no cookies between requests.
      const answer = await fetch(address, {
        redirect: 'manual',
        headers: { Cookie: [...cookies].map((pair) => pair.join('=')).join('; ') },
        ...(isForm && { method: 'POST', body: new URLSearchParams({ username: 'ayse', password: 'Parola1' }) }),
      });
      for (const [, name = '', value = ''] of answer.headers
        .getSetCookie()
        .map((one) => /^([^=]+)=([^;]*)/.exec(one) ?? [])) {
        // A later cookie of the same name replaces the earlier one. Attributes such as the path
        // are ignored.
        cookies.set(name, value);
      }
      const next = answer.headers.get('location');
      // An answer without a redirect ends the walk, for example the error page for an unknown
      // address.
      if (!next) return { status: answer.status, code: '' };
      address = new URL(next, address).href;
      // Stops before loading the app's page, since the code is already in the address.
      if (address.startsWith(`${redirect_uri}?`)) {
        return { status: answer.status, code: new URL(address).searchParams.get('code') ?? '' };
      }
    }
  };
  expect((await signOn({ redirect_uri: 'https://elsewhere.test/' })).status).toBe(400);

  // Signs on anew for each call, so that the failed exchange can't spoil the code of the next one.
  const exchange = async (code_verifier: string) => {
    const client = { client_id: settings.signOnClientId, client_secret: settings.signOnClientSecret };
    return grant({
      ...client,
      grant_type: 'authorization_code',
      code: (await signOn({})).code,
      redirect_uri,
      code_verifier,
    });
  };
  expect((await exchange(`${verifier}-guessed`)).status).toBe(400);
  expect((await exchange(verifier)).body).toMatchObject({
    access_token: expect.any(String),
    refresh_token: expect.any(String),
    id_token: expect.any(String),
  });
});
