import type { PagedResult, RewardDefinition } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { RewardGrid, type RewardGridProps } from '../RewardGrid';

export interface MarketListProps extends Omit<RewardGridProps<RewardDefinition>, 'rewards' | 'page'> {
  page?: PagedResult<RewardDefinition> | null;
}

/** The rewards for sale in one group of a market. */
export const MarketList = ({ page, columnCount = 3, ...grid }: MarketListProps) => (
  <RewardGrid {...grid} rewards={page?.Data} page={page} columnCount={columnCount} />
);

export const createMarketList = connectSlice(MarketList, { page: 'goods' });
