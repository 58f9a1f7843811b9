import { catchError, defer, mergeMap, type Observable, of, share, tap, throwError } from 'rxjs';
import { serverNow } from '#/platform/serverClock';
import { createAttemptList } from './attemptList';
import { refusalOf } from './parseResponse';
import { wrapCall, type Call } from './calls';
import { tokenClaims } from './tokenClaims';

/** After this time, the same payload is meant as something new. */
const unconfirmedMs = 60 * 60_000;

/** Still there after a restart: users close an app that hangs, and send the same again. */
const storedAttempts = createAttemptList('SYSTEM/UNCONFIRMED', unconfirmedMs);

/** The same for all attempts of a user to send the same. Only `BeginTime` differs between them. */
const keyOf = (payload: unknown) =>
  JSON.stringify([tokenClaims()?.sub, payload], (name, value: unknown) => (name === 'BeginTime' ? undefined : value));

/**
 * For mutations that create something, so that it isn't created twice. If the same is sent again while the first
 * attempt is running, both get one response. After a lost response, `findExisting` looks for what was created since
 * `sentAt`, in server time. Only if it finds nothing is the mutation sent again. This also works after a restart.
 */
export function withDuplicateCheck<P, A>(
  call: Call<P, A>,
  findExisting: (payload: P, sentAt: number) => Observable<A | null>,
): Call<P, A> {
  const running = new Map<string, Observable<A>>();
  /** Mutations without a response: the server may have applied them. */
  const unconfirmed = new Map<string, { sentAt: number; error: unknown }>();

  const forgetAttempt = (key: string) => {
    unconfirmed.delete(key);
    storedAttempts.forget(key);
  };
  const send = (payload: P, key: string): Observable<A> => {
    const sentAt = serverNow();
    // Set before sending, because a user who signs out now won't get the response.
    unconfirmed.set(key, { sentAt, error: null });
    storedAttempts.remember(key, { sentAt });
    return call(payload).pipe(
      tap(() => forgetAttempt(key)),
      catchError((error: unknown) => {
        if (refusalOf(error)) forgetAttempt(key);
        else unconfirmed.set(key, { sentAt, error });
        return checkForDuplicate(payload, key, () => throwError(() => error));
      }),
    );
  };
  const checkForDuplicate = (payload: P, key: string, otherwise: () => Observable<A>): Observable<A> => {
    const stored = storedAttempts.find(key);
    const attempt = unconfirmed.get(key) ?? (stored && { ...stored, error: null });
    if (!attempt || serverNow() - attempt.sentAt > unconfirmedMs) return otherwise();
    return findExisting(payload, attempt.sentAt).pipe(
      // Report why the mutation has failed, not why the search has.
      catchError(() => throwError(() => attempt.error)),
      mergeMap((found) => {
        if (!found) return otherwise();
        forgetAttempt(key);
        return of(found);
      }),
    );
  };

  return wrapCall(call, (payload: P) => {
    const key = keyOf(payload);
    const duplicate = running.get(key);
    if (duplicate) return duplicate;
    const forget = () => void running.delete(key);
    const response = defer(() => checkForDuplicate(payload, key, () => send(payload, key))).pipe(
      tap({ complete: forget, error: forget, unsubscribe: forget }),
      share(),
    );
    running.set(key, response);
    return response;
  });
}
