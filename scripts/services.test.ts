/*
 * Checks that a sign-in outlasts a restart of the back end, while a session that was ended stays
 * ended. Two servers run one after the other with the same state path, and tokens from the first
 * are tried on the second.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { settings } from '#/config/settings';
import { startServer } from './services';

/**
 * A fresh folder for each run, so the first server finds no sessions from earlier.
 */
const folder = mkdtempSync(path.join(tmpdir(), 'brellium-state-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * The fields choose the kind of request: a password signs in, a refresh token renews.
 */
async function getTokens(url: string, fields: Record<string, string>) {
  const client = { client_id: settings.clientId, client_secret: settings.clientSecret };
  const body = new URLSearchParams({ ...client, ...fields });
  const response = await fetch(`${url}/Demo/idm/connect/token`, { method: 'POST', body });
  return (await response.json()) as { access_token: string; refresh_token: string };
}

test('keeps sessions when the back end restarts', async () => {
  const env = { BRELLIUM_STATE: path.join(folder, 'state') };
  const signIn = (url: string, username: string) =>
    getTokens(url, { grant_type: 'password', username, password: 'Parola1' });

  const first = await startServer({ env });
  const tokens = await signIn(first.url, 'ayse');
  const endedTokens = await signIn(first.url, 'kemal');
  // Ends this session before the restart, so the 401 below shows that the second server doesn't
  // revive it.
  await fetch(`${first.url}/Demo/_control/sign-out?user=kemal`, { method: 'POST' });
  await first.stop();

  const second = await startServer({ env });
  const statusWith = async ({ access_token }: { access_token: string }) => {
    const headers = { Authorization: `Bearer ${access_token}` };
    return (await fetch(`${second.url}/Demo/api/Users/Current`, { headers })).status;
  };
  const statuses = [await statusWith(tokens), await statusWith(endedTokens)];
  const renewed = await getTokens(second.url, { grant_type: 'refresh_token', refresh_token: tokens.refresh_token });
  await second.stop();
  expect(statuses).toEqual([200, 401]);
  expect(renewed).toEqual(expect.objectContaining({ access_token: expect.any(String) }));
});
