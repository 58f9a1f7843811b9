import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { indexesAround } from '#/ui-kit/widgets/indexesAround';

interface LevelStepsProps {
  count: number;
  currentIndex: number;
}

const maxSteps = 7;

/** Numbered steps on a line. Those before the current one are filled, and the current one is larger. */
export function LevelSteps({ count, currentIndex }: LevelStepsProps) {
  const { Colors } = useTheme();
  return (
    <View style={styles.row} aria-hidden>
      {indexesAround(currentIndex, count, maxSteps).map((index) => {
        const isCurrent = index === currentIndex;
        const isPassed = index < currentIndex;
        const color = isCurrent || isPassed ? Colors.AccentColor : Colors.SecondaryColor;
        const size = isCurrent ? 44 : 32;
        const circle = {
          width: size,
          height: size,
          borderWidth: isCurrent ? 3 : 2,
          borderColor: color,
          backgroundColor: isPassed ? Colors.AccentColor : Colors.DefaultBackground,
        };
        return (
          <View key={index} style={styles.step}>
            {index > 0 && <View style={[styles.line, styles.before, { backgroundColor: color }]} />}
            {index < count - 1 && <View style={[styles.line, styles.after, { backgroundColor: color }]} />}
            <View style={[styles.circle, circle]}>
              <Text weight="700" color={isPassed ? Colors.PrimaryInvertedColor : color}>
                {index + 1}
              </Text>
            </View>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '80%', height: 50, flexDirection: 'row', alignSelf: 'center' },
  step: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', top: 23, width: '50%', height: 4 },
  before: { left: 0 },
  after: { right: 0 },
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
});
