import { catchError, mergeMap, type Observable, of, throwError } from 'rxjs';
import { serverNow } from '#/platform/serverClock';
import { refusalOf } from './admitted';
import { around, type Call } from './calls';

/** After so long, the same words are meant as something new. */
const doubtMs = 60 * 60_000;

/** Each attempt has its own time, and is the same all the same. */
const contentOf = (payload: unknown) =>
  JSON.stringify(payload, (name, value: unknown) => (name === 'BeginTime' ? undefined : value));

/**
 * For something new that is sent, and would be there twice if it were sent again: how to find it after its answer was
 * lost. `sentAt` is the server's time. What is found is the answer; otherwise it stays unknown whether it has got
 * through, and whoever sends the same again sends it only where it still can't be found.
 */
export function findable<P, A>(
  call: Call<P, A>,
  find: (payload: P, sentAt: number) => Observable<A | null>,
): Call<P, A> {
  const doubts = new Map<string, { sentAt: number; error: unknown }>();

  const send = (payload: P): Observable<A> => {
    const content = contentOf(payload);
    const sentAt = serverNow();
    doubts.delete(content);
    return call(payload).pipe(
      catchError((error: unknown) => {
        if (refusalOf(error)) return throwError(() => error);
        doubts.set(content, { sentAt, error });
        return lookFor(payload, () => throwError(() => error));
      }),
    );
  };
  const lookFor = (payload: P, otherwise: () => Observable<A>): Observable<A> => {
    const content = contentOf(payload);
    const doubt = doubts.get(content);
    if (!doubt || serverNow() - doubt.sentAt > doubtMs) return otherwise();
    return find(payload, doubt.sentAt).pipe(
      // Why the search has failed says nothing of what was sent.
      catchError(() => throwError(() => doubt.error)),
      mergeMap((found) => {
        if (!found) return otherwise();
        doubts.delete(content);
        return of(found);
      }),
    );
  };
  return around(call, (payload: P) => lookFor(payload, () => send(payload)));
}
