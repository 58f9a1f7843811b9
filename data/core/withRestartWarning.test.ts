import { concat, firstValueFrom, type Observable, NEVER, of, Subject, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { syncStore } from '#/platform/syncStore';
import { withLock } from '#/platform/withLock';
import type { Call } from './calls';

beforeEach(() => {
  vi.useFakeTimers();
  // Locks of Node.js would outlast a restart.
  vi.stubGlobal('navigator', {});
});
afterEach(() => {
  vi.doUnmock('#/platform/withLock');
  syncStore.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Starts the app anew: the device keeps what it has stored, and the memory is empty. */
async function restart() {
  vi.resetModules();
  vi.doMock('#/platform/syncStore', () => ({ syncStore }));
  return import('./withRestartWarning');
}

const lost = throwError(() => new Error('Connection lost'));

it.each<[string, Observable<unknown> | 'refused', number, boolean, 'hidden'?]>([
  ['warns if the app was closed before the response', NEVER, 0, true],
  ['warns if the browser has aborted the request while closing the page', lost, 0, true],
  ['warns if the response was lost in the background', lost, 2000, true, 'hidden'],
  ['gives no warning five minutes later', NEVER, 5 * 60_000 + 1, false],
  ['gives no warning after a response', of({}), 0, false],
  ['gives no warning after a refusal', 'refused', 0, false],
  ['gives no warning once the user has read about a lost response', lost, 2000, false],
])('%s', async (_title, response, pauseMs, isWarned, visibilityState) => {
  vi.stubGlobal('document', { visibilityState, addEventListener: () => undefined });
  const { withRestartWarning } = await restart();
  const { RequestError } = await import('./ajax');
  const refusal = throwError(() => new RequestError({}, 400));
  const buy = withRestartWarning((() => (response === 'refused' ? refusal : response)) as Call<void, unknown>);
  void firstValueFrom(buy()).catch(() => undefined);
  await vi.advanceTimersByTimeAsync(pauseMs);
  const { hasUnseenResult } = await restart();
  expect([await hasUnseenResult(), await hasUnseenResult()]).toEqual([isWarned, false]);
});

it.each<[string, Observable<unknown>, boolean]>([
  ['warns if a session ends before the response', NEVER, true],
  ['gives no warning if a session ends after the response', concat(of({}), NEVER), false],
])('%s', async (_title, response, isWarned) => {
  const { hasUnseenResult, withRestartWarning } = await restart();
  const buy = withRestartWarning((() => response) as Call<void, unknown>);
  buy().subscribe().unsubscribe();
  expect([await hasUnseenResult(), await hasUnseenResult()]).toEqual([isWarned, false]);
});

it('gives no warning in a new tab while another one is waiting for a response', async () => {
  vi.doMock('#/platform/withLock', () => ({ withLock }));
  const response = new Subject();
  const tab = await restart();
  void firstValueFrom(tab.withRestartWarning((() => response) as Call<void, unknown>)());
  const newTab = await restart();
  const isWarned = newTab.hasUnseenResult();
  response.next({});
  response.complete();
  expect(await isWarned).toBe(false);
});
