import { Observable } from 'rxjs';
import type { ActionRecord } from '#/data/core';

/** For a page's steps that go on from a press in a dialog: `show` gets the function that sends records. */
export const afterPress = (show: (send: (record: ActionRecord) => void) => void) =>
  new Observable<ActionRecord>((records) => show((record) => records.next(record)));
