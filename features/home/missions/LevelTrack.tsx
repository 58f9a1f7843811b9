/*
 * Draws a horizontal track filled up to a percentage, with either a moving knob or a fixed element
 * at its end. The colour is the tenant's own for the home page, or else the primary colour.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTenant, useTheme } from '#/ui-kit/theme';

interface Props {
  /**
   * In percent. Values below 0 or above 100 are allowed, and are limited when drawn.
   */
  progress: number;
  /** Shown at the end of the track, instead of a knob that moves with the progress. */
  end?: ReactNode;
}

/** A progress bar with a knob. */
export function LevelTrack({ progress, end }: Props) {
  const { Colors } = useTheme();
  const color = useTenant().homeProgressColor ?? Colors.PrimaryColor;
  // The knob sits 2% before the end of the fill: 50 puts it at 48%. Above 97 it stops at 95%,
  // where 97 has already put it, so it neither jumps nor leaves the track. The fill is left out at
  // 0, since its least width of 8 would otherwise show progress.
  return (
    <View style={[styles.track, end ? styles.ended : styles.whole, { backgroundColor: Colors.ProgressBackground }]}>
      {progress > 0 && <View style={[styles.fill, { width: `${Math.min(progress, 100)}%`, backgroundColor: color }]} />}
      {end ?? (
        <View
          style={[
            styles.knob,
            {
              left: `${progress > 97 ? 95 : Math.max(progress, 0) - 2}%`,
              borderColor: color,
              backgroundColor: Colors.DefaultBackground,
            },
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: 10, borderRadius: 5, justifyContent: 'center' },
  whole: { marginHorizontal: 16 },
  ended: { marginRight: 8 },
  fill: { height: 10, minWidth: 8, borderRadius: 5 },
  knob: { position: 'absolute', width: 16, height: 16, borderRadius: 8, borderWidth: 4 },
});
