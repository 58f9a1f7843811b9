import { lastValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { refusalOf } from './parseResponse';
import { post } from './calls';
import { createScreenStore, unhandledMutationFailure, type ScreenEpic } from './createScreenStore';
import { defineDomain } from './domain';
import { onDone, onFailure, onRefused, onUnknownOutcome } from './epics';
import { mockFetch } from './mockFetch';

const send = post<null, unknown>('/api/Things');
const { save } = defineDomain('ENDS', { save: send }, {}).actions;
const reason = { ErrorCode: '4001', ErrorMessages: ['No'] };
const body = JSON.stringify(reason);

it.each([
  ['an answer', 200, '{"IsError":false,"Data":1}', 'done'],
  ['a refusal that comes as a success', 200, JSON.stringify({ IsError: true, ...reason }), reason],
  ['a refusal', 400, body, reason],
  ['a refusal without a reason', 413, '<html>', {}],
  ["the server's own failure", 500, body, 'unknown'],
  ['an answer that cannot be read', 200, '', 'unknown'],
  ['no answer', 0, '', 'unknown'],
])('what is sent and gets %s has one end: %i %s', async (_what, status, text, end) => {
  if (status) mockFetch(status, text);
  else vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));

  const without = await lastValueFrom(send(null)).then(
    () => 'done',
    (error: unknown) => refusalOf(error) ?? 'unknown',
  );
  const ends: unknown[] = [];
  const store = createScreenStore({ currentInfo: {} }, [
    onDone(save, () => void ends.push('done')),
    onRefused(save, (refusal) => void ends.push(refusal)),
    onUnknownOutcome(save, () => void ends.push('unknown')),
  ]);
  store.dispatch(save.triggerWithName('currentInfo', null));
  await vi.waitFor(() => expect(store.getState().currentInfo.actionStatuses).toEqual({}));

  expect([without, ...ends]).toEqual(
    [end, end].map((one) => (typeof one === 'string' ? one : expect.objectContaining(one))),
  );
});

it('whoever hears no end of what they have sent from the page hears the usual words', async () => {
  mockFetch(400, body);
  const heard: unknown[] = [];
  const stop = unhandledMutationFailure.listen(({ refusal }) => void heard.push(refusal));
  const refused = onRefused(save, () => void heard.push('page'));
  const send = (...steps: ScreenEpic[]) => createScreenStore({ currentInfo: {} }, steps).sendRequest(save, null);
  for (const step of [onUnknownOutcome(save, () => null), refused]) await send(step);
  mockFetch(500);
  await send(refused);
  stop();
  expect(heard).toEqual([reason, 'page', null]);
});

it('no step takes what may have got through for a failure', () => {
  expect(() => onFailure(save, () => null)).toThrow('onUnknownOutcome');
});
