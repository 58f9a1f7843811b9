/*
 * Derives what a gauge shows from a level and the theme. The label and the reached value come from
 * the level's first task, while the progress comes from the statistics of the level itself.
 * Missing data gives a dash, an empty list or 0, so callers can pass a level that hasn't loaded.
 */
import { numberSeparator } from '#/data/core';
import { MissionNodeUType } from '#/data/mechanic';
import type { MissionNode, ValueInfo } from '#/data/records';
import { isCount, taskValueText } from '../levels/taskValues';
import type { ThemeColors } from '#/ui-kit/theme';
import { fillingGradient } from '#/ui-kit/widgets/fillingGradient';
import type { GradientStop } from '#/ui-kit/widgets/ProgressArc';

/** Returns the label at the end of the scale. */
export function thresholdText(level: MissionNode | undefined, isEnglish: boolean): string {
  const task = level?.Tasks?.[0];
  if (!task) return '-';
  const threshold = task.ThresholdValue ?? 0;
  // English swaps the separators, so 1500.5 becomes "1,500.5" instead of "1.500,5". Counts take
  // the other branch in both languages.
  return isEnglish && !isCount(task, threshold)
    ? numberSeparator(threshold, ',', true, '.')
    : taskValueText(task, threshold);
}

export function gaugeProgress(level: MissionNode | undefined): number {
  const { NodeRating, Percentage } = level?.Stat ?? {};
  // `||` also turns null and NaN into 0, which `??` would not do for NaN.
  return (level?.NodeUType === MissionNodeUType.Ratio ? NodeRating : Percentage) || 0;
}

/** Returns the value reached in a level, in the form that `ValueRow` shows. */
export function reachedValues(level: MissionNode | undefined): ValueInfo[] {
  const task = level?.Tasks?.[0];
  if (!task) return [];
  const { CalcInfoType, Abbreviation, Icon } = task.CalcInfo ?? {};
  const { TotalValue, EarnedTotalValue } = task.Stat ?? {};
  // Both totals are passed on, and `showEarned` in `ValueRow` later picks one.
  return [
    {
      Id: 0,
      Name: '',
      ValueInfoType: CalcInfoType,
      Abbreviation,
      Icon,
      Value: TotalValue,
      EarnedValue: EarnedTotalValue,
    },
  ];
}

export interface GaugeColors {
  progressColor?: string;
  progressStartColor?: string;
  progressEndColor?: string;
}

export function gaugeColor(fill: number, theme: ThemeColors, own: GaugeColors): string | GradientStop[] {
  const { ParamProgressStart: first, ParamProgressMiddle: middle, ParamProgressEnd: last } = theme;
  // A gradient needs both ends from the theme. If either is missing, the gauge gets a single
  // color, and only then does `progressColor` count.
  if (!first || !last) return own.progressColor ?? theme.PrimaryDarkColor;
  const ownColors = [own.progressStartColor, own.progressEndColor];
  return fillingGradient(fill, first, middle, last).map((stop, i) => ({ ...stop, color: ownColors[i] ?? stop.color }));
}
