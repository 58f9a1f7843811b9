import type { Observable } from 'rxjs';
import { ageOf } from './ageOf';
import { ajax } from './ajax';
import { wrapCall, type Call } from './calls';
import { lastInvalidation } from './tags';

const momentMs = 500;

/**
 * For queries that several stores send at once, such as at the start: within half a second they share one request.
 * After a failure or an invalidation, the next query is sent again.
 */
export function dedupe<P, A>(call: Call<P, A>): Call<P, A> {
  let last: { asked: string; at: number; answer: Observable<A> } | null = null;
  return wrapCall(call, (payload: P) => {
    const asked = JSON.stringify([ajax.authorization, lastInvalidation(), payload]);
    if (last?.asked === asked && ageOf(last.at) < momentMs) return last.answer;
    const own = { asked, at: Date.now(), answer: call(payload) };
    last = own;
    const forget = () => {
      if (last === own) last = null;
    };
    // Don't keep the data of a user who signs out.
    setTimeout(forget, momentMs);
    own.answer.subscribe({ error: forget });
    return own.answer;
  });
}
