import type { ActionRecord, ComplexAction } from './actions';

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;

/**
 * The pair of records that empties what requests have stored in a slice; without a name, in the one that they are sent
 * to. No pipeline takes them for an answer.
 */
export function clearingRecords(actions: readonly AnyRequest[], name?: string): ActionRecord[] {
  const meta = { name, clearing: true } as const;
  return actions.flatMap((action) => [action.success(null, meta), action.fulfill(meta)]);
}
