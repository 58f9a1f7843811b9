import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Form, FormLifeline } from '#/data/records';
import { Icon, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import type { TextKey } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { lifelineIcons } from '../lifelineIcons';
import { questionGroups } from './questionGroups';

interface FormRulesProps {
  formDetail: Form | null;
  isLoading?: boolean;
}

/** The questions that a form draws, and what helps to answer them. */
export function FormRules({ formDetail: form, isLoading }: FormRulesProps) {
  const retry = useErrorRetry();
  if (!form) {
    if (retry) return <LoadFailure onRetry={retry} />;
    return isLoading ? <Skeleton height={220} radius={12} /> : null;
  }
  return (
    <>
      {questionGroups(form.FormQuestions).map((group, index) => (
        <View key={index} style={styles.group}>
          <Value text="quiz_question_count">{group.count}</Value>
          <Value text="quiz_question_score">{`+${group.score}`}</Value>
          <Value text="quiz_question_duration">{group.seconds || '-'}</Value>
        </View>
      ))}
      <Aid title="quiz_form_has_combo" text="quiz_form_combo_description" isOn={form.HasPowerUp} />
      <Aid title="quiz_form_has_lifeline" text="quiz_form_lifeline_below" isOn={form.HasLifeline}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.lifelines}>
          {form.FormLifelines?.map((lifeline) => (
            <Lifeline key={lifeline.FormLifelineId} lifeline={lifeline} />
          ))}
        </ScrollView>
      </Aid>
    </>
  );
}

function Value({ text, children }: { text: TextKey; children: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <View accessible style={styles.value}>
      <Text text={text} size="SmallSize" color="SecondaryTextColor" align="center" numberOfLines={2} />
      <View style={[styles.box, { backgroundColor: `${Colors.PrimaryColor}1A` }]}>
        <Text weight="700" align="center">
          {children}
        </Text>
      </View>
    </View>
  );
}

interface AidProps {
  title: TextKey;
  text: TextKey;
  isOn?: boolean;
  children?: ReactNode;
}

function Aid({ title, text, isOn, children }: AidProps) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.aid, { borderColor: Colors.GrayBackground }]}>
      <View style={styles.title}>
        <Text text={title} weight="700" style={styles.grow} />
        <Text
          text={isOn ? 'feature_available' : 'feature_not_available'}
          weight="600"
          color={isOn ? 'PrimaryColor' : 'SecondaryTextColor'}
        />
      </View>
      <Text text={text} size="SmallSize" color="SecondaryTextColor" />
      {children}
    </View>
  );
}

function Lifeline({ lifeline: { LifelineType = '', Name, UseCount = 0 } }: { lifeline: FormLifeline }) {
  const { Colors, Elevation } = useTheme();
  const icon = lifelineIcons[LifelineType];
  return (
    <View accessible style={styles.lifeline}>
      <View style={[styles.circle, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        {icon && <Icon outline={icon} size={28} color="PrimaryColor" />}
        {UseCount > 0 && (
          <View style={[styles.count, { backgroundColor: Colors.AccentColor }]}>
            <Text
              size="MinSize"
              weight="700"
              style={{ color: readableOn(Colors.AccentColor, Colors.PrimaryInvertedColor) }}
            >
              {UseCount}
            </Text>
          </View>
        )}
      </View>
      <Text size="SmallSize" align="center">
        {Name}
      </Text>
    </View>
  );
}

export const createCurrentUserQuizInfo = connectSlice(FormRules, ['formDetail']);

const styles = StyleSheet.create({
  group: { flexDirection: 'row', gap: 10 },
  value: { flex: 1, justifyContent: 'space-between', gap: 6 },
  box: { borderRadius: 8, paddingVertical: 8 },
  aid: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 6 },
  title: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1 },
  // So close together that a narrow phone cuts off the fourth one instead of hiding it: users see that the row scrolls.
  lifelines: { paddingVertical: 6 },
  lifeline: { width: 80, alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  circle: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  count: {
    position: 'absolute',
    top: -2,
    right: -2,
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
