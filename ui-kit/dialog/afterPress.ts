import { Observable } from 'rxjs';
import type { ActionRecord } from '#/data/core';

/** Lets an epic go on after a press in a dialog. `show` opens it, and gets a function that dispatches actions. */
export const afterPress = (show: (send: (record: ActionRecord) => void) => void) =>
  new Observable<ActionRecord>((records) => show((record) => records.next(record)));
