import { Animated } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { Circle, Ellipse, Path, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

const size = { width: 60, height: 84 };

/** A pin that hops at the current mission. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { Colors } = useTheme();
  const scale = along(frame, [0, 1], [15, 0.6], [30, 1]);
  const translateY = along(frame, [0, 0], [15, -8], [30, 0]);
  return (
    <>
      <Animated.View style={{ position: 'absolute', transform: [{ scaleX: scale }] }}>
        <Svg {...size}>
          <Ellipse cx={30} cy={78} rx={16} ry={5} fill="#000000" fillOpacity={0.3} />
        </Svg>
      </Animated.View>
      <Animated.View style={{ position: 'absolute', transform: [{ translateY }] }}>
        <Svg {...size}>
          <Path
            d="M30 78C18 60 6 50 6 34a24 24 0 0 1 48 0c0 16-12 26-24 44z"
            fill={Colors.PrimaryColor}
            stroke="#FFFFFF"
            strokeWidth={3}
          />
          <Circle cx={30} cy={34} r={10} fill="#FFFFFF" />
        </Svg>
      </Animated.View>
    </>
  );
}

export const hereAnimation: AnimationScene = { frames: 30, framesPerSecond: 30, ...size, Draw };
