import { Animated, View } from 'react-native';
import { along, type AnimationScene } from '#/ui-kit/animations';
import { useTheme } from '#/ui-kit/theme';

const frames = 60;
const bars = [0.4, 0.7, 1, 0.6, 0.9, 0.5, 0.8, 0.4];

/** Bars that rise and fall one after the other. */
export const soundWaves: AnimationScene = {
  frames,
  framesPerSecond: 30,
  width: 120,
  height: 60,
  Draw: function Draw({ frame }) {
    const { Colors } = useTheme();
    return (
      <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' }}>
        {bars.map((height, index) => {
          const top = 10 + index * 5;
          const scaleY = along(frame, [0, 0.3], [top - 8, 0.3], [top, height], [top + 8, 0.3], [frames, 0.3]);
          const appearance = { width: 8, height: 56, borderRadius: 4, backgroundColor: Colors.AccentColor };
          return <Animated.View key={index} style={[appearance, { transform: [{ scaleY }] }]} />;
        })}
      </View>
    );
  },
};
