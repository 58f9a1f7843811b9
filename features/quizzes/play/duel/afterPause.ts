import { ignoreElements, type Observable, tap, timer } from 'rxjs';

/** Runs `act` after a pause, unless the screen is closed by then. */
export const afterPause = (act: () => void, ms: number): Observable<never> =>
  timer(ms).pipe(tap(act), ignoreElements());
