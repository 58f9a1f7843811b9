import { type ReactElement, useMemo } from 'react';
import { myMechanicAction } from '#/data/mechanic';
import type { Id, PagedResult, RewardDefinition } from '#/data/records';
import { Grid } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';

export interface MarketListProps {
  page?: PagedResult<RewardDefinition> | null;
  activeGoodsGroupId?: Id | null;
  isLoading?: boolean;
  columnCount?: number;
  drawReward: (reward: RewardDefinition) => ReactElement;
  onGroupNextPage?: (groupId: Id | null | undefined, pageNumber: number) => void;
  emptyStateProps?: IEmptyStateProps;
}

const keyOf = ({ RewardUId }: RewardDefinition) => RewardUId;

/** What a group of the market sells. */
export function MarketList({ page, activeGoodsGroupId, columnCount = 3, ...props }: MarketListProps) {
  const goods = page?.Data;
  const groups = useMemo(() => [{ key: 'goods', items: goods ?? [] }], [goods]);
  const loadNext = () => props.onGroupNextPage?.(activeGoodsGroupId, (page?.PageNumber ?? 1) + 1);
  return (
    <Grid
      groups={groups}
      columnCount={columnCount}
      keyOf={keyOf}
      drawItem={props.drawReward}
      isLoading={props.isLoading}
      onEndReached={page?.HasNext ? loadNext : undefined}
      empty={<EmptyState {...props.emptyStateProps} />}
      contentStyle={{ paddingHorizontal: 12, paddingBottom: 100 }}
    />
  );
}

interface MarketSlice {
  goods: PagedResult<RewardDefinition> | null;
  activeGoodsGroupId: Id | null;
}

export const createMarketList = connectSlice(
  MarketList,
  ({ goods, activeGoodsGroupId }: MarketSlice) => ({ page: goods, activeGoodsGroupId }),
  (dispatch, meta) => ({
    onGroupNextPage: (groupId: Id | null | undefined, PageNumber: number) =>
      dispatch(myMechanicAction.loadGoodsStore.trigger({ groupId, PageNumber, Expand: 'ChildrenInfo' }, meta)),
  }),
);
