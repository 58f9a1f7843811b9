import type { PagedResult, UserReward } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Reward } from './Reward';
import { RewardGrid, type RewardGridProps } from './RewardGrid';

type RewardListProps = Omit<RewardGridProps<UserReward>, 'renderReward'> &
  Partial<Pick<RewardGridProps<UserReward>, 'renderReward'>>;

const renderTile = (reward: UserReward) => <Reward reward={reward} showDetail />;

/** A grid of badges or goods. Unless `renderReward` is set, a press on one of them shows its details. */
export const RewardList = ({ renderReward = renderTile, columnCount = 3, ...grid }: RewardListProps) => (
  <RewardGrid {...grid} columnCount={columnCount} renderReward={renderReward} />
);

type Rewards = UserReward[] | null;
type Page = PagedResult<UserReward> | null;

export const createBadgeList = connectSlice(
  RewardList,
  (slice: { userBadges: Rewards; userBadgesPageInfo?: Page }) => ({
    rewards: slice.userBadges,
    page: slice.userBadgesPageInfo,
  }),
);

export const createGoodsList = connectSlice(RewardList, (slice: { userGoods: Rewards; userGoodsPageInfo?: Page }) => ({
  rewards: slice.userGoods,
  page: slice.userGoodsPageInfo,
}));

/** For slices whose `userGoods` is the whole paged response. */
export const createGoodsListWithPaged = connectSlice(RewardList, ({ userGoods }: { userGoods: Page }) => ({
  rewards: userGoods?.Data,
  page: userGoods,
}));
