import { myCommonAction } from '#/data/common';
import type { ActionMeta, ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Id, PeriodDefinition, RewardGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';

interface GoodsGroups {
  goodsGroups: RewardGroup[] | null;
  activeGoodsGroupId: Id | null;
}
interface BadgeGroups {
  badgeGroups: RewardGroup[] | null;
  activeBadgeGroupId: Id | null;
}
interface BadgePeriods {
  badgePeriods: PeriodDefinition[] | null;
  activeBadgePeriod: Id | null;
}
type Dispatch = (record: ActionRecord) => void;

const members = { titleMember: 'Name', valueMember: 'RewardGroupId' } as const;

const GroupDropDown = (menu: IPrimaryMenuProps<RewardGroup>) => <PrimaryMenu {...menu} {...members} />;
const GroupTabs = (menu: ISecondaryMenuProps<RewardGroup>) => <SecondaryMenu {...menu} {...members} />;

const readGoods = (slice: GoodsGroups) => ({ items: slice.goodsGroups, activeItemValue: slice.activeGoodsGroupId });
const goodsCalls = (dispatch: Dispatch, meta: ActionMeta) => ({
  onItemSelected: ({ RewardGroupId }: RewardGroup) =>
    dispatch(myMechanicAction.setActiveGoodsGroupId.trigger(RewardGroupId, meta)),
});

export const createGoodsGroupList = connectSlice(GroupDropDown, readGoods, goodsCalls);
export const createGoodsSecondaryGroupList = connectSlice(GroupTabs, readGoods, goodsCalls);

export const createBadgeGroupList = connectSlice(
  GroupDropDown,
  (slice: BadgeGroups) => ({ items: slice.badgeGroups, activeItemValue: slice.activeBadgeGroupId }),
  (dispatch, meta) => ({
    onItemSelected: ({ RewardGroupId }: RewardGroup) =>
      dispatch(myMechanicAction.setActiveBadgeGroupId.trigger(RewardGroupId, meta)),
  }),
);

const PeriodDropDown = (menu: IPrimaryMenuProps<PeriodDefinition>) => (
  <PrimaryMenu {...menu} titleMember="Name" valueMember="PeriodDefinitionId" />
);

export const createBadgePeriodList = connectSlice(
  PeriodDropDown,
  (slice: BadgePeriods) => ({ items: slice.badgePeriods, activeItemValue: slice.activeBadgePeriod }),
  (dispatch, meta) => ({
    onItemSelected: ({ PeriodDefinitionId }: PeriodDefinition) =>
      dispatch(myCommonAction.setActiveBadgePeriodCode.trigger(PeriodDefinitionId, meta)),
  }),
);
