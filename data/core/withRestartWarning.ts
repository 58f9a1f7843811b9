import { defer, tap } from 'rxjs';
import { syncStore } from '#/platform/syncStore';
import { whenActive } from '#/platform/whenActive';
import { withLock } from '#/platform/withLock';
import { ageOf } from './values/ageOf';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';

/** The time at which the latest request was sent, while any is running. */
const storeKey = 'SYSTEM/SENDING';
const maxAgeMs = 5 * 60_000;

const lock = 'sending';

let runningCount = 0;
let releaseLock = () => {};
/** The end of a session has cancelled a request without a response. */
let wasCancelled = false;

function begin() {
  syncStore.set(storeKey, String(Date.now()));
  if (runningCount++) return;
  const ended = new Promise<void>((resolve) => (releaseLock = resolve));
  // Browsers release it when they close the tab.
  void withLock(lock, () => ended);
}

function end() {
  if (--runningCount) return;
  syncStore.remove(storeKey);
  releaseLock();
}

/** After a lost response, waits until the user can read about it. They may close the app in the background before that. */
function endOnceSeen() {
  // Browsers also abort requests when they close a page. A second later, it is gone.
  setTimeout(() => whenActive(end), 1000);
}

/**
 * For mutations that create or buy something. If the app is closed or the session ends before the server has answered,
 * the next start tells the user. Changes to existing records need no warning: `isNew` returns false for them.
 */
export function withRestartWarning<P, A>(call: Call<P, A>, isNew: (payload: P) => boolean = () => true): Call<P, A> {
  const send = (payload: P) =>
    defer(() => {
      let isAnswered = false;
      begin();
      return call(payload).pipe(
        tap({
          next: () => (isAnswered = true),
          complete: end,
          error: (error: unknown) => (refusalOf(error) ? end() : endOnceSeen()),
          unsubscribe() {
            wasCancelled ||= !isAnswered;
            end();
          },
        }),
      );
    });
  return wrapCall(call, (payload: P) => (isNew(payload) ? send(payload) : call(payload)));
}

/**
 * Resolves with whether the user hasn't seen the result of something they sent, because the session has ended or the
 * app was closed within the last five minutes. True only once. While another tab is sending, it waits: that tab tells
 * the user how the request ends.
 */
export async function hasUnseenResult(): Promise<boolean> {
  if (wasCancelled) {
    wasCancelled = false;
    return true;
  }
  const sentAt = syncStore.getString(storeKey);
  if (!sentAt || ageOf(Number(sentAt)) > maxAgeMs) return false;
  return withLock(lock, async () => {
    const isLeftOver = syncStore.getString(storeKey) === sentAt;
    if (isLeftOver) syncStore.remove(storeKey);
    return isLeftOver;
  });
}
