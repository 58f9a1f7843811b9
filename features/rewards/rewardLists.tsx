import { myMechanicAction } from '#/data/mechanic';
import type { PagedResult, UserReward } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Reward } from './Reward';
import { RewardGrid, type RewardGridProps } from './RewardGrid';

interface RewardListProps extends Omit<RewardGridProps<UserReward>, 'drawReward' | 'onEndReached'> {
  /** The last page of a list that has several. */
  pageInfo?: PagedResult<unknown> | null;
  onNextPage?: (pageNumber: number) => void;
  drawReward?: RewardGridProps<UserReward>['drawReward'];
}

const drawTile = (reward: UserReward) => <Reward reward={reward} showDetail />;

/** Badges or goods, page after page; each tells more about itself unless the page draws it in another way. */
export function RewardList({ pageInfo, onNextPage, drawReward = drawTile, columnCount = 3, ...grid }: RewardListProps) {
  const loadNext = () => onNextPage?.(Number(pageInfo?.PageNumber) + 1);
  return (
    <RewardGrid
      {...grid}
      columnCount={columnCount}
      drawReward={drawReward}
      onEndReached={pageInfo?.HasNext ? loadNext : undefined}
    />
  );
}

type Rewards = UserReward[] | null;
type Page = PagedResult<UserReward> | null;

export const createBadgeList = connectSlice(
  RewardList,
  (slice: { userBadges: Rewards; userBadgesPageInfo?: Page }) => ({
    rewards: slice.userBadges,
    pageInfo: slice.userBadgesPageInfo,
  }),
  ({ send }) => ({
    onNextPage: (PageNumber: number) => send(myMechanicAction.loadCurrentLastUserBadges.trigger({ PageNumber })),
  }),
);

export const createGoodsList = connectSlice(
  RewardList,
  (slice: { userGoods: Rewards; userGoodsPageInfo?: Page }) => ({
    rewards: slice.userGoods,
    pageInfo: slice.userGoodsPageInfo,
  }),
  ({ send }) => ({
    onNextPage: (PageNumber: number) => send(myMechanicAction.loadCurrentUserGoodsLast.trigger({ PageNumber })),
  }),
);

/** For pages that know by themselves how to ask for the next page. */
export const createGoodsListWithPaged = connectSlice(RewardList, ({ userGoods }: { userGoods: Page }) => ({
  rewards: userGoods?.Data,
  pageInfo: userGoods,
}));
