import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { settings } from '#/config/settings';
import { startServer } from './services';

const folder = mkdtempSync(path.join(tmpdir(), 'brellium-state-'));
afterAll(() => rmSync(folder, { recursive: true }));

test('keeps users signed in when the back end restarts', async () => {
  const env = { BRELLIUM_STATE: path.join(folder, 'state') };
  const getTokens = async (url: string, fields: Record<string, string>) => {
    const client = { client_id: settings.clientId, client_secret: settings.clientSecret };
    const body = new URLSearchParams({ ...client, ...fields });
    const response = await fetch(`${url}/Demo/idm/connect/token`, { method: 'POST', body });
    return (await response.json()) as { access_token: string; refresh_token: string };
  };

  const first = await startServer({ env });
  const tokens = await getTokens(first.url, { grant_type: 'password', username: 'ayse', password: 'Parola1' });
  await first.stop();

  const second = await startServer({ env });
  const headers = { Authorization: `Bearer ${tokens.access_token}` };
  const { status } = await fetch(`${second.url}/Demo/api/Users/Current`, { headers });
  const renewed = await getTokens(second.url, { grant_type: 'refresh_token', refresh_token: tokens.refresh_token });
  await second.stop();
  expect([status, renewed]).toEqual([200, expect.objectContaining({ access_token: expect.any(String) })]);
});
