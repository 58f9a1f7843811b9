import { isShortDecimal, numberSeparator } from '#/data/core';
import type { MissionNode, MissionPrize } from '#/data/records';
import { scoreLabel } from '#/features/missions/prizes/scorePrize';

/** Returns the title and the description of a prize. */
export function prizeTexts(prize: MissionPrize | undefined): { title: string; description: string } {
  const { Reward, ScoreType } = prize ?? {};
  const credited = prize && ScoreType ? `${scoreLabel(prize)} hesabına eklenecektir.` : '';
  return { title: Reward?.Name || ScoreType?.Name || '', description: Reward?.Description || credited };
}

function amountText(value: number): string {
  return numberSeparator(value, '.', isShortDecimal(value), ',');
}

/** Returns the progress of a level, such as "12/40". */
export function amountsOf({ Tasks }: MissionNode): string {
  const task = Tasks?.[0];
  return [task?.Stat?.TotalValue, task?.ThresholdValue].map((value) => (value ? amountText(value) : '0.00')).join('/');
}

/** Returns the progress of a level as text and in percent, or of the whole goal if the level has no values: "3/4". */
export function progressAmong(level: MissionNode, levelCount: number, reachedIndex: number) {
  const task = level.Tasks?.[0];
  const { TotalValue: total } = task?.Stat ?? {};
  const percentage = level.Stat?.Percentage ?? 0;
  if (total || task?.ThresholdValue || percentage) {
    return { amounts: `${amountText(total ?? 0)}/${amountText(task?.ThresholdValue ?? 0)}`, percentage };
  }
  if (reachedIndex < 1 || levelCount === 0) return { amounts: '0/0', percentage: 0 };
  return { amounts: `${reachedIndex + 1}/${levelCount}`, percentage: ((reachedIndex + 1) / levelCount) * 100 };
}
