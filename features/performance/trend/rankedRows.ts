import type { LeaderboardEntry } from '#/data/records';

/** Returns the rows with their ranks including or excluding declarations that aren't approved yet. */
export const rankedRows = (rows: readonly LeaderboardEntry[] | null, includeDeclared: boolean): LeaderboardEntry[] =>
  (rows ?? []).map((row) => (includeDeclared ? row : { ...row, Rank: row.EarnedRank }));
