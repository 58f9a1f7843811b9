import { Animated, type ViewStyle } from 'react-native';
import { along, type AnimationScene, turning } from '#/ui-kit/animations';
import { Circle, Path, Rect, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';
import { readableOn } from '#/ui-kit/theme/readableOn';

const size = 120;
const whole: ViewStyle = { position: 'absolute', inset: 0 };

/** Two swaying cards behind a question mark that spins now and then. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { Colors } = useTheme();
  const lean = (degrees: number) => turning(frame, [0, degrees], [60, -degrees / 2], [120, degrees]);
  return (
    <>
      <Animated.View style={[whole, { transform: [{ rotate: lean(-14) }] }]}>
        <Card color={Colors.AccentColor} opacity={0.35} />
      </Animated.View>
      <Animated.View style={[whole, { transform: [{ rotate: lean(8) }] }]}>
        <Card color={Colors.PrimaryColor} opacity={0.6} />
      </Animated.View>
      <Animated.View
        style={[
          whole,
          {
            transform: [
              { translateY: along(frame, [0, 0], [30, -5], [60, 0], [90, -5], [120, 0]) },
              { rotate: turning(frame, [70, 0], [100, 360]) },
            ],
          },
        ]}
      >
        <Svg width={size} height={size} viewBox="0 0 120 120" fill="none">
          <Circle cx={60} cy={60} r={29} fill={Colors.PrimaryDarkColor} />
          <Path
            d="M51 53c0-6 4-10 10-10s10 4 10 9c0 7-10 8-10 15M61 76v1"
            stroke={readableOn(Colors.PrimaryDarkColor, Colors.PrimaryInvertedColor)}
            strokeWidth={6}
            strokeLinecap="round"
          />
        </Svg>
      </Animated.View>
    </>
  );
}

function Card({ color, opacity }: { color: string; opacity: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 120 120">
      <Rect x={24} y={18} width={72} height={84} rx={12} fill={color} fillOpacity={opacity} />
    </Svg>
  );
}

export const questionAnimation: AnimationScene = { frames: 120, framesPerSecond: 30, width: size, height: size, Draw };
