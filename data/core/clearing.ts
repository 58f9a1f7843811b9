import type { ActionRecord, ComplexAction } from './actions';

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;

/**
 * Returns the records that clear what requests have stored in a slice. Without `name`, that is the slice to which they
 * are dispatched. Epics ignore them.
 */
export function clearingRecords(actions: readonly AnyRequest[], name?: string): ActionRecord[] {
  const meta = { name, clearing: true } as const;
  return actions.flatMap((action) => [action.success(null, meta), action.fulfill(meta)]);
}
