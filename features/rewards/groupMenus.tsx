import { myCommonAction } from '#/data/common';
import type { ActionMeta, ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { PeriodDefinition, RewardGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';

type Dispatch = (record: ActionRecord) => void;

const members = { titleMember: 'Name', valueMember: 'RewardGroupId' } as const;

const GroupDropDown = (menu: IPrimaryMenuProps<RewardGroup>) => <PrimaryMenu {...menu} {...members} />;
const GroupTabs = (menu: ISecondaryMenuProps<RewardGroup>) => <SecondaryMenu {...menu} {...members} />;

const goods = { items: 'goodsGroups', activeItemValue: 'activeGoodsGroupId' } as const;
const goodsCalls = (dispatch: Dispatch, meta: ActionMeta) => ({
  onItemSelected: ({ RewardGroupId }: RewardGroup) =>
    dispatch(myMechanicAction.setActiveGoodsGroupId.trigger(RewardGroupId, meta)),
});

export const createGoodsGroupList = connectSlice(GroupDropDown, goods, goodsCalls);
export const createGoodsSecondaryGroupList = connectSlice(GroupTabs, goods, goodsCalls);

export const createBadgeGroupList = connectSlice(
  GroupDropDown,
  { items: 'badgeGroups', activeItemValue: 'activeBadgeGroupId' },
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
  { items: 'badgePeriods', activeItemValue: 'activeBadgePeriod' },
  (dispatch, meta) => ({
    onItemSelected: ({ PeriodDefinitionId }: PeriodDefinition) =>
      dispatch(myCommonAction.setActiveBadgePeriodCode.trigger(PeriodDefinitionId, meta)),
  }),
);
