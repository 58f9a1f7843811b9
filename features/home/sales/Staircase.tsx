/*
 * Draws the progress towards a sales target as a row of rising bars next to a picture. `staircase`
 * turns the percentage into steps with a label and two flags, and the component adds only sizes
 * and colors. Steps and `stepWidths` are matched by index, so both need the same number of
 * entries.
 */
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { staircase } from './stepHeights';

interface Props {
  /** In percent. */
  reached: number;
  /**
   * Shown as it is below the last bar. The first bar has '0' there, the others an empty text that
   * keeps all bars on one line.
   */
  target: string;
}

// Higher steps are wider, too.
const stepWidths = [15, 15, 15, 15, 15, 15, 14, 13, 12, 11, 10].map((part) => 15 / part);
const unreachedColor = '#AAAAAA';

/** Bars that rise to the target. Those already reached are colored. */
export function Staircase({ reached, target }: Props) {
  const { Colors } = useTheme();
  // Bar heights are fractions of this: 0.1 for the first and 0.1 + 0.02 × 10 = 0.3 for the last,
  // so 22 to 66 on low screens.
  const unit = useScreenSize().height < 750 ? 220 : 308;
  const steps = staircase(reached);
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        <Picture name="targetActive" width="80%" height="100%" />
      </View>
      {steps.map(({ label, isCurrent, isReached }, index) => (
        <View key={index} style={[styles.step, { flexGrow: stepWidths[index] }]}>
          <Text
            aria-hidden={!isCurrent}
            size={8}
            weight={isCurrent ? '700' : '400'}
            color={isReached ? Colors.PrimaryColor : unreachedColor}
            maxFontSizeMultiplier={1}
          >
            {label}
          </Text>
          <View
            style={[
              styles.bar,
              {
                height: (0.1 + 0.02 * index) * unit,
                backgroundColor: isReached ? Colors.PrimaryColor : unreachedColor,
              },
              !isReached && styles.faint,
            ]}
          />
          <Text
            size="MinSize"
            weight="700"
            numberOfLines={1}
            adjustsFontSizeToFit
            maxFontSizeMultiplier={1}
            style={styles.end}
          >
            {index === 0 ? '0' : index === steps.length - 1 ? target : ''}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * With a `flexBasis` of 0, `flexGrow` alone decides the widths, not the labels. The margin of 14
 * below the picture equals the height of `end`, so the picture stands level with the bars.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  start: { width: '13%', aspectRatio: 1, marginBottom: 14 },
  step: { flexBasis: 0, alignItems: 'center' },
  bar: { width: '100%', borderTopLeftRadius: 4, borderTopRightRadius: 4 },
  faint: { opacity: 0.5 },
  end: { height: 14, minWidth: 60, textAlign: 'center' },
});
