import { defer, tap } from 'rxjs';
import { syncStore } from '#/platform/syncStore';
import { whenActive } from '#/platform/whenActive';
import { ageOf } from './ageOf';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';

/** The time at which the latest request was sent, while any is running. */
const storeKey = 'SYSTEM/SENDING';
const maxAgeMs = 5 * 60_000;

let runningCount = 0;

function end() {
  runningCount--;
  if (!runningCount) syncStore.remove(storeKey);
}

/** After a lost response, waits until the user can read about it. They may close the app in the background before that. */
function endWithAlert() {
  // Browsers also abort requests when they close a page. A second later, it is gone.
  setTimeout(() => whenActive(end), 1000);
}

/**
 * For mutations that create or buy something. If the app is closed before the server has answered, `wasClosedWhileSending`
 * returns true at the next start. Changes to existing records need no warning: `isNew` returns false for them.
 */
export function withRestartWarning<P, A>(call: Call<P, A>, isNew: (payload: P) => boolean = () => true): Call<P, A> {
  const send = (payload: P) =>
    defer(() => {
      runningCount++;
      syncStore.set(storeKey, String(Date.now()));
      return call(payload);
    }).pipe(
      tap({
        complete: end,
        error: (error: unknown) => (refusalOf(error) ? end() : endWithAlert()),
        unsubscribe: end,
      }),
    );
  return wrapCall(call, (payload: P) => (isNew(payload) ? send(payload) : call(payload)));
}

let isChecked = false;

/** Returns whether the app was closed within the last five minutes while it was sending something. True only once. */
export function wasClosedWhileSending(): boolean {
  if (isChecked) return false;
  isChecked = true;
  const sentAt = syncStore.getString(storeKey);
  syncStore.remove(storeKey);
  return !!sentAt && ageOf(Number(sentAt)) <= maxAgeMs;
}
