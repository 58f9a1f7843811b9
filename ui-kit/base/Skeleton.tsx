import { useRef } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { useTheme } from '../theme';
import { useSkeletonDelay } from './useSkeletonDelay';

export interface SkeletonProps {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * A softly pulsing block in the place of something that is still loading. It takes that place at once, but is seen only
 * when the answer is slow: otherwise it would flash.
 */
export function Skeleton({ width = '100%', height = 16, radius = 6, style }: SkeletonProps) {
  const { Colors } = useTheme();
  const block = useRef<ViewInstance>(null);
  useSkeletonDelay((delay) => {
    if (delay === 0) (block.current as unknown as HTMLElement).style.animationDelay = '-200ms, 0ms';
  });
  return (
    <View
      ref={block}
      aria-hidden
      style={[styles.pulse, { width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground }, style]}
    />
  );
}

// The browser pulses by itself; some of these stay for as long as a page is open. First they appear, then they pulse.
const styles = StyleSheet.create({
  pulse: {
    opacity: 0,
    animationKeyframes: [
      { '0%': { opacity: 0 }, '100%': { opacity: 0.5 } },
      { '0%': { opacity: 0.5 }, '100%': { opacity: 1 } },
    ],
    animationDelay: '150ms, 350ms',
    animationDuration: '200ms, 700ms',
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: '1, infinite',
    animationDirection: 'normal, alternate',
  } as ViewStyle,
});
