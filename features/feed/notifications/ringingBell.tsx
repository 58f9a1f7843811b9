import { Animated, StyleSheet } from 'react-native';
import { type AnimationScene, along, turning } from '#/ui-kit/animations';
import { Circle, Ellipse, Path, Svg } from '#/ui-kit/base/svg';
import { tonesOf } from '#/ui-kit/pictures/tonesOf';
import { useTheme } from '#/ui-kit/theme';

const width = 246;
const height = 181;

function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent, soft } = tonesOf(useTheme());
  const swing = turning(frame, [18, 0], [25, 11], [33, -11], [41, 9], [49, -7], [57, 4], [62, 0]);
  const canvas = { width, height, viewBox: `0 0 ${width} ${height}` };
  return (
    <>
      <Svg {...canvas}>
        <Path d="M38 92c0-42 36-70 84-70s88 24 88 68-38 64-88 64-84-20-84-62z" fill={soft} />
        <Ellipse cx={123} cy={158} rx={44} ry={5} fill={soft} />
      </Svg>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          { opacity: along(frame, [13, 0], [18, 1]), transformOrigin: '50% 22%', transform: [{ rotate: swing }] },
        ]}
      >
        <Svg {...canvas}>
          <Circle cx={123} cy={132} r={11} fill={accent} />
          <Path d="M118 44a5 5 0 0 1 10 0v5a33 33 0 0 1 28 33v24l11 18H79l11-18V82a33 33 0 0 1 28-33z" fill={main} />
          <Path
            d="M100 104V83a23 23 0 0 1 12-20"
            stroke="#FFFFFF"
            strokeOpacity={0.5}
            strokeWidth={5}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      </Animated.View>
    </>
  );
}

export const ringingBell: AnimationScene = { frames: 112, framesPerSecond: 29, width, height, Draw };
