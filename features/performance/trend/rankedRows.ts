import type { LeaderboardEntry } from '#/data/records';

/** With or without what is declared but not approved yet, a row's rank is the one that counts. */
export const rankedRows = (rows: readonly LeaderboardEntry[] | null, includeDeclared: boolean): LeaderboardEntry[] =>
  (rows ?? []).map((row) => (includeDeclared ? row : { ...row, Rank: row.EarnedRank }));
