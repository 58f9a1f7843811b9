import { type Observable, Subject } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { RequestError } from '../ajax';
import { type Call, withOptions } from '../calls';
import { createScreenStore, resetScreenStores } from './createScreenStore';
import { unhandledMutationFailure } from './handleResponse';
import { defineDomain } from '../domain';
import { focusedScreen } from '../screenHandle';
import { onSuccess } from '../epics';
import { reducer } from '../reducers';

/** The sent requests with the subjects of their responses. */
const sent: [payload: string, response: Subject<string>][] = [];
const call = (payload: string): Observable<string> => {
  const response = new Subject<string>();
  sent.push([payload, response]);
  return response;
};
const writing: Call<string, string> = Object.assign((payload: string) => call(payload), { isMutation: true as const });
const reading: Call<string, string> = Object.assign((payload: string) => call(payload), { isQuery: true as const });
const isElsewhere = { type: 'ELSEWHERE' };
const { actions } = defineDomain(
  'ATTEMPT',
  { join: writing, begin: writing, load: reading, other: withOptions(writing, { replaceWith: () => isElsewhere }) },
  {},
);
const cancelled = { isSuccess: false, refusal: null, isCancelled: true };
const refusal = { ErrorCode: '9009', ErrorMessages: ['No'] };

beforeEach(() => {
  resetScreenStores();
  sent.length = 0;
});
const sentPayloads = () => sent.map(([what]) => what);
const responseTo = (what: string) => sent.find(([one]) => one === what)![1];
const respond = (what: string) => {
  responseTo(what).next('yes');
  responseTo(what).complete();
};
const aStore = () => {
  const store = createScreenStore({ currentInfo: { loaded: reducer<string | null>(null, actions.load) } });
  store.screen = focusedScreen();
  return store;
};

/** Sends a second request after the response to the first, as functions do that run after a press. */
async function joinAndBegin(store: ReturnType<typeof aStore>) {
  const { sendSilently } = store.in('currentInfo');
  const joined = await sendSilently(actions.join, 'join');
  return joined.isSuccess ? sendSilently(actions.begin, 'begin') : joined;
}

it('sends the next request of a press although its screen is closed', async () => {
  const store = aStore();
  const end = joinAndBegin(store);
  store.screen?.close();
  store.dispose();
  respond('join');
  await expect.poll(sentPayloads).toEqual(['join', 'begin']);
  respond('begin');
  expect(await end).toEqual({ isSuccess: true, data: 'yes' });
});

it.each(['closed', 'open'])('sends nothing more after the user has changed (old screen %s)', async (page) => {
  const store = aStore();
  const end = joinAndBegin(store);
  respond('join');
  if (page === 'closed') store.screen?.close();
  resetScreenStores();
  store.screen = focusedScreen();
  expect(await end).toEqual(cancelled);
  expect(sentPayloads()).toEqual(['join']);
});

it.each([
  ['its screen is closed', (store: ReturnType<typeof aStore>) => store.dispose()],
  ['its user signs out', () => resetScreenStores()],
])('cancels a running query when %s', async (_when, happens) => {
  const store = aStore();
  const end = store.sendSilently(actions.load, 'load');
  happens(store);
  expect(await end).toEqual(cancelled);
});

it('sends requests again after the next sign-in, before its screen opens', () => {
  const store = aStore();
  store.screen?.close();
  resetScreenStores();
  void store.sendRequest(actions.join, 'join');
  expect(sentPayloads()).toEqual(['join']);
});

it('emits one unhandled failure for identical requests, and none if a caller handles it', async () => {
  const unhandled: unknown[] = [];
  const stop = unhandledMutationFailure.listen((news) => void unhandled.push(news.refusal));
  const store = aStore();
  const sendTwice = () => [store.sendRequest(actions.join, 'join'), store.sendRequest(actions.join, 'join')];
  const fail = () => sent.at(-1)![1].error(new RequestError(refusal, 400));

  const results = sendTwice();
  fail();
  const failed = { isSuccess: false, refusal };
  expect(await Promise.all(results)).toEqual([failed, failed]);
  expect(unhandled).toEqual([refusal]);

  const silentResults = [...sendTwice(), store.sendSilently(actions.join, 'join')];
  fail();
  expect(await Promise.all(silentResults)).toEqual([failed, failed, failed]);
  expect(sentPayloads()).toEqual(['join', 'join']);
  expect(unhandled).toEqual([refusal]);
  stop();
});

it('runs epics after a retry', async () => {
  const events: unknown[] = [];
  const store = createScreenStore({ currentInfo: { loaded: reducer<string | null>(null, actions.load) } }, [
    onSuccess(actions.load, (loaded) => void events.push(loaded)),
  ]);
  const waiting = store.sendSilently(actions.load, 'load').then(({ isSuccess }) => void events.push(isSuccess));
  responseTo('load').error(new Error());
  await waiting;
  store.retry('currentInfo');
  sent.at(-1)![1].next('loaded');
  expect(events).toEqual([false, 'loaded']);
});

it('reports an unknown outcome if `replaceWith` replaces the request', async () => {
  expect(await aStore().sendSilently(actions.other, 'other')).toEqual({ isSuccess: false, refusal: null });
});
