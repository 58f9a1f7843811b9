import { catchError, defer, mergeMap, type Observable, of, share, tap, throwError } from 'rxjs';
import { serverNow } from '#/platform/serverClock';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';
import { tokenClaims } from './tokenClaims';

/** After so long, the same words are meant as something new. */
const unconfirmedMs = 60 * 60_000;

/** The same for each attempt of a user to send something, whenever that is. */
const keyOf = (payload: unknown) =>
  JSON.stringify([tokenClaims()?.sub, payload], (name, value: unknown) => (name === 'BeginTime' ? undefined : value));

/**
 * For a mutation that creates something, which would exist twice if it were sent twice. Whoever sends the same again
 * while it is running gets the same response. After a lost response `find` looks for what was created: `sentAt` is the
 * server's time, and what is found is the response. The mutation is sent again only if nothing is found.
 */
export function withDuplicateCheck<P, A>(
  call: Call<P, A>,
  findExisting: (payload: P, sentAt: number) => Observable<A | null>,
): Call<P, A> {
  const running = new Map<string, Observable<A>>();
  /** What was sent and has no response: the server may have applied it. */
  const unconfirmed = new Map<string, { sentAt: number; error: unknown }>();

  const send = (payload: P, key: string): Observable<A> => {
    const sentAt = serverNow();
    // Whoever signs out now won't hear the response.
    unconfirmed.set(key, { sentAt, error: null });
    return call(payload).pipe(
      tap(() => unconfirmed.delete(key)),
      catchError((error: unknown) => {
        if (refusalOf(error)) unconfirmed.delete(key);
        else unconfirmed.set(key, { sentAt, error });
        return checkForDuplicate(payload, key, () => throwError(() => error));
      }),
    );
  };
  const checkForDuplicate = (payload: P, key: string, otherwise: () => Observable<A>): Observable<A> => {
    const attempt = unconfirmed.get(key);
    if (!attempt || serverNow() - attempt.sentAt > unconfirmedMs) return otherwise();
    return findExisting(payload, attempt.sentAt).pipe(
      // Why the search has failed says nothing of what was sent.
      catchError(() => throwError(() => attempt.error)),
      mergeMap((found) => {
        if (!found) return otherwise();
        unconfirmed.delete(key);
        return of(found);
      }),
    );
  };

  return wrapCall(call, (payload: P) => {
    const key = keyOf(payload);
    const same = running.get(key);
    if (same) return same;
    const forget = () => void running.delete(key);
    const response = defer(() => checkForDuplicate(payload, key, () => send(payload, key))).pipe(
      tap({ complete: forget, error: forget, unsubscribe: forget }),
      share(),
    );
    running.set(key, response);
    return response;
  });
}
