import { Animated, View } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { Icon } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';

const size = 240;
const people = [
  { left: 28, top: 56, from: 34 },
  { left: 172, top: 40, from: 58 },
  { left: 150, top: 168, from: 82 },
];

/** Circles spread from the center, and people light up. */
export const searching: AnimationScene = {
  frames: 126,
  framesPerSecond: 24,
  width: size,
  height: size,
  Draw: function Draw({ frame }) {
    const { Colors } = useTheme();
    const disc = { position: 'absolute', width: size, height: size, borderRadius: size / 2 } as const;
    return (
      <View style={{ width: size, height: size }}>
        {[0, 30, 60].map((start) => (
          <Animated.View
            key={start}
            style={[
              disc,
              {
                backgroundColor: Colors.PrimaryColor,
                opacity: along(frame, [0, 0.1], [start, 0.1], [start + 10, 0.25], [start + 60, 0.04], [126, 0.1]),
                transform: [
                  { scale: along(frame, [0, 1 - start / 100], [start, 0.35], [start + 60, 1], [126, 1 - start / 100]) },
                ],
              },
            ]}
          />
        ))}
        {people.map(({ left, top, from }) => (
          <Animated.View
            key={from}
            style={{
              position: 'absolute',
              left,
              top,
              opacity: along(frame, [0, 0.35], [from, 0.35], [from + 10, 1], [126, 0.35]),
            }}
          >
            <Icon outline="account-circle-outline" size={40} color="PrimaryDarkColor" />
          </Animated.View>
        ))}
        <View style={[disc, { alignItems: 'center', justifyContent: 'center' }]}>
          <Icon outline="magnify" size={56} color="PrimaryDarkColor" />
        </View>
      </View>
    );
  },
};
