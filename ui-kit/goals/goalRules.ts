import type { MissionNode } from '../../data/records';
import type { ThemeColors } from '../theme';
import type { GradientStop } from '../widgets/ProgressArc';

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

/** The ring takes on the tenant's further colours as it fills. */
export function ringColor(progress: number, colors: RingColors): string | GradientStop[] {
  const { ProgressStart: first, ProgressMiddle: middle, ProgressEnd: last } = colors;
  if (!first || !last) return colors.Progress;
  const half = progress > 30 && middle ? middle : first;
  const end = progress > 70 ? { offset: 100, color: last } : { offset: 50, color: half };
  return [{ offset: 0, color: first }, { offset: 50, color: half }, end];
}
