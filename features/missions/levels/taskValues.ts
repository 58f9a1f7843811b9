import { isShortDecimal, numberSeparator, plainNumber, rounded, twoDecimals } from '#/data/core';
import type { LeaderboardEntry, MissionTask } from '#/data/records';
import { decimalText } from '#/ui-kit/texts';

/** Whole pieces are written without digit groups. */
export const isCount = (task: MissionTask, value: number) =>
  task.CalcType === 'CNT' && Number.isInteger(rounded(value, 2));

export function taskValueText(task: MissionTask, value: number): string {
  return isCount(task, value) ? plainNumber(value) : numberSeparator(value, '.', true, ',');
}

/** "30 / 60"; a task without a target shows what was reached alone. */
export function taskProgressText(task: MissionTask): string {
  const total = task.Stat?.TotalValue ? taskValueText(task, task.Stat.TotalValue) : '0';
  const target = task.TaskUType === 'LTS' ? undefined : task.ThresholdValue;
  return target === undefined || target === null ? total : `${total} / ${taskValueText(task, target)}`;
}

/** "%40"; only missions that measure in per cent say so. */
export function taskPercentText({ Stat }: MissionTask, mechanism: string | undefined): string | null {
  if (!Stat) return null;
  if (mechanism === 'RAT') return `%${decimalText(Stat.TaskRating ?? 0)}`;
  return mechanism === 'LTD' ? `%${decimalText(Stat.Percentage ?? 0)}` : null;
}

/** How full a task's bar is drawn: a first step is always seen, and more than everything is everything. */
export function barPercentage(percentage = 0): number {
  if (!percentage) return 0;
  return Math.min(100, Math.max(5, percentage));
}

/** Whether a task shows those around somebody in the ranking instead of how far it is to a target. */
export function showsNeighbours(task: MissionTask, levelKind?: string, mechanism?: string): boolean {
  return levelKind === 'LTS' || (mechanism === 'REC' && task.TaskUType !== 'LTS' && task.ThresholdValue === 1);
}

/** The number of a ranking's row in a task, without its unit. */
export function rowValueText(task: MissionTask, row: LeaderboardEntry): string {
  const value = row.ValueInfos?.[0]?.Value;
  if (value === undefined || value === null) return '-';
  return value < 0 || isCount(task, value) ? plainNumber(value) : numberSeparator(value, '.');
}

/** What a task of a partition has reached, and of how much. */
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
