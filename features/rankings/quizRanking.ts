import type { LeaderboardEntry, RewardDefinition } from '#/data/records';
import { rankOf } from './arrangeRows';

/** What ranks from the first to the last win; an empty end is open. */
export interface RankPrize {
  MinLevel?: number | null;
  MaxLevel?: number | null;
  Reward?: Pick<RewardDefinition, 'ImageUrl'> | null;
}

/** Where several prizes hold a rank, the last one counts. */
export function rewardOfRank(rank: number, prizes: readonly RankPrize[] | null | undefined): RankPrize['Reward'] {
  const holds = ({ MinLevel, MaxLevel }: RankPrize) =>
    (!MinLevel || MinLevel <= rank) && (!MaxLevel || MaxLevel >= rank);
  return prizes?.findLast(holds)?.Reward;
}

/** How many rows the list draws: those on the podium count, too. */
export function rowLimit(rows: readonly LeaderboardEntry[], maxCount: number | undefined): number {
  if (!maxCount) return Infinity;
  return maxCount - (rows.filter((row) => rankOf(row) > 0).length > 4 ? 3 : 1);
}
