import { type ReactElement, useMemo } from 'react';
import { Grid, type GridProps } from '#/ui-kit/base';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import type { AnyReward } from './Reward';

export interface RewardGridProps<R extends AnyReward> extends Pick<
  GridProps<R>,
  'isLoading' | 'page' | 'header' | 'contentStyle'
> {
  rewards?: readonly R[] | null;
  columnCount?: number;
  renderReward: (reward: R) => ReactElement;
  emptyStateProps?: IEmptyStateProps;
}

const keyOf = (reward: AnyReward) => `${'UserRewardId' in reward ? reward.UserRewardId : ''}_${reward.RewardUId}`;

/** A grid of badges or goods. */
export function RewardGrid<R extends AnyReward>(props: RewardGridProps<R>) {
  const { rewards, columnCount = 2, renderReward, emptyStateProps, contentStyle, ...list } = props;
  const groups = useMemo(() => [{ key: 'all', items: rewards ?? [] }], [rewards]);
  return (
    <Grid
      {...list}
      groups={groups}
      columnCount={columnCount}
      keyExtractor={keyOf}
      renderItem={({ item }) => renderReward(item)}
      empty={<EmptyState {...emptyStateProps} />}
      contentStyle={[{ paddingHorizontal: 12, paddingBottom: 100 }, contentStyle]}
    />
  );
}
