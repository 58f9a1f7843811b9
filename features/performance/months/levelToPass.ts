import { compare } from '#/data/core';
import type { Mission, MissionNode } from '#/data/records';

// Users pass a level above 100%, not at exactly 100%.
const isWithinTarget = ({ Stat }: MissionNode) => !!Stat && (Stat.Percentage ?? 0) <= 100;

const missesCondition = ({ Tasks }: MissionNode) =>
  !!Tasks?.some(({ Stat, ConditionThreshold }) => !!Stat && (Stat.TotalValue ?? 0) < (ConditionThreshold ?? 0));

/** Returns the first level that the user hasn't passed yet, or else the last one. Null if that one has no figures. */
export function levelToPass(mission: Mission | null | undefined): MissionNode | null {
  const levels = [...(mission?.Nodes ?? [])].sort((a, b) => compare(a.Priority, b.Priority));
  const last = levels.at(-1);
  return levels.find((level) => isWithinTarget(level) || missesCondition(level)) ?? (last?.Stat ? last : null);
}
