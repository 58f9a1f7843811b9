import { numberSeparator, rounded } from '#/data/core';
import { MissionStatus } from '#/data/mechanic';
import type { MissionNode } from '#/data/records';

const amountText = (value: number) => numberSeparator(value, '.', true, ',');

/**
 * Returns how much more to sell for the next partition of a level, and what it brings, or null if there is nothing more
 * to reach. Partitions have percentages of the level's target, which is in Turkish lira.
 */
export function salesHint(level: MissionNode | undefined, isOthers = false): string | null {
  const partitions = level?.Partitions ?? [];
  const done = partitions.findLastIndex(({ Stat }) => Stat?.Status === MissionStatus.Completed);
  const next = done < 0 ? undefined : partitions[done + 1];
  const target = level?.Tasks?.[0]?.ThresholdValue;
  const sold = partitions[done]?.Tasks?.[0]?.Stat?.TotalValue;
  const nextTarget = next?.Tasks?.[0]?.ThresholdValue;
  if (!next || target === undefined || sold === undefined || nextTarget === undefined) return null;
  const gap = rounded((target * (nextTarget - sold)) / 100, 2);
  if (gap <= 0) return null;
  const { PrizeMechanism, PrizeValue = 0 } = next.Prizes?.find(({ PrizeType }) => PrizeType === 'SCR') ?? {};
  const prize = PrizeMechanism === 'MLT' ? (PrizeValue * target * nextTarget) / 100 : PrizeValue;
  const gain = prize > 0 ? `${amountText(prize)} prim kazanır` : `${next.Name ?? ''} seviyesine ulaşır`;
  return `${amountText(gap)} TL daha satış ${isOthers ? `yaparsa ${gain}` : `yaparsan ${gain}sın`}.`;
}
