import { Animated } from 'react-native';
import { along, type AnimationScene, Lottie, turning } from '#/ui-kit/animations';
import { Circle, Path, Svg } from '#/ui-kit/base/svg';
import { star } from '#/ui-kit/pictures/shapes';
import { tonesOf } from '#/ui-kit/pictures/tonesOf';
import { useTenant, useTheme } from '#/ui-kit/theme';

/** "VS", pulsing. */
const letters: AnimationScene = {
  frames: 60,
  framesPerSecond: 30,
  width: 60,
  height: 60,
  Draw: function Draw({ frame }) {
    const { Colors } = useTheme();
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

const layer = { position: 'absolute', left: 0, top: 0 } as const;

/** Two swords that strike sparks from each other. */
const swords: AnimationScene = {
  frames: 60,
  framesPerSecond: 30,
  width: 60,
  height: 60,
  Draw: function Draw({ frame }) {
    const { main, accent, dark, gold } = tonesOf(useTheme());
    const rotate = turning(frame, [0, -24], [14, 4], [20, 0], [44, 0], [60, -24]);
    const spark = along(frame, [12, 0], [16, 1], [28, 0]);
    return (
      <>
        <Animated.View style={[layer, { transform: [{ rotate }] }]}>
          <Sword blade={main} hilt={dark} />
        </Animated.View>
        <Animated.View style={[layer, { transform: [{ scaleX: -1 }, { rotate }] }]}>
          <Sword blade={accent} hilt={dark} />
        </Animated.View>
        <Animated.View style={[layer, { opacity: spark, transform: [{ scale: spark }] }]}>
          <Svg width={60} height={60}>
            <Path d={star(30, 30, 12)} fill={gold} />
          </Svg>
        </Animated.View>
      </>
    );
  },
};

function Sword({ blade, hilt }: { blade: string; hilt: string }) {
  return (
    <Svg width={60} height={60}>
      <Path d="M17 38L45 8l7-1-1 7-29 29z" fill={blade} />
      <Path d="M12 36l12 12M16 44l-8 8" stroke={hilt} strokeWidth={5} strokeLinecap="round" />
    </Svg>
  );
}

const scenes = { letters, swords };

/** Shown between the two players of a duel. */
export function Versus() {
  const { versus } = useTenant();
  return <Lottie autoPlay source={scenes[versus]} style={{ width: 60, height: 60 }} />;
}
