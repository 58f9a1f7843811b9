import { map } from 'rxjs';
import { wrapCall, type Call } from '../core/calls';

/** For rankings: servers may send null if nobody has a rank, which would look like data that could not be loaded. */
export const orEmpty = <P, Row>(call: Call<P, Row[]>): Call<P, Row[]> =>
  wrapCall(call, (payload: P) => call(payload).pipe(map((rows: Row[] | null) => rows ?? [])));
