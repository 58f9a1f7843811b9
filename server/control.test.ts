/*
 * Exercises the control switches over HTTP against one shared back end, and checks each effect in
 * a later answer instead of in the server's own state. The tests run in order on the same tenant,
 * so each one sets or resets what it depends on.
 */
import { get } from 'node:http';
import { expect, test } from 'vitest';
import type { User } from '#/data/records';
import { runBackEnd } from './testClient';

const backEnd = runBackEnd();

test('refuses an unknown switch or value', async () => {
  expect(await backEnd.send('GET', '/_control/sell?user=nobody')).toMatchObject({ status: 400 });
  expect(await backEnd.send('GET', '/_control/nothing')).toMatchObject({ status: 400 });
});

test('resets the language of the tenant', async () => {
  const language = async () => {
    const token = await backEnd.signIn();
    return (await backEnd.get<User>('/api/Users/Current', token)).DefaultLangCode;
  };
  await backEnd.control('language?lang=en-US');
  expect(await language()).toBe('en-US');
  await backEnd.control('reset');
  expect(await language()).toBe('tr-TR');
});

test('signs everybody out when the sessions are reset, too', async () => {
  const signIn = () => backEnd.grant({ grant_type: 'password', username: 'ayse', password: 'Parola1' });
  const { access_token: token, refresh_token } = (await signIn()).body as Record<string, string>;
  // The switch has to end both tokens: the API then answers the access token with 401, and the
  // identity server answers the refresh token with 400.
  await backEnd.control('reset?all=true');
  expect(await backEnd.send('GET', '/api/Users/Current', { token })).toMatchObject({ status: 401 });
  const refresh = { grant_type: 'refresh_token', refresh_token: refresh_token! };
  expect(await backEnd.grant(refresh)).toMatchObject({ status: 400 });
});

// The last two cases fail at different checks. "cross-site" is refused by its Sec-Fetch-Site
// header, while "same-origin" passes that check and is refused only because of its Host.
test.each([
  ['a test', {}, 200],
  ['the address bar', { 'sec-fetch-site': 'none' }, 200],
  ['an image on another site', { 'sec-fetch-site': 'cross-site' }, 403],
  ['another site after DNS rebinding', { host: 'elsewhere.test', 'sec-fetch-site': 'same-origin' }, 403],
])('answers a switch from %s with %o: %i', async (_who, headers, status) => {
  // Uses node:http to set the Host header itself. Calling resume() discards the body, as only the
  // status matters.
  const answered = new Promise((resolve) =>
    get(`${backEnd.origin()}/_control/clear`, { headers }, (answer) => resolve(answer.resume().statusCode)),
  );
  expect(await answered).toBe(status);
});
