import { compare } from '#/data/core';
import type { LeaderboardEntry } from '#/data/records';

export interface Arrangement {
  /** Ranks by earned values, without those that are only declared. */
  showEarned?: boolean;
  /** Keeps the first three in the list, although they are on the podium. */
  includeTopRanking?: boolean;
  /** Keeps the podium above the list, instead of letting it scroll. */
  showTopAboveList?: boolean;
}

export interface ArrangedRows {
  /** The rows whose first three are on the podium, or null if there are too few for one. */
  podium: LeaderboardEntry[] | null;
  list: LeaderboardEntry[];
  rankedCount: number;
}

const smallestForPodium = 4;

export function rankOf(row: LeaderboardEntry, showEarned = false): number {
  return (showEarned ? row.EarnedRank : row.Rank) ?? -1;
}

/** Returns "4.", or "--." without a rank. */
export function rankText(row: LeaderboardEntry, showEarned = false): string {
  const rank = rankOf(row, showEarned);
  return rank > 0 ? `${rank}.` : '--.';
}

/** Returns the rank on a podium card. After a tie it is the same on both cards, although one is higher. */
export function podiumNumber(row: LeaderboardEntry, showEarned = false): string {
  const rank = rankOf(row, showEarned);
  return rank > 0 ? String(rank) : '-';
}

/** Sorts by rank. Ties keep the server's order, and rows without a rank come last. */
export function arrangeRows(
  rows: readonly LeaderboardEntry[] | null | undefined,
  { showEarned, includeTopRanking, showTopAboveList }: Arrangement = {},
): ArrangedRows {
  const place = (row: LeaderboardEntry) => (rankOf(row, showEarned) > 0 ? rankOf(row, showEarned) : null);
  const ordered = [...(rows ?? [])].sort((a, b) => compare(place(a), place(b)));
  const ranked = ordered.filter((row) => place(row) !== null);
  const hasRankedPodium = ranked.length >= smallestForPodium;
  const ofPodium = showTopAboveList ? ordered : ranked;
  return {
    podium: ofPodium.length >= smallestForPodium ? ofPodium : null,
    list: hasRankedPodium && !includeTopRanking ? ordered.slice(3) : ordered,
    rankedCount: ranked.length,
  };
}

export function isRowOf(row: LeaderboardEntry, partyUId: string | null | undefined): boolean {
  return !!partyUId && row.Party?.PartyUId === partyUId;
}

export function nameOfParty(row: LeaderboardEntry): string {
  return row.Party?.DisplayName || row.Party?.Name || '-';
}
