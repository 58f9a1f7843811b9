import { myCommonAction } from '#/data/common';
import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { PeriodDefinition, RewardGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';

const members = { titleMember: 'Name', valueMember: 'RewardGroupId' } as const;

const GroupDropDown = (menu: IPrimaryMenuProps<RewardGroup>) => <PrimaryMenu {...menu} {...members} />;
const GroupTabs = (menu: ISecondaryMenuProps<RewardGroup>) => <SecondaryMenu {...menu} {...members} />;

const goods = { items: 'goodsGroups', activeItemValue: 'activeGoodsGroupId' } as const;
const goodsCalls = ({ set }: SliceApi) => ({
  onItemSelected: ({ RewardGroupId }: RewardGroup) => set(myMechanicAction.setActiveGoodsGroupId, RewardGroupId),
});

export const createGoodsGroupList = connectSlice(GroupDropDown, goods, goodsCalls);
export const createGoodsSecondaryGroupList = connectSlice(GroupTabs, goods, goodsCalls);

export const createBadgeGroupList = connectSlice(
  GroupDropDown,
  { items: 'badgeGroups', activeItemValue: 'activeBadgeGroupId' },
  ({ set }) => ({
    onItemSelected: ({ RewardGroupId }: RewardGroup) => set(myMechanicAction.setActiveBadgeGroupId, RewardGroupId),
  }),
);

const PeriodDropDown = (menu: IPrimaryMenuProps<PeriodDefinition>) => (
  <PrimaryMenu {...menu} titleMember="Name" valueMember="PeriodDefinitionId" />
);

export const createBadgePeriodList = connectSlice(
  PeriodDropDown,
  { items: 'badgePeriods', activeItemValue: 'activeBadgePeriod' },
  ({ set }) => ({
    onItemSelected: ({ PeriodDefinitionId }: PeriodDefinition) =>
      set(myCommonAction.setActiveBadgePeriodCode, PeriodDefinitionId),
  }),
);
