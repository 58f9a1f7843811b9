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
 * A pulsing placeholder. It takes up its space at once, but stays invisible at first: if the response is fast, it would
 * only flash.
 */
export function Skeleton({ width = '100%', height = 16, radius = 6, style }: SkeletonProps) {
  const { Colors } = useTheme();
  const block = useRef<ViewInstance>(null);
  useSkeletonDelay((delay) => {
    if (delay === 0) (block.current as unknown as HTMLElement).style.animationDelay = '-200ms, -700ms';
  });
  return (
    <View
      ref={block}
      aria-hidden
      style={[styles.pulse, { width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground }, style]}
    />
  );
}

// The first animation fades in, the second one pulses for a minute, which is as long as a request may take. CSS does
// this without JavaScript.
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
    // An odd number ends at full strength.
    animationIterationCount: '1, 85',
    animationDirection: 'normal, alternate',
    animationFillMode: 'forwards',
  } as ViewStyle,
});
