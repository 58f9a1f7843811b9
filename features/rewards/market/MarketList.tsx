import { myMechanicAction } from '#/data/mechanic';
import type { Id, PagedResult, RewardDefinition } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { RewardGrid, type RewardGridProps } from '../RewardGrid';

export interface MarketListProps extends Omit<RewardGridProps<RewardDefinition>, 'rewards' | 'onEndReached'> {
  page?: PagedResult<RewardDefinition> | null;
  activeGoodsGroupId?: Id | null;
  onGroupNextPage?: (groupId: Id | null | undefined, pageNumber: number) => void;
}

/** What a group of the market sells. */
export function MarketList({ page, activeGoodsGroupId, columnCount = 3, onGroupNextPage, ...grid }: MarketListProps) {
  const loadNext = () => onGroupNextPage?.(activeGoodsGroupId, (page?.PageNumber ?? 1) + 1);
  return (
    <RewardGrid
      {...grid}
      rewards={page?.Data}
      columnCount={columnCount}
      onEndReached={page?.HasNext ? loadNext : undefined}
    />
  );
}

export const createMarketList = connectSlice(
  MarketList,
  { page: 'goods', activeGoodsGroupId: 'activeGoodsGroupId' },
  ({ send }) => ({
    onGroupNextPage: (groupId: Id | null | undefined, PageNumber: number) =>
      send(myMechanicAction.loadGoodsStore.trigger({ groupId, PageNumber, Expand: 'ChildrenInfo' })),
  }),
);
