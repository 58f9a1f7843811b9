import type { Observable } from 'rxjs';
import { ageOf } from './values/ageOf';
import { ajax } from './ajax';
import { wrapCall, type Call } from './calls';
import { lastInvalidation } from './tags';

const shareMs = 500;

/**
 * For queries that several stores send at once, such as at the start: within half a second they share one request.
 * After a failure or an invalidation, the next query is sent again. Within a store, `store/pendingRequests.ts` does this
 * for all requests.
 */
export function shareBetweenStores<P, A>(call: Call<P, A>): Call<P, A> {
  let last: { key: string; at: number; response$: Observable<A> } | null = null;
  return wrapCall(call, (payload: P) => {
    const key = JSON.stringify([ajax.authorization, lastInvalidation(), payload]);
    if (last?.key === key && ageOf(last.at) < shareMs) return last.response$;
    const current = { key, at: Date.now(), response$: call(payload) };
    last = current;
    const forget = () => {
      if (last === current) last = null;
    };
    // Don't keep the data of a user who signs out.
    setTimeout(forget, shareMs);
    current.response$.subscribe({ error: forget });
    return current.response$;
  });
}
