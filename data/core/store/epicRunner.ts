import { catchError, type Observable, Subject, Subscription } from 'rxjs';
import type { ActionRecord } from '../actions';
import { failureKindOf, type ScreenEpic, type StateAccess } from '../epics';

const restartOnError = catchError((error: unknown, source: Observable<ActionRecord>) => {
  console.error('An epic failed and was restarted:', error);
  return source;
});

export type EpicRunner = ReturnType<typeof createEpicRunner>;

/**
 * Runs the epics of a store. All of them receive all action records in the same order, each with the state after it. An
 * epic that throws continues with the next record.
 */
export function createEpicRunner(
  epics: readonly ScreenEpic[],
  getState: () => unknown,
  sliceApiOf: StateAccess['in'],
  dispatch: (record: ActionRecord) => void,
) {
  // TypeScript misses a request epic in a mixed array.
  if (epics.some((epic) => 'handles' in epic)) {
    throw new Error("Don't pass request epics to a store. It runs requests by itself.");
  }
  const handledFailures = new Set(epics.flatMap((epic) => epic.handledFailures ?? []));
  const record$ = new Subject<ActionRecord>();
  const state$: StateAccess = {
    get value() {
      return getState();
    },
    in: sliceApiOf,
  };
  let subscriptions = new Subscription();

  return {
    start(): void {
      subscriptions = new Subscription();
      for (const epic of epics) subscriptions.add(epic(record$, state$).pipe(restartOnError).subscribe(dispatch));
    },
    stop: () => subscriptions.unsubscribe(),
    run: (record: ActionRecord) => record$.next(record),
    /** Whether an epic tells the user about this failure of a mutation. */
    handlesFailure: (failure: ActionRecord) => handledFailures.has(failureKindOf(failure)),
  };
}
