import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ajax } from '#/data/core';
import { withLock } from '#/platform/withLock';
import { ownerOf } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import { reset } from '#/ui-kit/navigation';
import { renewSession } from './renewSession';

const token = { access_token: `head.${btoa('{"sub":"u1"}')}.signature`, token_type: 'Bearer', refresh_token: 'r' };
vi.mock('#/platform/secureStore', () => ({
  secureStore: { get: async () => JSON.stringify(token), set: async () => undefined },
}));
vi.mock('#/platform/keyValueStore', () => ({ keyValueStore: { get: async () => null } }));
vi.mock('./storeSession', () => ({
  authorizeRequests: ({ access_token }: typeof token) => ajax.setAuthorizationHeader(`Bearer ${access_token}`),
}));
vi.mock('#/ui-kit/navigation', () => ({ activeRouteName: () => 'Main', reset: vi.fn() }));

let old = 'Bearer 0';
beforeEach(({ task }) => {
  old = `Bearer ${task.id}`;
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  systemConst.signedInAs = ownerOf(token);
  ajax.setAuthorizationHeader(old);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.mocked(reset).mockClear();
});

type Answer = [status: number, body: string] | 'lost' | 'none';
const renewed: Answer = [200, JSON.stringify(token)];
const unavailable = '{"status":503,"error":"Service Unavailable"}';

/** Answers the requests one after another, and returns a list that counts them. */
function answerWith(...answers: Answer[]): unknown[] {
  const sent: unknown[] = [];
  vi.stubGlobal('fetch', async (url: string) => {
    const answer = answers[sent.push(url) - 1] ?? 'none';
    if (answer === 'none') return new Promise(() => undefined);
    if (answer === 'lost') throw new TypeError('Failed to fetch');
    return new Response(answer[1], { status: answer[0] });
  });
  return sent;
}

it.each<[string, Answer[], afterMs: number, outcome: 'renewed' | 'failed' | 'over', requests: number]>([
  ['a lost response', ['lost', renewed], 1000, 'renewed', 2],
  ['two lost responses', ['lost', [504, ''], renewed], 5000, 'renewed', 3],
  ['no response within 20 s', ['none', renewed], 21_000, 'renewed', 2],
  ['no connection', ['lost', 'lost', 'lost'], 5000, 'failed', 3],
  ['a gateway that is down', [[503, unavailable]], 0, 'failed', 1],
  ['a server error', [[500, '{"error":"server_error"}']], 0, 'failed', 1],
  ['too many requests', [[429, '{"error":"slow_down"}']], 0, 'failed', 1],
  ['a firewall', [[403, '{"error":"Forbidden"}']], 0, 'failed', 1],
  ['an ended session', [[400, '{"error":"invalid_grant"}']], 0, 'over', 1],
  ['an unknown client', [[400, '{"error":"invalid_client"}']], 0, 'over', 1],
])('renews the token, keeps the session or ends it after %s', async (_what, answers, afterMs, outcome, requests) => {
  const sent = answerWith(...answers);
  let result: string | null | undefined;
  void renewSession(old).then((authorization) => (result = authorization));
  await vi.advanceTimersByTimeAsync(afterMs);
  expect(result).toBe({ renewed: `Bearer ${token.access_token}`, failed: null, over: undefined }[outcome]);
  expect(sent).toHaveLength(requests);
  expect(vi.mocked(reset).mock.calls).toEqual(outcome === 'over' ? [['Splash']] : []);
});

it('stops waiting for a new token when the user signs out', async () => {
  const sent = answerWith('none');
  const result = renewSession(old);
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  ajax.setAuthorizationHeader(null);
  // The next start does the same.
  await withLock('session', async () => undefined);
  expect(await result).toBeNull();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sent).toHaveLength(1);
});
