/*
 * Builds up an award scene in overlapping steps, all derived from one frame value. The blocks rise
 * until frame 60, the cup drops from 58 and settles at 100, confetti starts at 96 and stars pop up
 * from 104. The tables below hold positions and start frames, and `Draw` turns each row into a
 * `Layer` with its own stations. Values rest before their first station, so a part stays hidden
 * until its turn.
 */
import type { ReactNode } from 'react';
import { Animated, type ViewStyle } from 'react-native';
import { Circle, G, Path, Rect, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene, turning } from './AnimationScene';

/**
 * Fixed colors, so the rays, stars and metal of the cup look the same in every theme.
 */
const gold = '#F5B82E';
const deepGold = '#D9940F';

/**
 * Drawn in a 24 by 24 square. The cup shifts it by 38, which puts its middle at 38 + 12 = 50, half
 * of the cup's width of 100.
 */
const starPath = 'M12 1.5l3.2 6.6 7.3 1-5.3 5.1 1.3 7.2L12 18l-6.5 3.4 1.3-7.2L1.5 9.1l7.3-1z';

/**
 * `top + height` must be 273, the height of the scene, so that each block stands on its lower
 * edge: 190 + 83, 158 + 115, 208 + 65. The blocks are 80 wide but 78 apart, which leaves no gap. A
 * block starts `height + 4` lower, just out of the picture.
 */
const blocks = [
  { x: 78, top: 190, height: 83, delay: 14, number: '2' },
  { x: 156, top: 158, height: 115, delay: 0, number: '1' },
  { x: 234, top: 208, height: 65, delay: 26, number: '3' },
];

/**
 * `at` is the first frame of a star and also its React key, so it must be unique. A star takes 20
 * frames, so the last one rests at 136 + 20 = 156.
 */
const stars = [
  { x: 96, y: 62, size: 30, at: 104 },
  { x: 272, y: 54, size: 34, at: 116 },
  { x: 66, y: 122, size: 20, at: 128 },
  { x: 316, y: 118, size: 22, at: 136 },
];

/**
 * The remainders scatter the pieces without chance, so every render gets the same ones. Index 6
 * gives x 12 + 402 % 372 = 42, start 96 + 138 % 90 = 144, a fall of 92 + 186 % 50 = 128 frames and
 * a turn of -318 degrees. `x` is the React key too, so changed factors must keep it unique.
 */
const paper = Array.from({ length: 22 }, (_, index) => ({
  x: 12 + ((index * 67) % 372),
  at: 96 + ((index * 23) % 90),
  fall: 92 + ((index * 31) % 50),
  turn: (index % 2 ? 1 : -1) * (300 + ((index * 53) % 300)),
  color: index % 4,
}));

function Layer({ x, y, style, children }: { x: number; y: number; style: object; children: ReactNode }) {
  return (
    <Animated.View style={[{ position: 'absolute', left: x, top: y }, style as ViewStyle]}>{children}</Animated.View>
  );
}

/** A podium rises, a cup lands on it, and confetti falls. */
function Draw({ frame }: { frame: Animated.Value }) {
  const theme = useTheme();
  const { main, accent, dark } = tonesOf(theme);
  // `color` in `paper` is an index from 0 to 3 into this list, so its length and the `index % 4`
  // there belong together.
  const papers = [gold, main, accent, theme.Colors.ActiveGreen];
  // Later layers cover earlier ones, from the rays at the back to the confetti in front. The cup's
  // foot ends at 58 + 101 = 159, one unit below the top of the middle block, which has been at
  // rest since frame 34.
  return (
    <>
      <Layer
        x={62}
        y={-32}
        style={{
          opacity: along(frame, [50, 0], [90, 0.9]),
          transform: [{ rotate: turning(frame, [0, 0], [301, 90]) }],
        }}
      >
        <Svg width={270} height={270} viewBox="-135 -135 270 270">
          {Array.from({ length: 12 }, (_, index) => (
            <Path
              key={index}
              d="M0 0L-12 -134H12z"
              fill={gold}
              fillOpacity={0.18}
              transform={`rotate(${index * 30})`}
            />
          ))}
        </Svg>
      </Layer>

      {blocks.map(({ x, top, height, delay, number }) => (
        <Layer
          key={number}
          x={x}
          y={top}
          style={{ transform: [{ translateY: along(frame, [delay, height + 4], [delay + 26, -6], [delay + 34, 0]) }] }}
        >
          <Svg width={80} height={height} viewBox={`0 0 80 ${height}`}>
            <Rect width={80} height={height + 10} rx={8} fill={number === '1' ? main : accent} />
            <Rect width={80} height={12} rx={6} fill="#FFFFFF" fillOpacity={0.28} />
            <Circle cx={40} cy={38} r={14} fill="#FFFFFF" fillOpacity={0.92} />
            <Path
              d={digits[number]!}
              stroke={dark}
              strokeWidth={3}
              strokeLinecap="round"
              strokeLinejoin="round"
              fill="none"
            />
          </Svg>
        </Layer>
      ))}

      <Layer
        x={146}
        y={58}
        style={{
          opacity: along(frame, [58, 0], [64, 1]),
          transform: [
            { translateY: along(frame, [58, -110], [78, 0], [84, -14], [92, 0], [96, -4], [100, 0]) },
            { rotate: turning(frame, [150, 0], [158, -6], [168, 6], [178, -4], [186, 0]) },
          ],
        }}
      >
        <Svg width={100} height={102} viewBox="0 0 100 102">
          <G fill="none" stroke={deepGold} strokeWidth={7}>
            <Path d="M26 18H10v8a18 18 0 0 0 18 18M74 18h16v8a18 18 0 0 1-18 18" />
          </G>
          <Path d="M24 8h52v28a26 26 0 0 1-52 0z" fill={gold} />
          <Path d="M32 8h10v46a26 26 0 0 1-10-18z" fill="#FFFFFF" fillOpacity={0.4} />
          <Path d="M45 60h10v18H45z" fill={deepGold} />
          <Rect x={30} y={76} width={40} height={12} rx={4} fill={gold} />
          <Rect x={24} y={86} width={52} height={15} rx={4} fill={dark} />
          <Path d={starPath} fill="#FFFFFF" transform="translate(38 18)" />
        </Svg>
      </Layer>

      {stars.map(({ x, y, size, at }) => (
        <Layer
          key={at}
          x={x}
          y={y}
          style={{
            transform: [
              { scale: along(frame, [at, 0], [at + 12, 1.3], [at + 20, 1]) },
              { rotate: turning(frame, [at, -60], [at + 20, 0]) },
            ],
          }}
        >
          <Svg width={size} height={size} viewBox="0 0 24 24">
            <Path d={starPath} fill={gold} />
          </Svg>
        </Layer>
      ))}

      {paper.map(({ x, at, fall, turn, color }) => (
        <Layer
          key={x}
          x={x}
          y={-14}
          style={{
            opacity: along(frame, [at, 0], [at + 4, 1], [at + fall - 12, 1], [at + fall, 0]),
            transform: [
              { translateY: along(frame, [at, 0], [at + fall, 290]) },
              { rotate: turning(frame, [at, 0], [at + fall, turn]) },
            ],
          }}
        >
          <Svg width={10} height={14}>
            <Rect width={8} height={12} rx={2} fill={papers[color]} />
          </Svg>
        </Layer>
      ))}
    </>
  );
}

/**
 * Strokes around (40, 38), the middle of the white disc on a block. Each `number` in `blocks`
 * needs an entry, because the `!` in `Draw` silences the type check.
 */
const digits: Record<string, string> = {
  1: 'M36.5 34L40.5 31V45',
  2: 'M35.5 34.5a4.5 4.5 0 1 1 8 3L35.5 45H45',
  3: 'M36 32h8l-4.5 5a4 4 0 1 1-4.3 5.8',
};

/**
 * About five seconds. The turn of the rays ends at the same 301, so change both together.
 */
export const bestOfMonth: AnimationScene = { frames: 301, framesPerSecond: 60, width: 395, height: 273, Draw };
