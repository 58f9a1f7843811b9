import { compare, twoDecimals } from '#/data/core';
import type { Mission, MissionNode, MissionTask } from '#/data/records';
import { firstDayOf } from '#/ui-kit/texts/dateText';

export const newestFirst = (missions: readonly Mission[] | null | undefined): Mission[] | null =>
  missions ? [...missions].sort((a, b) => compare(b.BeginTime, a.BeginTime)) : null;

/** The one about the same month. */
export function missionOfMonth(missions: readonly Mission[] | null, shown: Mission | null): Mission | undefined {
  const month = firstDayOf(shown?.BeginTime);
  return month && missions?.find(({ BeginTime }) => firstDayOf(BeginTime)?.isSame(month, 'month'));
}

export const byPriority = (nodes: readonly MissionNode[] | null | undefined): MissionNode[] =>
  [...(nodes ?? [])].sort((a, b) => compare(a.Priority, b.Priority));

/** The months to choose from, the one in view last. */
export function monthsBeside(missions: readonly Mission[] | null, shown: Mission): Mission[] {
  const others = (missions ?? []).filter(({ BeginTime }) => BeginTime !== shown.BeginTime);
  return [...others, shown];
}

const isReached = ({ Stat }: MissionTask) => (Stat?.Percentage ?? 0) >= 100;
const plainly = (a = '', b = '') => (a < b ? -1 : a > b ? 1 : 0);

/** What is still to be done comes first, and of that what counts most. */
export const inOrder = (tasks: readonly MissionTask[] | null | undefined): MissionTask[] =>
  [...(tasks ?? [])].sort(
    (a, b) =>
      Number(isReached(a)) - Number(isReached(b)) ||
      (b.Stat?.PercentageWeight ?? 0) - (a.Stat?.PercentageWeight ?? 0) ||
      plainly(a.Name, b.Name),
  );

export const isDone = ({ Stat }: { Stat?: { Status?: string } | null }): boolean => Stat?.Status === 'CMP';

const grades: readonly [below: number, grade: string][] = [
  [90, 'BS'],
  [100, 'BA'],
  [110, 'B1'],
  [120, 'B2'],
  [130, 'ÜB'],
];

/** The note at the end of a month. */
export function gradeOf(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const reached = parts.findLast(isDone) ?? parts[0];
  const percentage = reached?.Stat?.Percentage;
  if (percentage == null) return '';
  if (node.NodeUType === 'RAT') return reached?.Name ?? '';
  return grades.find(([below]) => percentage < below)?.[1] ?? 'OB';
}

/** The level of a node that somebody stands at. */
export function presentLevel(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const open = parts.find((part) => part.Stat && !isDone(part));
  return (open ?? parts.at(-1) ?? node).Name ?? '';
}

/** The level that somebody will stand at when the month ends as it has begun. */
export function predictedLevel(node: MissionNode): string {
  const parts = byPriority(node.Partitions);
  const predicted = node.Stat?.PredictionPercentage ?? 0;
  const above = parts.find(({ Tasks }) => (Tasks?.[0]?.ThresholdValue ?? 0) > predicted);
  return (above ?? parts.at(-1) ?? node).Name ?? '';
}

/** "%" where a task counts shares. */
export const unitOf = ({ CalcType, CalcInfo }: MissionTask): string =>
  CalcType === 'UNT' && CalcInfo?.Icon === 'percent' ? '%' : '';

/** What has come of a month: below nothing where more was returned than sold. */
export const amount = (value: number | null | undefined): string => twoDecimals(value ?? 0);

/** Nobody has to reach less than nothing. */
export const targetAmount = (value: number | null | undefined): string => amount(Math.max(0, value ?? 0));

/** Sales count in multiplied units where the server says so. */
export const results = ({ Stat }: MissionTask) =>
  Stat?.TotalMultiplierValue
    ? { reached: Stat.TotalMultiplierValue, predicted: Stat.PredictionMultiplierValue }
    : { reached: Stat?.TotalValue, predicted: Stat?.PredictionValue };
