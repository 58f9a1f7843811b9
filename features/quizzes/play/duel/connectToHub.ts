import { mergeMap, takeUntil } from 'rxjs';
import { type Epic, ofType } from '#/data/core';
import { myFormAction } from '#/data/form';
import { duelHub } from '../duelHub';

/** Makes a page's store the one that hears the live connection, from "startConnection" to "removeConnection". */
export const connectToHub: Epic = (record$) =>
  record$.pipe(
    ofType(myFormAction.startConnection.Type),
    mergeMap(() => duelHub.connect().pipe(takeUntil(record$.pipe(ofType(myFormAction.removeConnection.Type))))),
  );
