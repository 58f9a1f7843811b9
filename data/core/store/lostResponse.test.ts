/*
 * Checks that a mutation ends in exactly one of three outcomes: done, refused by the server, or
 * unknown because the server may have applied it. Each response goes through the bare call and
 * through a screen store with its epics, and both must agree. Further tests cover the payload
 * after a response without data and the failures that reach `unhandledMutationFailure`.
 */
import { lastValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { refusalOf } from '../parseResponse';
import { post } from '../calls';
import { createScreenStore } from './createScreenStore';
import { unhandledMutationFailure } from './handleResponse';
import { defineDomain } from '../domain';
import { onDone, onFailure, onRefused, onUnknownOutcome, type ScreenEpic } from '../epics';
import { mockFetch } from '../mockFetch';

const send = post<null, unknown>('/api/Things');
const { save } = defineDomain('ENDS', { save: send }, {}).actions;
const reason = { ErrorCode: '4001', ErrorMessages: ['No'] };
const body = JSON.stringify(reason);

// The status alone doesn't decide: `IsError` makes a 200 or 201 a refusal, while the same body
// with status 500 leaves the outcome unknown. A single message becomes an array, and messages that
// aren't strings are dropped.
it.each([
  ['a response', 200, '{"IsError":false,"Data":1}', 'done'],
  ['a response with another success status', 201, '{"Data":1}', 'done'],
  ['an empty response', 200, '', 'done'],
  ['no content', 204, '', 'done'],
  ['null', 200, 'null', 'done'],
  ['a word', 202, 'Accepted', 'done'],
  ['a refusal with status 201', 201, JSON.stringify({ IsError: true, ...reason }), reason],
  ['a refusal with one message', 400, '{"ErrorCode":"4001","ErrorMessages":"No"}', reason],
  ['a refusal with records as messages', 400, '{"ErrorMessages":[{"Text":"No"}]}', { ErrorMessages: [] }],
  ['a refusal with status 200', 200, JSON.stringify({ IsError: true, ...reason }), reason],
  ['a refusal', 400, body, reason],
  ['a refusal without a reason', 413, '<html>', {}],
  ['a server error', 500, body, 'unknown'],
  ["another server's page", 200, '<!DOCTYPE html>', 'unknown'],
  ['half a response', 200, '{"Data":', 'unknown'],
  ['no response', 0, '', 'unknown'],
])('reports one outcome of a mutation after %s: %i %s', async (_what, status, text, outcome) => {
  // Status 0 stands for a request without a response: `fetch` itself rejects.
  if (status) mockFetch(status, text);
  else vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));

  const withoutStore = await lastValueFrom(send(null)).then(
    () => 'done',
    (error: unknown) => refusalOf(error) ?? 'unknown',
  );
  const outcomes: unknown[] = [];
  const store = createScreenStore({ currentInfo: {} }, [
    onDone(save, () => void outcomes.push('done')),
    onRefused(save, (refusal) => void outcomes.push(refusal)),
    onUnknownOutcome(save, () => void outcomes.push('unknown')),
  ]);
  store.dispatch(save.triggerWithName('currentInfo', null));
  await vi.waitFor(() => expect(store.getState().currentInfo.actionStatuses).toEqual({}));

  // Comparing the whole array also fails if two epics run for one response, or none. A refusal may
  // have more fields than the expected ones, such as `IsError`.
  expect([withoutStore, ...outcomes]).toEqual(
    [outcome, outcome].map((one) => (typeof one === 'string' ? one : expect.objectContaining(one))),
  );
});

it.each(['', 'null', 'OK'])('gives callers of a mutation an object after the response "%s"', async (text) => {
  mockFetch(200, text);
  expect(await lastValueFrom(send(null))).toEqual({});
});

it('emits failures that no epic of the screen handles', async () => {
  mockFetch(400, body);
  const events: unknown[] = [];
  const stop = unhandledMutationFailure.listen(({ refusal }) => void events.push(refusal));
  const refused = onRefused(save, () => void events.push('epic'));
  // Creates a new store for each call, so only the given epics can handle the failure.
  const send = (...steps: ScreenEpic[]) => createScreenStore({ currentInfo: {} }, steps).sendRequest(save, null);
  for (const step of [onUnknownOutcome(save, () => null), refused]) await send(step);
  mockFetch(500);
  await send(refused);
  stop();
  // The first refusal meets only `onUnknownOutcome` and is emitted, the second reaches its epic,
  // and the 500 is emitted as null because `onRefused` doesn't cover it.
  expect(events).toEqual([reason, 'epic', null]);
});

it('refuses `onFailure` for mutations', () => {
  expect(() => onFailure(save, () => null)).toThrow('onUnknownOutcome');
});
