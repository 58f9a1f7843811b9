import { catchError, concatMap, EMPTY, interval, map, mergeMap, of, take } from 'rxjs';
import { myCommonAction } from '#/data/common';
import { type Epic, ofType } from '#/data/core';
import { activeRouteName } from '#/ui-kit/navigation';
import { tcp } from './tcp';

const tickMs = 2000;
const name = 'currentInfo';

/**
 * Measures the connection during a quiz. Each request starts three ticks, and the last one requests the next three
 * while the quiz is open. Ticks don't wait for a measurement that is still running.
 */
export const pingEpic: Epic = (record$) =>
  record$.pipe(
    ofType(myCommonAction.setPingRequest.Type),
    concatMap(() => interval(tickMs).pipe(take(3))),
    mergeMap((tick) =>
      tick === 2 && activeRouteName() === 'Quiz'
        ? of(myCommonAction.setPingRequest.triggerWithName(name, false))
        : tcp.ping().pipe(
            map((result) => myCommonAction.setConnectionStatus.triggerWithName(name, result)),
            catchError(() => EMPTY),
          ),
    ),
  );
