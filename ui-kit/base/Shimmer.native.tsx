import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useTheme } from '../theme';
import type { ShimmerProps } from './Shimmer';

/** A softly pulsing block in the place of something that is still loading. */
export function Shimmer({ width = '100%', height = 16, radius = 6, style }: ShimmerProps) {
  const { Colors } = useTheme();
  const [pulse] = useState(() => new Animated.Value(0.5));

  useEffect(() => {
    const step = (toValue: number) => Animated.timing(pulse, { toValue, duration: 700, useNativeDriver: true });
    const run = Animated.loop(Animated.sequence([step(1), step(0.5)]));
    run.start();
    return () => run.stop();
  }, [pulse]);

  return (
    <Animated.View
      aria-hidden
      style={[{ width, height, borderRadius: radius, backgroundColor: Colors.GrayBackground, opacity: pulse }, style]}
    />
  );
}
