import { useTheme } from '../theme';
import { ProgressBar } from '../widgets/ProgressBar';

/** How much of a level is done, in per cent. */
export function LevelBar({ progress }: { progress: number }) {
  const { Colors } = useTheme();
  return (
    <ProgressBar
      progress={progress}
      height={30}
      borderRadius={15}
      fillColor={Colors.ProgressBackground}
      barColor={Colors.ActiveGreen}
      startColor={Colors.ProgressStart}
      middleColor={Colors.ProgressMiddle}
      endColor={Colors.ProgressEnd}
    />
  );
}
