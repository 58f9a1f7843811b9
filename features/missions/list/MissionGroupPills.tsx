import type { MissionGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { groupCalls, groupItem, readGroups } from './missionGroupMenu';
import { byOrdinal } from './missionList';

function MissionGroupPills({ items, ...menu }: ISecondaryMenuProps<MissionGroup>) {
  return <SecondaryMenu {...menu} {...groupItem} items={items && byOrdinal(items)} />;
}

/** The groups of missions as a strip of pills, the highest `Ordinal` first. */
export const createMissionGroupPills = connectSlice(MissionGroupPills, readGroups, groupCalls);
