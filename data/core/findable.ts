import { catchError, map, type Observable, of, throwError } from 'rxjs';
import { serverNow } from '#/platform/serverClock';
import { refusalOf } from './admitted';
import { around, type Call } from './calls';

/**
 * For something new that is sent, and would be there twice if it were sent again: how to find it after its answer was
 * lost. `sentAt` is the server's time. What is found is the answer; otherwise it stays unknown whether it has got through.
 */
export function findable<P, A>(
  call: Call<P, A>,
  find: (payload: P, sentAt: number) => Observable<A | null>,
): Call<P, A> {
  return around(call, (payload: P) => {
    const sentAt = serverNow();
    return call(payload).pipe(
      catchError((error: unknown) => {
        if (refusalOf(error)) return throwError(() => error);
        return find(payload, sentAt).pipe(
          catchError(() => of(null)),
          map((found) => {
            if (!found) throw error;
            return found;
          }),
        );
      }),
    );
  });
}
