import type { ReactElement } from 'react';
import type { Animated } from 'react-native';

/** An animation drawn in code. Its layers move with the number of the current frame. */
export interface AnimationScene {
  frames: number;
  framesPerSecond: number;
  /** The size in which it is drawn. `Lottie` scales it. */
  width: number;
  height: number;
  /** A component, so it may use hooks. */
  Draw: (props: { frame: Animated.Value }) => ReactElement;
}

/** Returns a value that changes between the given keyframes, and rests before and after them. */
export function along(frame: Animated.Value, ...stations: [frame: number, value: number][]) {
  return frame.interpolate({
    inputRange: stations.map(([at]) => at),
    outputRange: stations.map(([, value]) => value),
    extrapolate: 'clamp',
  });
}

/** Like `along`, but returns rotations. */
export function turning(frame: Animated.Value, ...stations: [frame: number, degrees: number][]) {
  return frame.interpolate({
    inputRange: stations.map(([at]) => at),
    outputRange: stations.map(([, degrees]) => `${degrees}deg`),
    extrapolate: 'clamp',
  });
}
