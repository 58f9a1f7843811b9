import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { t } from '../texts';

export interface IProgressBarProps {
  /** In percent. Above 100, the bar is full. */
  progress: number | null | undefined;
  height: number;
  barColor?: string;
  /** The color of the empty track. */
  fillColor?: string;
  startColor?: string | null;
  middleColor?: string | null;
  endColor?: string | null;
  borderColor?: string;
  borderWidth?: number;
  borderRadius?: number;
  /** Fills the free width of the row around it. */
  row?: boolean;
  duration?: number;
  /** Rendered over the track. */
  children?: ReactNode;
}

type Stops = Pick<IProgressBarProps, 'startColor' | 'middleColor' | 'endColor'>;

/** Returns the colors of the gradient: more of them, the fuller the bar. Fewer than two are no gradient. */
export function gradientAt(progress: number, { startColor, middleColor, endColor }: Stops): string[] {
  if (!startColor || !endColor) return [];
  if (progress <= 40) return [startColor, startColor];
  if (!middleColor) return progress > 50 ? [startColor, endColor] : [startColor];
  return progress > 60 ? [startColor, middleColor, endColor] : [startColor, middleColor];
}

/** Names any kind of progress in browsers. On phones, users hear the text beside it. */
export const progressOf = (percent: number): ViewProps =>
  Platform.OS === 'web'
    ? {
        role: 'progressbar',
        'aria-label': t('progress'),
        'aria-valuemin': 0,
        'aria-valuemax': 100,
        'aria-valuenow': Math.min(100, Math.round(percent)),
      }
    : {};

export function ProgressBar({ progress, height, row, children, ...appearance }: IProgressBarProps) {
  const { barColor, fillColor, borderColor, borderWidth, borderRadius } = appearance;
  // The server sometimes sends numbers as texts.
  const percent = Number(progress ?? 0);
  const reached = Number.isFinite(percent) ? Math.max(0, percent) : 0;
  const colors = gradientAt(reached, appearance);
  return (
    <View
      // Screen readers say the text on the bar instead.
      {...(!children && progressOf(reached))}
      style={[{ height }, row && styles.stretched]}
    >
      <View style={[styles.track, { backgroundColor: fillColor, borderColor, borderWidth, borderRadius }]}>
        <View style={[styles.space, { margin: height > 12 ? 4 : 0 }]}>
          <View style={[styles.bar, { width: `${reached}%`, borderRadius, backgroundColor: barColor }]}>
            {colors.length > 1 && (
              <LinearGradient
                colors={colors as [string, string]}
                start={{ x: 0, y: 0.5 }}
                end={{ x: 1, y: 0.5 }}
                style={StyleSheet.absoluteFill}
              />
            )}
          </View>
        </View>
        <View style={styles.over}>{children}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stretched: { flex: 1 },
  track: { flex: 1, overflow: 'hidden' },
  space: { ...StyleSheet.absoluteFill },
  bar: { height: '100%', overflow: 'hidden' },
  over: { flex: 1, justifyContent: 'center' },
});
