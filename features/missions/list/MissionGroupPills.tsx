import type { MissionGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { highestFirst } from '#/ui-kit/values/highestFirst';
import { groupCalls, groupItem, readGroups } from './missionGroupMenu';

function MissionGroupPills({ items, ...menu }: ISecondaryMenuProps<MissionGroup>) {
  return <SecondaryMenu {...menu} {...groupItem} items={items && highestFirst(items)} />;
}

/** The groups of missions as a strip of pills, the highest `Ordinal` first. */
export const createMissionGroupPills = connectSlice(MissionGroupPills, readGroups, groupCalls);
