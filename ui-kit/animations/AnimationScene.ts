import type { ReactElement } from 'react';
import type { Animated } from 'react-native';

/** An animation of our own: layers that move with the number of the frame being shown. */
export interface AnimationScene {
  frames: number;
  framesPerSecond: number;
  /** The size it is drawn in; the player scales it. */
  width: number;
  height: number;
  /** A component, so it may use hooks. */
  Draw: (props: { frame: Animated.Value }) => ReactElement;
}

/** A value that goes through the given stations: pairs of frame and value. Before and after them it rests. */
export function along(frame: Animated.Value, ...stations: [frame: number, value: number][]) {
  return frame.interpolate({
    inputRange: stations.map(([at]) => at),
    outputRange: stations.map(([, value]) => value),
    extrapolate: 'clamp',
  });
}

/** The same for turns, in degrees. */
export function turning(frame: Animated.Value, ...stations: [frame: number, degrees: number][]) {
  return frame.interpolate({
    inputRange: stations.map(([at]) => at),
    outputRange: stations.map(([, degrees]) => `${degrees}deg`),
    extrapolate: 'clamp',
  });
}
