import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '../theme';

export interface ShimmerProps {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/** A softly pulsing block in the place of something that is still loading. */
export function Shimmer({ width = '100%', height = 16, radius = 6, style }: ShimmerProps) {
  const { Colors } = useTheme();
  return (
    <View
      aria-hidden
      style={[styles.pulse, { width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground }, style]}
    />
  );
}

// The browser pulses by itself; some of these stay for as long as a page is open.
const styles = StyleSheet.create({
  pulse: {
    animationKeyframes: { '0%': { opacity: 0.5 }, '100%': { opacity: 1 } },
    animationDuration: '700ms',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  } as ViewStyle,
});
