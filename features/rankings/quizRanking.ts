import type { LeaderboardEntry, RewardDefinition } from '#/data/records';
import { rankOf } from './arrangeRows';

/** The prize for the ranks from `MinLevel` to `MaxLevel`. An empty limit is open. */
export interface RankPrize {
  MinLevel?: number | null;
  MaxLevel?: number | null;
  Reward?: Pick<RewardDefinition, 'ImageUrl'> | null;
}

/** Returns the reward for a rank. If several prizes include it, the last one counts. */
export function rewardOfRank(rank: number, prizes: readonly RankPrize[] | null | undefined): RankPrize['Reward'] {
  const holds = ({ MinLevel, MaxLevel }: RankPrize) =>
    (!MinLevel || MinLevel <= rank) && (!MaxLevel || MaxLevel >= rank);
  return prizes?.findLast(holds)?.Reward;
}

/** Returns how many rows the list may show. Those on the podium count toward `maxCount`, too. */
export function rowLimit(rows: readonly LeaderboardEntry[], maxCount: number | undefined): number {
  if (!maxCount) return Infinity;
  return maxCount - (rows.filter((row) => rankOf(row) > 0).length > 4 ? 3 : 1);
}
