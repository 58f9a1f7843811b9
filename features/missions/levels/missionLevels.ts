import { compare, isSameId } from '#/data/core';
import { MissionNodeUType, MissionStatus } from '#/data/mechanic';
import type { Id, Mission, MissionNode, MissionPrize } from '#/data/records';
import { serverNow } from '#/platform/serverClock';

type Levels = readonly MissionNode[] | null | undefined;

const closedStatuses: readonly string[] = [MissionStatus.Finish, MissionStatus.Failure];

/** True if the user can still make progress in a level. Completed levels may go on until their end. */
function isOpen({ Stat }: MissionNode, now: number): boolean {
  return (
    !!Stat && !closedStatuses.includes(Stat.Status ?? '') && !!Stat.StatEndTime && now < Date.parse(Stat.StatEndTime)
  );
}

const isPrerequisite = (level: MissionNode) => level.NodeUType === MissionNodeUType.Prerequisite;

/** Returns the levels that users can choose. */
export const withoutPrerequisites = (levels: Levels) => (levels ?? []).filter((level) => !isPrerequisite(level));

/** Returns the first level that is still open, or else the first one. */
export function firstOpenLevel(levels: Levels, now = serverNow()): MissionNode | undefined {
  return levels?.find((level) => isOpen(level, now)) ?? levels?.[0];
}

/** Returns the level that a mission opens at. This is a prerequisite only if there is nothing else. */
export function openingLevel(levels: Levels, now = serverNow()): MissionNode | undefined {
  return levels?.length === 1 ? levels[0] : (firstOpenLevel(withoutPrerequisites(levels), now) ?? levels?.[0]);
}

/** Returns a copy of the mission with its levels in the order in which users reach them. */
export function withSortedLevels<M extends Mission | null | undefined>(mission: M): M {
  const levels = mission?.Nodes;
  return levels ? { ...mission, Nodes: [...levels].sort((a, b) => compare(a.Priority, b.Priority)) } : mission;
}

export function findLevel(levels: Levels, id: Id | null | undefined): MissionNode | undefined {
  return id ? levels?.find((level) => isSameId(level.MissionNodeId, id)) : undefined;
}

/** The values that the tabs of a mission read from a screen's slice. */
export interface MissionSlice {
  missionDetail?: Mission | null;
  activeMissionNodeId?: Id | null;
  activeMissionPartitionId?: Id | null;
}

export function activeLevel({ missionDetail, activeMissionNodeId }: MissionSlice): MissionNode | undefined {
  return findLevel(missionDetail?.Nodes, activeMissionNodeId);
}

const none: readonly never[] = [];

/** Returns the prizes of the active partition, or of the level itself if none is active. */
export function activePrizes(slice: MissionSlice): readonly MissionPrize[] {
  const level = activeLevel(slice);
  const part = level?.Partitions?.length && slice.activeMissionPartitionId;
  return (part ? findLevel(level?.Partitions, part)?.Prizes : level?.Prizes) ?? none;
}

/** A level without prizes of its own shows those of its partitions. */
export const hasOwnPrizes = (level: MissionNode | undefined) => !level || !!level.Prizes?.length;
