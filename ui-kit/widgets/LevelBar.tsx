import type { ReactNode } from 'react';
import { useTheme } from '../theme';
import { ProgressBar } from './ProgressBar';

interface LevelBarProps {
  /** Per cent. */
  progress: number;
  height?: number;
  trackColor?: string;
  /** Drawn over the bar. */
  children?: ReactNode;
}

/** How much of a level or of one of its tasks is done, in the tenant's colours. */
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
