/*
 * Rocks a white trophy icon by turning its wrapper with the frame value.
 */
import { Animated } from 'react-native';
import { Icon } from '../base/Icon';
import { type AnimationScene, turning } from './AnimationScene';

function Draw({ frame }: { frame: Animated.Value }) {
  // The swings shrink from 14 to 8 degrees within 36 frames; the flat stretch up to 90 is the
  // pause.
  const rotate = turning(frame, [0, 0], [6, -14], [14, 14], [22, -10], [30, 8], [36, 0], [90, 0]);
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Icon outline="trophy" size={24} color="#FFFFFF" />
    </Animated.View>
  );
}

/** Shakes every three seconds. */
export const trophy: AnimationScene = { frames: 90, framesPerSecond: 30, width: 24, height: 24, Draw };
