import { mergeMap, Observable, takeUntil } from 'rxjs';
import { type Epic, ofType } from '#/data/core';
import { myFormAction } from '#/data/form';
import type { Form } from '#/data/records';
import { duelHub } from '../duelHub';

/** Connects a screen's store to the hub, from `startConnection` to `removeConnection`. */
export const connectToHub: Epic = (record$, state$) =>
  record$.pipe(
    ofType<Partial<Form>>(myFormAction.startConnection.Type),
    mergeMap(({ payload, meta }) =>
      new Observable<never>(() => duelHub.connect(state$.in(meta?.name ?? ''), payload ?? null)).pipe(
        takeUntil(record$.pipe(ofType(myFormAction.removeConnection.Type))),
      ),
    ),
  );
