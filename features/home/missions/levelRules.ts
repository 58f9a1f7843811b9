import { plainNumber, twoDecimals } from '#/data/core';
import { MissionNodeUType } from '#/data/mechanic';
import type { MissionNode } from '#/data/records';
import { taskValueText } from '#/features/missions/levels/taskValues';

/** Returns the index of the first level that isn't above 100% or that misses a condition, or else of the last one. */
export function currentLevelIndex(levels: readonly MissionNode[]): number {
  const isOpen = ({ Stat, Tasks }: MissionNode) =>
    (!!Stat && (Stat.Percentage ?? 0) <= 100) ||
    !!Tasks?.some(
      (task) => !!task.ConditionThreshold && !!task.Stat && (task.Stat.TotalValue ?? 0) < task.ConditionThreshold,
    );
  const open = levels.findIndex(isOpen);
  return open < 0 ? levels.length - 1 : open;
}

/** Returns the texts for the card of a level. `goal` is null while the level has no statistics. */
export function levelTexts({ Name, NodeUType, Stat, Tasks }: MissionNode) {
  const task = Tasks?.[0];
  const percentage = Stat?.Percentage ?? 0;
  const unit = Stat && task?.CalcInfo?.CalcInfoType === 'UNT' ? task.CalcInfo : null;
  const goal =
    NodeUType === MissionNodeUType.Ratio ? '100%' : task ? taskValueText(task, task.ThresholdValue ?? 0) : null;
  return {
    name: task?.Stat && task.ConditionThreshold && percentage < 100 ? 'Onaysız Hesap' : Name,
    percentage: !Stat
      ? '%0'
      : `%${task?.CalcInfo?.CalcInfoType === 'CNT' ? plainNumber(percentage) : twoDecimals(percentage)}`,
    goal: Stat ? goal : null,
    value: plainNumber((Stat && task?.Stat?.TotalValue) ?? 0),
    unitIcon: unit?.Icon || null,
    unit: unit && !unit.Icon ? (unit.Abbreviation === 'PER' ? '%' : unit.Abbreviation) : null,
  };
}
