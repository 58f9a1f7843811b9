import { expect, it } from 'vitest';
import { completeLink, isSafeLink } from './checkedLink';
import { decodeJwt } from './decodeJwt';
import { syncStoreOver } from './syncStoreValues';

it('tells the string "true" from the boolean', () => {
  const values = new Map<string, string>();
  const store = syncStoreOver({
    get: (key) => values.get(key) ?? null,
    set: (key, value) => values.set(key, value),
    remove: (key) => values.delete(key),
    clear: () => values.clear(),
  });
  store.set('text', 'true');
  store.set('flag', true);
  expect([store.getString('text'), store.getBoolean('text')]).toEqual(['true', undefined]);
  expect([store.getString('flag'), store.getBoolean('flag')]).toEqual([undefined, true]);
  store.clear();
  expect(store.getBoolean('flag')).toBeUndefined();
});

it.each([
  ['browser', false],
  ['phone', true],
])('keeps changes in memory that a full %s cannot store', (_device, keeps) => {
  const values = new Map<string, string>();
  let isFull = false;
  const refuse = () => {
    throw new Error('Full');
  };
  const open = () =>
    syncStoreOver({
      get: (key) => values.get(key) ?? null,
      set: (key, value) => (isFull ? refuse() : values.set(key, value)),
      remove: (key) => (isFull && keeps ? refuse() : values.delete(key)),
      clear: () => values.clear(),
    });
  const store = open();
  store.set('text', 'old');
  isFull = true;
  store.set('text', 'new');
  expect(store.getString('text')).toBe('new');
  // A full browser can still remove the old value.
  expect(open().getString('text')).toBe(keeps ? 'old' : undefined);
  isFull = false;
  store.set('text', 'newest');
  expect([store.getString('text'), open().getString('text')]).toEqual(['newest', 'newest']);
  isFull = true;
  store.set('text', 'last');
  store.remove('text');
  expect(store.getString('text')).toBeUndefined();
});

it('only decodes valid tokens, including Turkish names', () => {
  const payload = Buffer.from(JSON.stringify({ name: 'Ayşe Işık' })).toString('base64url');
  expect(decodeJwt(`head.${payload}.signature`)).toEqual({ name: 'Ayşe Işık' });
  expect([undefined, '', 'a.b', 'a.!!.c', `a.${btoa('7')}.c`].map((token) => decodeJwt(token))).toEqual(
    Array(5).fill(null),
  );
});

it.each([
  ['https://brellium.test/x', true],
  ['mailto:a@b.c', true],
  ['whatsapp://send?text=a', true],
  ['VELMORA://main', true],
  ['javascript:alert(1)', false],
  [' javascript:alert(1)', false],
  ['file:///etc/passwd', false],
  ['intent://x#Intent;end', false],
  ['www.brellium.test', true],
  ['no link', false],
])('decides whether %s is a safe link: %s', (url, isSafe) => {
  expect(isSafeLink(completeLink(url))).toBe(isSafe);
});
