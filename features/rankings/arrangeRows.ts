import { compare } from '#/data/core';
import type { LeaderboardEntry } from '#/data/records';

export interface Arrangement {
  /** By the figures earned so far, without what is only declared. */
  showEarned?: boolean;
  /** The list keeps the first three although the podium shows them. */
  includeTopRanking?: boolean;
  /** The podium stands above the list instead of scrolling with it. */
  showTopAboveList?: boolean;
}

export interface ArrangedRows {
  /** What the podium is drawn from, or null where there are too few for one. */
  podium: LeaderboardEntry[] | null;
  /** What the list shows. */
  list: LeaderboardEntry[];
  rankedCount: number;
}

const smallestForPodium = 4;

export function rankOf(row: LeaderboardEntry, showEarned = false): number {
  return (showEarned ? row.EarnedRank : row.Rank) ?? -1;
}

/** "4." or, for somebody who has no rank, "--." */
export function rankText(row: LeaderboardEntry, showEarned = false): string {
  const rank = rankOf(row, showEarned);
  return rank > 0 ? `${rank}.` : '--.';
}

/** The number on a podium. Those who tie have the same, although one of them stands higher. */
export function podiumNumber(row: LeaderboardEntry, showEarned = false): string {
  const rank = rankOf(row, showEarned);
  return rank > 0 ? String(rank) : '-';
}

/** By rank; equal ranks keep the server's order, and those without one come last. */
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
