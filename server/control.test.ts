import { get } from 'node:http';
import { expect, test } from 'vitest';
import type { User } from '#/data/records';
import { runBackEnd } from './testClient';

const backEnd = runBackEnd();

test('a switch that cannot do what it is told says so', async () => {
  expect(await backEnd.send('GET', '/_control/sell?user=nobody')).toMatchObject({ status: 400 });
  expect(await backEnd.send('GET', '/_control/nothing')).toMatchObject({ status: 400 });
});

test('a firm that starts afresh speaks its first language again', async () => {
  const language = async () => {
    const token = await backEnd.signIn();
    return (await backEnd.get<User>('/api/Users/Current', token)).DefaultLangCode;
  };
  await backEnd.control('language?lang=en-US');
  expect(await language()).toBe('en-US');
  await backEnd.control('reset');
  expect(await language()).toBe('tr-TR');
});

test.each([
  ['a test', {}, 200],
  ['the address bar', { 'sec-fetch-site': 'none' }, 200],
  ['a picture on somebody else’s page', { 'sec-fetch-site': 'cross-site' }, 403],
  ['a page whose name leads to this machine', { host: 'elsewhere.test', 'sec-fetch-site': 'same-origin' }, 403],
])('the switches answer %s with %o: %i', async (_who, headers, status) => {
  const answered = new Promise((resolve) =>
    get(`${backEnd.origin()}/_control/clear`, { headers }, (answer) => resolve(answer.resume().statusCode)),
  );
  expect(await answered).toBe(status);
});
