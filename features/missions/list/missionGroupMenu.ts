/*
 * Links a menu of mission groups to the slice: the groups and the active id become menu props, and
 * a selection stores the new id.
 */
import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { MissionGroup } from '#/data/records';
import type { MissionListSlice } from './missionList';

/** Props that `MissionGroupDropDown` and `MissionGroupPills` share. */
export const groupItem = { titleMember: 'Name', valueMember: 'MissionGroupId' } as const;

/**
 * `activeItemValue` has to be an id, because `groupItem` names `MissionGroupId` as the value.
 */
export const readGroups = ({ missionGroups, activeMissionGroupId }: MissionListSlice) => ({
  items: missionGroups,
  activeItemValue: activeMissionGroupId,
});

export const groupCalls = ({ set }: SliceApi) => ({
  onItemSelected: ({ MissionGroupId }: MissionGroup) => set(myMechanicAction.setActiveMissionGroupId, MissionGroupId),
});
