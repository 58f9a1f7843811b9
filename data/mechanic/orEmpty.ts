import { map } from 'rxjs';
import { wrapCall, type Call } from '../core/calls';

/** For rankings that servers leave out where nobody stands in them: null would pass for one that could not be loaded. */
export const orEmpty = <P, Row>(call: Call<P, Row[]>): Call<P, Row[]> =>
  wrapCall(call, (payload: P) => call(payload).pipe(map((rows: Row[] | null) => rows ?? [])));
