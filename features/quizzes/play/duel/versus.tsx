/*
 * Draws a round badge whose size follows the frame number, over 60 frames or two seconds.
 */
import { Animated } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { Circle, Path, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

/** "VS", beating. */
export const versus: AnimationScene = {
  frames: 60,
  framesPerSecond: 30,
  width: 60,
  height: 60,
  Draw: function Draw({ frame }) {
    const { Colors } = useTheme();
    // Pairs of frame and scale: two beats peak at frames 12 and 30. The first and last scale are
    // both 0.8, so a repeat starts without a jump.
    const scale = along(frame, [0, 0.8], [12, 1], [20, 0.9], [30, 1], [60, 0.8]);
    return (
      <Animated.View style={{ transform: [{ scale }] }}>
        <Svg width={60} height={60}>
          <Circle cx={30} cy={30} r={28} fill={Colors.PrimaryDarkColor} />
          <Path
            d="M13 20l7 20 7-20M46 23c-2-4-12-4-12 1 0 7 13 4 13 11 0 6-12 6-14 1"
            stroke="#FFFFFF"
            strokeWidth={4}
            strokeLinecap="round"
            strokeLinejoin="round"
            fill="none"
          />
        </Svg>
      </Animated.View>
    );
  },
};
