import type { MissionGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { groupCalls, groupItem, readGroups } from './missionGroupMenu';

function MissionGroupDropDown(menu: IPrimaryMenuProps<MissionGroup>) {
  return <PrimaryMenu {...menu} {...groupItem} />;
}

/** The groups of missions in a drop-down menu, in the order in which the screen keeps them. */
export const createMissionGroupDropDown = connectSlice(MissionGroupDropDown, readGroups, groupCalls);
