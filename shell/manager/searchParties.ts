import { matchesSearch } from '#/data/core';
import type { Party } from '#/data/records';

/** Those whose name holds what somebody typed, whatever the letter case. */
export function searchParties(parties: readonly Party[] | null | undefined, typed: string): Party[] {
  return (parties ?? []).filter(
    ({ Name, DisplayName }) => !typed || matchesSearch(Name, typed) || matchesSearch(DisplayName, typed),
  );
}

/** From Z to A, as the list of teams shows them. */
export function byNameDescending(a: Party, b: Party): number {
  const [left = '', right = ''] = [a.Name, b.Name];
  return left < right ? 1 : left > right ? -1 : 0;
}
