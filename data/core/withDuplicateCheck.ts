import { catchError, defer, mergeMap, type Observable, of, share, tap, throwError, timeout } from 'rxjs';
import { serverNow } from '#/platform/serverClock';
import { ageOf } from './values/ageOf';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';
import { tokenClaims } from './tokenClaims';

/** After this time, the same payload is meant as something new. */
const retryMs = 5 * 60_000;

/** After a failure, the user waits for this search with a spinner, and the next attempt searches again. */
const searchMs = 20_000;

/** Makes a response of what a search has found, or null if it has found nothing. */
export const resultWith = <R>(found: R | undefined): { Data: R } | null => (found ? { Data: found } : null);

interface Attempt<P, A> {
  payload: P;
  /** In server time. */
  sentAt: number;
  /** Set if the server has confirmed the mutation, but not returned all that the caller needs. */
  response?: A;
}

const timePattern = /^\d{4}-\d\d-\d\dT\d\d:[\d:.]+(Z|[+-]\d\d:\d\d)?$/;

/** Identifies what a user sends. Ignores times of day, because each attempt has another one. */
const keyOf = (payload: unknown) =>
  JSON.stringify([tokenClaims()?.sub, payload], (_name, value: unknown) =>
    typeof value === 'string' && timePattern.test(value) ? value.slice(0, 10) : value,
  );

/**
 * For mutations that create something, so that a lost response doesn't create it twice. After a failure,
 * `findExisting` looks for what was created since `sentAt`, in server time. If the user sends the same again within
 * five minutes, it looks once more, and the first payload is only sent again if nothing is found. While the first request
 * is running, the same payload joins it. Everything else is sent without a search.
 *
 * After a response that isn't complete, `findExisting` looks for the missing rest.
 *
 * Signing out unsubscribes, which ends all of this. Code with `await` would go on, and send as the next user.
 */
export function withDuplicateCheck<P, A>(
  call: Call<P, A>,
  findExisting: (payload: P, sentAt: number) => Observable<A | null>,
  isComplete: (response: A, payload: P) => boolean = () => true,
): Call<P, A> {
  const running = new Map<string, Observable<A>>();
  /** Attempts that may have succeeded without the user knowing. `endedAt` is in the device's time. */
  const openAttempts = new Map<string, Attempt<P, A> & { endedAt: number }>();

  const search = ({ payload, sentAt }: Attempt<P, A>) => defer(() => findExisting(payload, sentAt));
  const searchOr = (attempt: Attempt<P, A>, end$: Observable<A>) =>
    search(attempt).pipe(
      timeout(searchMs),
      catchError(() => of(null)),
      mergeMap((found) => (found ? of(found) : end$)),
    );

  const send = (attempt: Attempt<P, A>, isRetry = false): Observable<A> =>
    defer(() => call(attempt.payload)).pipe(
      mergeMap((response) => (isComplete(response, attempt.payload) ? of(response) : searchOr(attempt, of(response)))),
      catchError((error: unknown) => {
        const failure$ = throwError(() => error);
        // The server may refuse a retry because the first attempt has arrived meanwhile.
        return refusalOf(error) && !isRetry ? failure$ : searchOr(attempt, failure$);
      }),
    );

  const sendAgain = (earlier: Attempt<P, A>): Observable<A> => {
    // The server has confirmed it, so only look for what the response lacked.
    if (earlier.response) return searchOr(earlier, of(earlier.response));
    return search(earlier).pipe(
      // Also if the server refuses the search: the first attempt may have succeeded.
      catchError(() => throwError(() => new Error('The outcome of the first attempt is still unknown'))),
      mergeMap((found) => (found ? of(found) : send(earlier, true))),
    );
  };

  const respond = (payload: P, key: string): Observable<A> => {
    const last = openAttempts.get(key);
    const earlier = last && ageOf(last.endedAt) <= retryMs ? last : null;
    const attempt = earlier ?? { payload, sentAt: serverNow() };
    const keepOpen = (response?: A) => openAttempts.set(key, { ...attempt, response, endedAt: Date.now() });
    return (earlier ? sendAgain(earlier) : send(attempt)).pipe(
      tap({
        next: (response) => (isComplete(response, payload) ? openAttempts.delete(key) : keepOpen(response)),
        // A refusal says nothing about an earlier attempt.
        error: (error: unknown) => !refusalOf(error) && keepOpen(),
      }),
    );
  };

  return wrapCall(call, (payload: P) => {
    const key = keyOf(payload);
    const duplicate = running.get(key);
    if (duplicate) return duplicate;
    const forget = () => void running.delete(key);
    const response = defer(() => respond(payload, key)).pipe(
      tap({ complete: forget, error: forget, unsubscribe: forget }),
      share(),
    );
    running.set(key, response);
    return response;
  });
}
