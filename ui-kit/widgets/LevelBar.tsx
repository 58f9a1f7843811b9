import type { ReactNode } from 'react';
import { useTheme } from '../theme';
import { ProgressBar } from './ProgressBar';

interface LevelBarProps {
  /** In percent. */
  progress: number;
  height?: number;
  trackColor?: string;
  /** Rendered over the bar. */
  children?: ReactNode;
}

/** The progress of a level or one of its tasks, in the tenant's colors. */
export function LevelBar({ progress, height = 30, trackColor, children }: LevelBarProps) {
  const { Colors } = useTheme();
  return (
    <ProgressBar
      progress={progress}
      height={height}
      borderRadius={height / 2}
      fillColor={trackColor ?? Colors.ProgressBackground}
      barColor={Colors.ActiveGreen}
      startColor={Colors.ProgressStart}
      middleColor={Colors.ProgressMiddle}
      endColor={Colors.ProgressEnd}
    >
      {children}
    </ProgressBar>
  );
}
