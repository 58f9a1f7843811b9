/*
 * Lets a coin hop to and fro in front of a still shelf picture. Only the coin's wrapper follows
 * the frame value: `translateX` goes there and back once, while `translateY` makes four hops of 30
 * frames.
 */
import { Animated } from 'react-native';
import { Circle, Svg } from '../base/svg';
import { emptyScenes } from '../pictures/emptyScenes';
import { tonesOf } from '../pictures/tonesOf';
import { useTheme } from '../theme';
import { along, type AnimationScene } from './AnimationScene';

/** A coin jumps along an empty shelf. */
function Draw({ frame }: { frame: Animated.Value }) {
  // The shelf's `viewBox` starts at (5, -15), but the coin is placed in scene units. Its first
  // center, (42 + 10, 63 + 10) = (52, 73), is therefore (57, 58) in the shelf's drawing.
  return (
    <>
      <Svg width={150} height={150} viewBox="5 -15 150 150" fill="none">
        {emptyScenes.market.render(tonesOf(useTheme()))}
      </Svg>
      <Animated.View
        style={{
          position: 'absolute',
          left: 0,
          top: 0,
          transform: [
            { translateX: along(frame, [0, 42], [60, 88], [120, 42]) },
            {
              translateY: along(
                frame,
                [0, 63],
                [15, 53],
                [30, 63],
                [45, 53],
                [60, 63],
                [75, 53],
                [90, 63],
                [105, 53],
                [120, 63],
              ),
            },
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

/**
 * At frame 120 the coin is back where it started, so a loop shows no jump.
 */
export const emptyShelf: AnimationScene = { frames: 120, framesPerSecond: 30, width: 150, height: 150, Draw };
