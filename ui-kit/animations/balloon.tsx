/*
 * Stacks a drifting cloud and a swaying balloon in one 300 by 300 picture. `Lottie` passes a
 * single frame value to `Draw`, and `along` and `turning` derive each layer's movement from it, so
 * a new frame needs no new render. The balloon has the same pose at frames 0 and 160, which hides
 * the seam of a loop.
 */
import { Animated } from 'react-native';
import { Ellipse, Path, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene, turning } from './AnimationScene';

const layer = { position: 'absolute', left: 0, top: 0 } as const;

/** A balloon sways while a cloud goes by. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent, dark, soft, gold } = tonesOf(useTheme());
  // The later layer covers the earlier one, so the balloon passes in front of the cloud.
  return (
    <>
      <Animated.View
        style={[
          layer,
          {
            // The cloud fades before the picture's edges would cut it off.
            opacity: along(frame, [0, 0], [40, 1], [120, 1], [160, 0]),
            transform: [{ translateX: along(frame, [0, 140], [160, -40]) }],
          },
        ]}
      >
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path d="M60 226a24 24 0 0 1 6-46 32 32 0 0 1 60-8 28 28 0 0 1 34 54z" fill={soft} />
        </Svg>
      </Animated.View>
      <Animated.View
        style={[
          layer,
          {
            transform: [
              { translateY: along(frame, [0, 0], [40, -14], [80, 0], [120, 14], [160, 0]) },
              { rotate: turning(frame, [0, -4], [80, 4], [160, -4]) },
            ],
          },
        ]}
      >
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path d="M112 168l20 62M188 168l-20 62" stroke={dark} strokeWidth={4} />
          <Path d="M150 24c50 0 84 36 84 80 0 38-34 62-54 84h-60c-20-22-54-46-54-84 0-44 34-80 84-80z" fill={main} />
          <Ellipse cx={150} cy={106} rx={34} ry={82} fill={accent} />
          <Path d="M126 228h48v26a12 12 0 0 1-12 12h-24a12 12 0 0 1-12-12z" fill={gold} />
        </Svg>
      </Animated.View>
    </>
  );
}

/**
 * Equals the last station in `Draw`: more frames would add a standstill, fewer would make the loop
 * jump.
 */
export const balloon: AnimationScene = { frames: 160, framesPerSecond: 30, width: 300, height: 300, Draw };
