/*
 * Draws a present as separate box and lid layers, with sparks behind them, all moved by one frame
 * value. Box and lid hop together until frame 36, then the lid opens alone, and the sparks fly
 * while it is up. The lid is closed again at 122, and the remaining frames are a pause.
 */
import { Animated } from 'react-native';
import { Circle, Path, Rect, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene, turning } from './AnimationScene';

const gold = '#F5B82E';

/**
 * `toX` and `toY` are distances from the start, not targets. The first spark leaves (120, 150) at
 * frame 42, reaches (50, 60) at 82 and has faded by 98. The last is gone at 50 + 56 = 106, before
 * the lid starts to close at 110.
 */
const sparks = [
  { x: 120, y: 150, at: 42, toX: -70, toY: -90 },
  { x: 150, y: 140, at: 46, toX: 0, toY: -120 },
  { x: 180, y: 150, at: 50, toX: 70, toY: -90 },
];

/** A present hops, its lid flies up, and sparks come out. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent } = tonesOf(useTheme());
  // Moves the box, and the lid too, so that the lid stays on during the hops.
  const hop = along(frame, [0, 0], [10, -18], [20, 0], [28, -8], [36, 0]);
  // Added to `hop` with `Animated.add`, as `+` can't sum animated values. At frame 10 the lid is
  // at -18 + 0, like the box, and at 48 it is at 0 - 46. Its tilt uses the same four frames, so
  // keep them equal.
  const lid = along(frame, [36, 0], [48, -46], [110, -46], [122, 0]);
  const layer = { position: 'absolute', left: 0, top: 0 } as const;
  return (
    <>
      {sparks.map(({ x, y, at, toX, toY }) => (
        <Animated.View
          key={x}
          style={{
            position: 'absolute',
            left: x - 8,
            top: y - 8,
            opacity: along(frame, [at, 0], [at + 4, 1], [at + 40, 1], [at + 56, 0]),
            transform: [
              { translateX: along(frame, [at, 0], [at + 40, toX]) },
              { translateY: along(frame, [at, 0], [at + 40, toY]) },
            ],
          }}
        >
          <Svg width={16} height={16}>
            <Circle cx={8} cy={8} r={7} fill={gold} />
          </Svg>
        </Animated.View>
      ))}
      <Animated.View style={[layer, { transform: [{ translateY: hop }] }]}>
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Rect x={80} y={160} width={140} height={100} rx={10} fill={main} />
          <Rect x={138} y={160} width={24} height={100} fill={accent} />
        </Svg>
      </Animated.View>
      <Animated.View
        style={[
          layer,
          {
            transform: [
              { translateY: Animated.add(hop, lid) },
              { rotate: turning(frame, [36, 0], [48, -8], [110, -8], [122, 0]) },
            ],
          },
        ]}
      >
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path
            d="M150 134c-20-44-66-38-56-14 6 14 36 14 56 14zm0 0c20-44 66-38 56-14-6 14-36 14-56 14z"
            fill="none"
            stroke={gold}
            strokeWidth={10}
          />
          <Rect x={70} y={132} width={160} height={34} rx={8} fill={main} />
          <Rect x={138} y={132} width={24} height={34} fill={accent} />
        </Svg>
      </Animated.View>
    </>
  );
}

export const gift: AnimationScene = { frames: 145, framesPerSecond: 30, width: 300, height: 300, Draw };
