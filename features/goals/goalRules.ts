import { MissionNodeUType, MissionStatus } from '#/data/mechanic';
import type { MissionNode } from '#/data/records';
import type { ThemeColors } from '#/ui-kit/theme';
import { fillingGradient } from '#/ui-kit/widgets/fillingGradient';
import type { GradientStop } from '#/ui-kit/widgets/ProgressArc';

/** Returns the index of the first level in progress, or else of the last one. */
export function currentLevelIndex(levels: readonly MissionNode[]): number {
  const running = levels.findIndex((level) => level.Stat?.Status === MissionStatus.Continue);
  return running < 0 ? levels.length - 1 : running;
}

/** Returns the progress in percent, or null for types of levels that have no percentage. */
export function ringProgress({ NodeUType, Stat }: MissionNode): number | null {
  return NodeUType === MissionNodeUType.Limited || NodeUType === MissionNodeUType.Part ? (Stat?.Percentage ?? 0) : null;
}

type RingColors = Pick<ThemeColors, 'Progress' | 'ProgressStart' | 'ProgressMiddle' | 'ProgressEnd'>;

export function ringColor(progress: number, colors: RingColors): string | GradientStop[] {
  const { ProgressStart: first, ProgressMiddle: middle, ProgressEnd: last } = colors;
  if (!first || !last) return colors.Progress;
  return fillingGradient(progress, first, middle, last);
}
