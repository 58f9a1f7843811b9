/*
 * Shoots an arrow into a target that recoils, using two layers and one frame value. The arrow
 * moves from frame 10 to 26, and the target's recoil runs from 25 to 42. The arrow is invisible at
 * both ends of the scene, so its jump back to the start isn't seen in a loop.
 */
import { Animated } from 'react-native';
import { Circle, Path, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene } from './AnimationScene';

const layer = { position: 'absolute', left: 0, top: 0 } as const;

/** An arrow hits the middle of a target. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent, dark, soft, paper, gold } = tonesOf(useTheme());
  // The distance still to go, used as it is for x and negated for y. At frame 18 it is 65, so the
  // arrow is 65 to the right and 65 above its place. This follows the slope of the drawn shaft,
  // which runs from (150, 146) to (236, 60).
  const flight = along(frame, [10, 130], [26, 0], [120, 0]);
  const give = along(frame, [25, 1], [29, 0.94], [36, 1.03], [42, 1]);
  return (
    <>
      <Animated.View style={[layer, { transform: [{ scale: give }] }]}>
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path d="M96 214l-24 62M204 214l24 62" stroke={dark} strokeWidth={10} strokeLinecap="round" />
          <Circle cx={150} cy={146} r={104} fill={main} />
          <Circle cx={150} cy={146} r={80} fill={paper} />
          <Circle cx={150} cy={146} r={56} fill={accent} />
          <Circle cx={150} cy={146} r={32} fill={soft} />
          <Circle cx={150} cy={146} r={14} fill={gold} />
        </Svg>
      </Animated.View>
      <Animated.View
        style={[
          layer,
          {
            opacity: along(frame, [10, 0], [14, 1], [108, 1], [118, 0]),
            transform: [{ translateX: flight }, { translateY: Animated.multiply(flight, -1) }],
          },
        ]}
      >
        <Svg width={300} height={300} viewBox="0 0 300 300">
          <Path d="M150 146L236 60" stroke={dark} strokeWidth={8} strokeLinecap="round" />
          <Path
            d="M222 74l4-30 26-24 2 26 26 2-24 26z"
            fill={gold}
            stroke={dark}
            strokeWidth={4}
            strokeLinejoin="round"
          />
        </Svg>
      </Animated.View>
    </>
  );
}

export const target: AnimationScene = { frames: 120, framesPerSecond: 30, width: 300, height: 300, Draw };
