import { Animated } from 'react-native';
import { Circle, Path, Rect, Svg } from '../base/svg';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene } from './AnimationScene';

/** A coin jumps from board to board and finds nothing to buy. */
function Draw({ frame }: { frame: Animated.Value }) {
  const { main, accent, dark } = tonesOf(useTheme());
  return (
    <>
      <Svg width={150} height={150} viewBox="0 0 150 150">
        <Path d="M20 62L28 24h94l8 38z" fill={main} fillOpacity={0.85} />
        <Path d="M47 62V24M75 62V24M103 62V24" stroke="#FFFFFF" strokeWidth={5} />
        <Path d="M28 62v74M122 62v74" stroke={dark} strokeWidth={5} strokeLinecap="round" />
        <Rect x={28} y={96} width={94} height={6} fill={accent} />
        <Rect x={28} y={130} width={94} height={6} fill={accent} />
      </Svg>
      <Animated.View
        style={{
          position: 'absolute',
          left: 0,
          top: 0,
          transform: [
            { translateX: along(frame, [0, 38], [60, 94], [120, 38]) },
            { translateY: along(frame, [0, 76], [15, 66], [30, 76], [45, 66], [60, 76], [75, 66], [90, 76], [105, 66], [120, 76]) },
          ],
        }}
      >
        <Svg width={20} height={20}>
          <Circle cx={10} cy={10} r={9} fill="#F5B82E" stroke="#D9940F" strokeWidth={2} />
        </Svg>
      </Animated.View>
    </>
  );
}

/** There is nothing to buy yet. */
export const emptyShelf: AnimationScene = { frames: 120, framesPerSecond: 30, width: 150, height: 150, Draw };
