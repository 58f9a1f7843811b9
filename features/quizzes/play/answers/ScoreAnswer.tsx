import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '#/ui-kit/base';
import { readableOn, useTheme } from '#/ui-kit/theme';
import type { AnswerProps } from './AnswerProps';
import { choiceOf, valueOf } from './choices';
import { ValueTrack } from './ValueTrack';

const highest = 10;
const values = Array.from({ length: highest }, (_, index) => index + 1);

const faceOf = (value: number) =>
  value <= 6 ? 'emoticon-sad-outline' : value <= 8 ? 'emoticon-neutral-outline' : 'emoticon-happy-outline';

/** A scale from 1 to 10, with faces. */
export function ScoreAnswer({ question, chosen, onChoose }: AnswerProps) {
  const { Colors } = useTheme();
  const value = valueOf(question, chosen);
  const textColor = readableOn(Colors.AccentColor, Colors.PrimaryInvertedColor);
  return (
    <ValueTrack
      label={question.Description}
      value={value}
      max={highest}
      onChange={(score) => onChoose(choiceOf(question, score))}
    >
      <View style={styles.row}>
        {values.map((one) => (
          <View key={one} style={[styles.cell, styles.face]}>
            <Icon
              outline={faceOf(one)}
              size={one === value ? 36 : 22}
              color={one === value ? 'AccentColor' : 'SecondaryTextColor'}
            />
          </View>
        ))}
      </View>
      <View style={styles.row}>
        <View style={[styles.line, { backgroundColor: Colors.ProgressBackground }]} />
        {values.map((one) => (
          <View key={one} style={[styles.cell, styles.mark]}>
            {one === value ? (
              <View style={[styles.thumb, { backgroundColor: Colors.AccentColor }]}>
                <Text size={14} weight="700" color={textColor}>
                  {one}
                </Text>
              </View>
            ) : (
              <View style={[styles.dot, { backgroundColor: Colors.AccentColor }]} />
            )}
          </View>
        ))}
      </View>
      <View style={styles.row}>
        {values.map((one) => (
          <Text key={one} size={12} color="AccentColor" align="center" style={styles.cell}>
            {one}
          </Text>
        ))}
      </View>
    </ValueTrack>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, flexBasis: 0 },
  face: { height: 44, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', left: 12, right: 12, top: 18, height: 4, borderRadius: 2 },
  mark: { height: 40, alignItems: 'center', justifyContent: 'center' },
  // Wider than its cell on small screens.
  thumb: {
    width: 40,
    height: 24,
    marginHorizontal: -8,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
