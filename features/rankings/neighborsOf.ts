import { compare } from '#/data/core';
import type { LeaderboardEntry } from '#/data/records';
import { rankOf } from './arrangeRows';

export interface Neighbors {
  own: LeaderboardEntry;
  ahead?: LeaderboardEntry;
  behind?: LeaderboardEntry;
}

/** Returns a party's row with the ones before and after it, or null if the party isn't listed. */
export function neighborsOf(
  rows: readonly LeaderboardEntry[] | null | undefined,
  partyUId: string | null | undefined,
  showEarned = false,
): Neighbors | null {
  const place = (row: LeaderboardEntry) => (rankOf(row, showEarned) === -1 ? null : rankOf(row, showEarned));
  const sorted = [...(rows ?? [])].sort((a, b) => compare(place(a), place(b)));
  const index = partyUId ? sorted.findLastIndex((row) => row.Party?.PartyUId === partyUId) : -1;
  const own = sorted[index];
  return own ? { own, ahead: sorted[index - 1], behind: sorted[index + 1] } : null;
}
