import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Form } from '#/data/records';
import { Icon, type OutlineIconName, Text } from '#/ui-kit/base';
import type { TextKey } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { durationText } from '../start/startRules';

interface Props {
  form: Form;
  /** More rows. */
  children?: ReactNode;
}

/** The statistics of a run. Answers to a survey are neither right nor wrong. */
export function RunStatistics({ form, children }: Props) {
  const { Colors } = useTheme();
  const { Stat, QuestionCount, FormUType } = form;
  const right = Stat?.CorrectAnswer ?? 0;
  const isGraded = FormUType !== 'SRVY';
  return (
    <View style={[styles.card, { borderColor: Colors.GrayBackground }]}>
      <Text text="quiz_statistics_title" weight="700" />
      <StatisticRow icon="clock-outline" text="quiz_theory_type_duration" value={durationText(Stat?.Duration)} />
      {isGraded && <StatisticRow icon="check" text="quiz_theory_type_count" value={right} />}
      {isGraded && (
        <StatisticRow
          icon="close"
          text="quiz_theory_type_incorrect"
          value={Math.max(0, (Stat?.AnswerCount ?? 0) - right)}
        />
      )}
      <StatisticRow icon="help-circle-outline" text="quiz_question_count" value={QuestionCount ?? '-'} />
      {children}
    </View>
  );
}

interface RowProps {
  icon: OutlineIconName;
  text: TextKey;
  value: ReactNode;
  color?: string;
}

/** A row with an icon, a label and a value. */
export function StatisticRow({ icon, text, value, color }: RowProps) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.row, { borderTopColor: Colors.GrayBackground }]}>
      <Icon outline={icon} size={20} color={color ?? 'PrimaryColor'} />
      <Text text={text} color="SecondaryTextColor" style={styles.label} />
      {typeof value === 'object' ? (
        value
      ) : (
        <Text weight="700" color={color}>
          {value}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 16, paddingHorizontal: 14, paddingTop: 12, paddingBottom: 4, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40, borderTopWidth: 1 },
  label: { flex: 1 },
});
