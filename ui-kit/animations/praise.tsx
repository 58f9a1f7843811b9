/*
 * Sends three hearts up behind a speech bubble that beats twice. The hearts come first in `Draw`,
 * so the bubble hides their lower parts as they set off. Each heart's stations are offsets from
 * its own `at`.
 */
import { Animated } from 'react-native';
import { Circle, Path, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene } from './AnimationScene';

/**
 * Drawn around the origin, so it can be scaled and moved without an offset, both in the small
 * hearts and in the bubble.
 */
const heart = 'M0 12C-22-4-12-22 0-10 12-22 22-4 0 12z';
/**
 * `size` is half the edge: 26 gives a square of 52, and `x - size` centers it on `x`. A heart
 * lasts 60 frames, so the last ends at 50 + 60 = 110, within the scene's 112.
 */
const hearts = [
  { x: 92, at: 0, size: 26 },
  { x: 196, at: 24, size: 34 },
  { x: 146, at: 50, size: 22 },
];
const layer = { position: 'absolute', left: 0, top: 0 } as const;

/** Hearts rise from a speech bubble. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent, paper } = tonesOf(useTheme());
  return (
    <>
      {hearts.map(({ x, at, size }) => (
        <Animated.View
          key={x}
          style={{
            position: 'absolute',
            left: x - size,
            top: 96,
            opacity: along(frame, [at, 0], [at + 8, 1], [at + 40, 1], [at + 60, 0]),
            transform: [{ translateY: along(frame, [at, 0], [at + 60, -92]) }],
          }}
        >
          <Svg width={2 * size} height={2 * size} viewBox="-24 -24 48 48">
            <Path d={heart} fill={accent} />
          </Svg>
        </Animated.View>
      ))}
      <Animated.View
        style={[
          layer,
          { transform: [{ scale: along(frame, [0, 1], [12, 1.05], [24, 1], [60, 1], [72, 1.05], [84, 1]) }] },
        ]}
      >
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path
            d="M74 120h152a28 28 0 0 1 28 28v54a28 28 0 0 1-28 28h-62l-40 38v-38H74a28 28 0 0 1-28-28v-54a28 28 0 0 1 28-28z"
            fill={main}
          />
          <Circle cx={150} cy={175} r={36} fill={paper} />
          <Path d={heart} fill={accent} transform="translate(150 178) scale(1.5)" />
        </Svg>
      </Animated.View>
    </>
  );
}

export const praise: AnimationScene = { frames: 112, framesPerSecond: 30, width: 300, height: 300, Draw };
