import { Animated, View } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { Icon } from '#/ui-kit/base';

const perAnswer = 24;
const flames = [0, 1, 2, 3, 4];
const last = perAnswer * flames.length - 1;

/** One more flame for each correct answer in a row. All of them flare up at the fifth. */
export const combo: AnimationScene = {
  frames: last,
  framesPerSecond: 30,
  width: 110,
  height: 24,
  Draw: function Draw({ frame }) {
    return (
      <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
        {flames.map((flame) => {
          // A flame is complete at the end of its part. The first one only has a single frame for that.
          const end = Math.max(flame * perAnswer, 1);
          const start = Math.max(end - perAnswer, 0);
          const flare = last - 12 + flame;
          const style = {
            opacity: along(frame, [start, 0.2], [(start + end) / 2, 1]),
            transform: [
              {
                scale: along(
                  frame,
                  [start, 0.7],
                  [(start + end) / 2, 1.2],
                  [end, 1],
                  [flare - 6, 1],
                  [flare, 1.3],
                  [last, 1],
                ),
              },
            ],
          };
          return (
            <Animated.View key={flame} style={style}>
              <Icon outline="fire" size={22} color="#F5782E" />
            </Animated.View>
          );
        })}
      </View>
    );
  },
};

/** Returns the frames that lead to this many correct answers in a row, or null for none. */
export function framesFor(count: number): [from: number, to: number] | null {
  if (count <= 0) return null;
  return [Math.max(count - 2, 0) * perAnswer, count === 5 ? count * perAnswer - 1 : (count - 1) * perAnswer + 1];
}
