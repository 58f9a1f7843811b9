import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import type { AnswerProps } from './AnswerProps';
import { choiceOf, valueOf } from './choices';
import { ValueTrack } from './ValueTrack';

export function StarAnswer({ question, chosen, onChoose }: AnswerProps) {
  const { Colors } = useTheme();
  const count = question.OptionCount || (question.QuestionOptions ?? []).length;
  const value = valueOf(question, chosen);
  return (
    <View style={styles.area}>
      <Icon outline="star" size={100} color="PrimaryColor" />
      <View style={[styles.bar, { backgroundColor: Colors.LightGray }]}>
        <Text aria-hidden size={16} weight="700" align="center" style={styles.value}>
          {value || '-'}
        </Text>
        <ValueTrack
          label={question.Description}
          value={value}
          max={count}
          onChange={(star) => onChoose(choiceOf(question, star))}
          style={styles.stars}
        >
          <View style={styles.row}>
            {Array.from({ length: count }, (_, index) => (
              <View key={index} style={styles.cell}>
                <Icon
                  outline={index < value ? 'star' : 'star-outline'}
                  size={count > 7 ? 22 : 34}
                  color="PrimaryColor"
                />
              </View>
            ))}
          </View>
        </ValueTrack>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', paddingBottom: 24 },
  bar: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', height: 44, borderRadius: 8 },
  value: { width: 44 },
  stars: { flex: 1 },
  row: { flexDirection: 'row', height: 44, alignItems: 'center' },
  cell: { flex: 1, alignItems: 'center' },
});
