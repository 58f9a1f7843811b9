import { useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useTheme } from '../theme';
import type { SkeletonProps } from './Skeleton';
import { useSkeletonDelay } from './useSkeletonDelay';

/**
 * A pulsing placeholder. It takes up its space at once, but stays invisible at first: if the response is fast, it would
 * only flash.
 */
export function Skeleton({ width = '100%', height = 16, radius = 6, style }: SkeletonProps) {
  const { Colors } = useTheme();
  // Fades in from -1 to 0. Each pulse goes from 0 to 1.
  const [phase] = useState(() => new Animated.Value(-1));
  const [opacity] = useState(() => phase.interpolate({ inputRange: [-1, 0, 0.5, 1], outputRange: [0, 1, 0.5, 1] }));

  useSkeletonDelay((wait) => {
    const fadeIn = Animated.timing(phase, { toValue: 0, delay: wait, duration: 700, useNativeDriver: true });
    // Only a single animation loops natively. With a sequence, each step would render the placeholder again.
    const pulse = Animated.timing(phase, { toValue: 1, duration: 1400, easing: Easing.linear, useNativeDriver: true });
    if (!wait) phase.setValue(0);
    // Lasts a minute, which is as long as a request may take.
    const run = Animated.sequence([fadeIn, Animated.loop(pulse, { iterations: 43 })]);
    run.start();
    return () => run.stop();
  });

  return (
    <Animated.View
      aria-hidden
      style={[{ width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground, opacity }, style]}
    />
  );
}
