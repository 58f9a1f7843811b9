import type { Observable } from 'rxjs';
import { ageOf } from './ageOf';
import { ajax } from './ajax';
import { wrapCall, type Call } from './calls';
import { lastInvalidation } from './tags';

const momentMs = 500;

/**
 * For what several stores ask for at once, such as those of a start: one request answers all who ask within a moment.
 * Whoever asks again after a failure, or after something was sent, sends their own.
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
    // Nothing of the person who was signed in stays behind.
    setTimeout(forget, momentMs);
    own.answer.subscribe({ error: forget });
    return own.answer;
  });
}
