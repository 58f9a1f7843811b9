import { isShortDecimal, numberSeparator, plainNumber, rounded, twoDecimals } from '#/data/core';
import { MissionMechanism, MissionNodeUType, MissionTaskUType } from '#/data/mechanic';
import type { LeaderboardEntry, MissionTask } from '#/data/records';
import { decimalText } from '#/ui-kit/texts';

/** Counts are shown without thousands separators. */
export const isCount = (task: MissionTask, value: number) =>
  task.CalcType === 'CNT' && Number.isInteger(rounded(value, 2));

export function taskValueText(task: MissionTask, value: number): string {
  return isCount(task, value) ? plainNumber(value) : numberSeparator(value, '.', true, ',');
}

/** Returns "30 / 60", or "30" for a task without a target. */
export function taskProgressText(task: MissionTask): string {
  const total = task.Stat?.TotalValue ? taskValueText(task, task.Stat.TotalValue) : '0';
  const target = task.TaskUType === MissionTaskUType.Limitless ? undefined : task.ThresholdValue;
  return target === undefined || target === null ? total : `${total} / ${taskValueText(task, target)}`;
}

/** Returns "%40", or null for missions that don't measure percentages. */
export function taskPercentText({ Stat }: MissionTask, mechanism: string | undefined): string | null {
  if (!Stat) return null;
  if (mechanism === MissionMechanism.Ratio) return `%${decimalText(Stat.TaskRating ?? 0)}`;
  return mechanism === MissionMechanism.Limited ? `%${decimalText(Stat.Percentage ?? 0)}` : null;
}

/** Returns how full a task's bar is: at least 5% after the first step, so that it is visible, and at most 100%. */
export function barPercentage(percentage = 0): number {
  if (!percentage) return 0;
  return Math.min(100, Math.max(5, percentage));
}

/** True if a task shows the user's neighbors in the leaderboard instead of the progress toward a target. */
export function showsNeighbors(task: MissionTask, levelKind?: string, mechanism?: string): boolean {
  return (
    levelKind === MissionNodeUType.Limitless ||
    (mechanism === MissionMechanism.Recursive &&
      task.TaskUType !== MissionTaskUType.Limitless &&
      Number(task.ThresholdValue) === 1)
  );
}

/** Returns the value of a leaderboard row without its unit. */
export function rowValueText(task: MissionTask, row: LeaderboardEntry): string {
  const value = row.ValueInfos?.[0]?.Value;
  if (value === undefined || value === null) return '-';
  return value < 0 || isCount(task, value) ? plainNumber(value) : numberSeparator(value, '.');
}

/** Returns the progress of a partition's task: "30 / 60" or "%40". */
export function partitionValueText(task: MissionTask, hasTwoDecimals: boolean): string {
  const { Stat, CalcType, ThresholdValue } = task;
  if (Stat && CalcType === 'PCT') {
    const percentage = Stat.Percentage ?? 0;
    return `%${numberSeparator(percentage, '.', isShortDecimal(percentage), ',')}`;
  }
  const written = (value: number) =>
    hasTwoDecimals ? twoDecimals(value) : numberSeparator(value, '.', isShortDecimal(value), ',');
  const total = Stat?.TotalValue ? written(Stat.TotalValue) : '0';
  return ThresholdValue === undefined || ThresholdValue === null ? total : `${total} / ${written(ThresholdValue)}`;
}
