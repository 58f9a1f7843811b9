import { afterEach, expect, it, vi } from 'vitest';
import { ajax } from '#/data/core';
import { withLock } from '#/platform/withLock';
import { ownerOf } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { renewSession } from './renewSession';

const token = { access_token: `head.${btoa('{"sub":"u1"}')}.signature`, token_type: 'Bearer', refresh_token: 'r' };
vi.mock('#/platform/secureStore', () => ({ secureStore: { get: async () => JSON.stringify(token) } }));
vi.mock('#/platform/keyValueStore', () => ({ keyValueStore: { get: async () => null } }));
vi.mock('./storeSession', () => ({}));
vi.mock('#/ui-kit/navigation', () => ({ activeRouteName: () => 'Main', reset: vi.fn() }));

afterEach(() => vi.unstubAllGlobals());

it('stops waiting for a new token when the user signs out', async () => {
  const fetchMock = vi.fn(() => new Promise(() => undefined));
  vi.stubGlobal('fetch', fetchMock);
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  systemConst.signedInAs = ownerOf(token);
  ajax.setAuthorizationHeader('Bearer old');
  const renewed = renewSession('Bearer old');
  await vi.waitFor(() => expect(fetchMock).toHaveBeenCalled());
  ajax.setAuthorizationHeader(null);
  // The next start does the same.
  await withLock('session', async () => undefined);
  expect(await renewed).toBeNull();
});
