import { Animated, View } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { Icon } from '#/ui-kit/base';

const perAnswer = 24;
const flames = [0, 1, 2, 3, 4];

/** One more flame for each right answer in a row. */
export const combo: AnimationScene = {
  frames: perAnswer * (flames.length + 1),
  framesPerSecond: 30,
  width: 100,
  height: 40,
  Draw: function Draw({ frame }) {
    return (
      <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
        {flames.map((flame) => {
          const at = flame * perAnswer;
          const style = {
            opacity: along(frame, [at, 0.2], [at + 1, 1]),
            transform: [{ scale: along(frame, [at, 0.7], [at + 10, 1.25], [at + 20, 1]) }],
          };
          return (
            <Animated.View key={flame} style={style}>
              <Icon outline="fire" size={20} color="#F5782E" />
            </Animated.View>
          );
        })}
      </View>
    );
  },
};

/** The frames that lead to so many right answers in a row; null where there is nothing to show. */
export function framesFor(count: number): [from: number, to: number] | null {
  if (count <= 0) return null;
  return [Math.max(count - 2, 0) * perAnswer, count === 5 ? count * perAnswer - 1 : (count - 1) * perAnswer + 1];
}
