/*
 * Moves, scales, turns and rounds a card in step with the drawer on phones, where this module
 * takes the place of the web version with the same props. The animated style reads the shared
 * progress value directly, so dragging needs no React render for each frame.
 */
import { useDrawerProgress } from '@react-navigation/drawer';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import type { SlidingCardProps } from './SlidingCard';

/** Follows the progress of the drawer, also while the user drags it. */
export function SlidingCard({ scale, right, down = 0, isRound = true, style, children }: SlidingCardProps) {
  const progress = useDrawerProgress();
  const animatedStyle = useAnimatedStyle(() => {
    // Halfway, at 0.5, a card with scale 0.7 is at 0.85, turned by -6 degrees, with a radius of
    // 12.
    const between = (closed: number, open: number) => interpolate(progress.value, [0, 1], [closed, open]);
    return {
      borderRadius: isRound ? between(0, 24) : 0,
      transform: [
        { translateX: between(0, right) },
        { translateY: between(0, down) },
        { scale: between(1, scale) },
        { rotate: `${between(0, -12)}deg` },
      ],
    };
  });
  return <Animated.View style={[style, animatedStyle]}>{children}</Animated.View>;
}
