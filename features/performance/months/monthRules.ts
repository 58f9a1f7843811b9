import { compare, twoDecimals } from '#/data/core';
import { MissionNodeUType, MissionStatus } from '#/data/mechanic';
import type { Mission, MissionNode, MissionTask } from '#/data/records';
import { firstDayOf } from '#/ui-kit/texts/dateText';

export const newestFirst = (missions: readonly Mission[] | null | undefined): Mission[] | null =>
  missions ? [...missions].sort((a, b) => compare(b.BeginTime, a.BeginTime)) : null;

/** Returns the mission for the same month. */
export function missionOfMonth(missions: readonly Mission[] | null, shown: Mission | null): Mission | undefined {
  const month = firstDayOf(shown?.BeginTime);
  return month && missions?.find(({ BeginTime }) => firstDayOf(BeginTime)?.isSame(month, 'month'));
}

export const byPriority = (nodes: readonly MissionNode[] | null | undefined): MissionNode[] =>
  [...(nodes ?? [])].sort((a, b) => compare(a.Priority, b.Priority));

/** Returns the months to choose from, with the shown one last. */
export function monthsBeside(missions: readonly Mission[] | null, shown: Mission): Mission[] {
  const others = (missions ?? []).filter(({ BeginTime }) => BeginTime !== shown.BeginTime);
  return [...others, shown];
}

const isReached = ({ Stat }: MissionTask) => (Stat?.Percentage ?? 0) >= 100;
const compareText = (a = '', b = '') => (a < b ? -1 : a > b ? 1 : 0);

/** Sorts open tasks first, then by weight. */
export const inOrder = (tasks: readonly MissionTask[] | null | undefined): MissionTask[] =>
  [...(tasks ?? [])].sort(
    (a, b) =>
      Number(isReached(a)) - Number(isReached(b)) ||
      (b.Stat?.PercentageWeight ?? 0) - (a.Stat?.PercentageWeight ?? 0) ||
      compareText(a.Name, b.Name),
  );

export const isDone = ({ Stat }: { Stat?: { Status?: string } | null }): boolean =>
  Stat?.Status === MissionStatus.Completed;

const grades: readonly [below: number, grade: string][] = [
  [90, 'BS'],
  [100, 'BA'],
  [110, 'B1'],
  [120, 'B2'],
  [130, 'ÜB'],
];

/** Returns the final grade of a month. */
export function gradeOf(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const reached = parts.findLast(isDone) ?? parts[0];
  const percentage = reached?.Stat?.Percentage;
  if (percentage == null) return '';
  if (node.NodeUType === MissionNodeUType.Ratio) return reached?.Name ?? '';
  return grades.find(([below]) => percentage < below)?.[1] ?? 'OB';
}

/** Returns the name of the current level. */
export function presentLevel(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const open = parts.find((part) => part.Stat && !isDone(part));
  return (open ?? parts.at(-1) ?? node).Name ?? '';
}

/** Returns the name of the level predicted for the end of the month. */
export function predictedLevel(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const predicted = Number(node.Stat?.PredictionPercentage ?? 0);
  const above = parts.find(({ Tasks }) => (Tasks?.[0]?.ThresholdValue ?? 0) > predicted);
  return (above ?? parts.at(-1) ?? node).Name ?? '';
}

/** Returns "%" for tasks that count percentages. */
export const unitOf = ({ CalcType, CalcInfo }: MissionTask): string =>
  CalcType === 'UNT' && CalcInfo?.Icon === 'percent' ? '%' : '';

/** Formats a result, which is negative if more was returned than sold. */
export const amount = (value: number | null | undefined): string => twoDecimals(value ?? 0);

/** Formats a target. Negative ones are shown as 0. */
export const targetAmount = (value: number | null | undefined): string => amount(Math.max(0, value ?? 0));

/** Prefers multiplied values if the server sends them. */
export const results = ({ Stat }: MissionTask) =>
  Stat?.TotalMultiplierValue
    ? { reached: Stat.TotalMultiplierValue, predicted: Stat.PredictionMultiplierValue }
    : { reached: Stat?.TotalValue, predicted: Stat?.PredictionValue };
