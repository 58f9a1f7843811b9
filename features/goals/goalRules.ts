import type { MissionNode } from '#/data/records';
import type { ThemeColors } from '#/ui-kit/theme';
import { fillingGradient } from '#/ui-kit/widgets/fillingGradient';
import type { GradientStop } from '#/ui-kit/widgets/ProgressArc';

/** Which of its levels a goal is at: the first one in progress, else the last. */
export function currentLevelIndex(levels: readonly MissionNode[]): number {
  const running = levels.findIndex((level) => level.Stat?.Status === 'CON');
  return running < 0 ? levels.length - 1 : running;
}

/** How far a level has come, in per cent; null for levels that are not measured so. */
export function ringProgress({ NodeUType, Stat }: MissionNode): number | null {
  return NodeUType === 'LTD' || NodeUType === 'PRT' ? (Stat?.Percentage ?? 0) : null;
}

type RingColors = Pick<ThemeColors, 'Progress' | 'ProgressStart' | 'ProgressMiddle' | 'ProgressEnd'>;

export function ringColor(progress: number, colors: RingColors): string | GradientStop[] {
  const { ProgressStart: first, ProgressMiddle: middle, ProgressEnd: last } = colors;
  if (!first || !last) return colors.Progress;
  return fillingGradient(progress, first, middle, last);
}
