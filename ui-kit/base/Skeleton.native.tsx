import { useState } from 'react';
import { Animated } from 'react-native';
import { useTheme } from '../theme';
import type { SkeletonProps } from './Skeleton';
import { useSkeletonDelay } from './useSkeletonDelay';

/**
 * A pulsing placeholder. It takes up its space at once, but stays invisible at first: if the response is fast, it would
 * only flash.
 */
export function Skeleton({ width = '100%', height = 16, radius = 6, style }: SkeletonProps) {
  const { Colors } = useTheme();
  const [pulse] = useState(() => new Animated.Value(0));

  useSkeletonDelay((wait) => {
    const step = (toValue: number, delay = 0) =>
      Animated.timing(pulse, { toValue, delay, duration: 700, useNativeDriver: true });
    const pulsing = Animated.loop(Animated.sequence([step(0.5), step(1)]), {
      // Lasts a minute, which is as long as a request may take.
      iterations: 43,
      resetBeforeIteration: false,
    });
    if (!wait) pulse.setValue(1);
    const run = Animated.sequence([step(1, wait), pulsing]);
    run.start();
    return () => run.stop();
  });

  return (
    <Animated.View
      aria-hidden
      style={[{ width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground, opacity: pulse }, style]}
    />
  );
}
