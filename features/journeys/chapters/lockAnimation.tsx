import { Animated } from 'react-native';
import { type AnimationScene, turning } from '#/ui-kit/animations';
import { Circle, Path, Rect, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

const size = { width: 100, height: 110 };

/** A padlock that rattles now and then. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { Colors } = useTheme();
  const rotate = turning(frame, [0, 0], [8, -9], [16, 9], [24, -6], [32, 0], [90, 0]);
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Svg {...size}>
        <Path d="M28 50V34a22 22 0 0 1 44 0v16" fill="none" stroke="#FFFFFF" strokeWidth={10} />
        <Rect
          x={14}
          y={46}
          width={72}
          height={56}
          rx={14}
          fill={Colors.PrimaryColor}
          stroke="#FFFFFF"
          strokeWidth={4}
        />
        <Circle cx={50} cy={68} r={7} fill="#FFFFFF" />
        <Path d="M50 70v16" stroke="#FFFFFF" strokeWidth={6} strokeLinecap="round" />
      </Svg>
    </Animated.View>
  );
}

export const lockAnimation: AnimationScene = { frames: 90, framesPerSecond: 30, ...size, Draw };
