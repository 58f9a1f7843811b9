import { compare } from '#/data/core';
import type { Mission, MissionNode } from '#/data/records';

/** Returns the first level that isn't above 100% or that misses a condition, or else the last one. */
export function currentLevel(mission: Mission | null | undefined): MissionNode | null {
  const nodes = [...(mission?.Nodes ?? [])].sort((a, b) => compare(a.Priority, b.Priority));
  const isOpen = ({ Stat, Tasks }: MissionNode) =>
    (!!Stat && (Stat.Percentage ?? 0) <= 100) ||
    !!Tasks?.some((task) => !!task.Stat && (task.Stat.TotalValue ?? 0) < (task.ConditionThreshold ?? 0));
  const last = nodes.at(-1);
  return nodes.find(isOpen) ?? (last?.Stat ? last : null);
}
