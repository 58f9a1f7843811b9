import { get } from 'node:http';
import { expect, test } from 'vitest';
import { runBackEnd } from './testClient';

const backEnd = runBackEnd();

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
