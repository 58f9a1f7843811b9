import { matchesSearch } from '#/data/core';
import type { Party } from '#/data/records';

/** Returns the parties whose name contains the text, ignoring case. */
export function searchParties(parties: readonly Party[] | null | undefined, typed: string): Party[] {
  return (parties ?? []).filter(
    ({ Name, DisplayName }) => !typed || matchesSearch(Name, typed) || matchesSearch(DisplayName, typed),
  );
}

/** Sorts from Z to A, as the list of teams does. */
export function byNameDescending(a: Party, b: Party): number {
  const [left = '', right = ''] = [a.Name, b.Name];
  return left < right ? 1 : left > right ? -1 : 0;
}
