import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { numberSeparator } from '#/data/core';
import type { AnswerCount, CorrectionRatio, DuelStatistics, FormStatSummary, ScoreInfo } from '#/data/records';
import { useFontScale } from '#/platform/screen';
import { Icon, ServerIcon, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { duelFigures, testFigures } from '#/ui-kit/people/statisticsRules';
import { scoreName } from '#/ui-kit/values/scoreName';

export interface UserStatisticsProps {
  earnedScores?: readonly ScoreInfo[] | null;
  userDailyFormStat?: readonly FormStatSummary[] | null;
  userCorrectRatio?: CorrectionRatio | null;
  userAnswerCount?: AnswerCount | null;
  userDuelStat?: DuelStatistics | null;
}

const scoreColors: Record<string, string> = { coins: '#EFC24F', bolt: '#EFC24F', certificate: '#66C61C' };
const quiet = '#5D6B98';
const cardWidth = 170;
/** The height of a loaded card, so that nothing below the strip jumps. */
const cardHeight = 142;

/** Points, quizzes, answers and duels of the user, each on a card. */
export function UserStatistics(props: UserStatisticsProps) {
  const { Colors } = useTheme();
  useLanguage();
  const { earnedScores, userCorrectRatio: ratio, userAnswerCount } = props;
  const answers = (correct = 0, wrong = 0): Half[] => [
    { title: t('quiz_statistics_correct'), value: correct, isGood: true },
    { title: t('quiz_statistics_incorrect'), value: wrong, isGood: false },
  ];
  const answered = (count: AnswerCount | null) => answers(count?.CorrectAnswerCount, count?.InCorrectAnswerCount);

  const renderBalance = (score: ScoreInfo, index: number) => {
    const { ScoreTypeId, Icon: name, Value } = score;
    const color = name === 'gem' ? Colors.PrimaryColor : (scoreColors[name ?? ''] ?? '#8D919C');
    return (
      <Card
        key={ScoreTypeId ?? index}
        title={`${t('quiz_statistics_score_total_title')} ${scoreName(score)}`}
        color={color}
        icon={<ServerIcon name={name} size={14} color="PrimaryColor" />}
        of={Value}
        read={(value) => ({ value: numberSeparator(value) })}
      />
    );
  };
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      <AsyncValue value={earnedScores} width={cardWidth} height={cardHeight}>
        {(scores) => scores.map(renderBalance)}
      </AsyncValue>
      <Card
        title={`${t('quiz_statistics_daily_title')}\n${t('quiz_statistics_form_count')}`}
        color={quiet}
        icon={<Icon outline="file-document-outline" size={18} color="#027AB8" />}
        of={props.userDailyFormStat}
        read={(stats) => {
          const { forms, correct, wrong } = testFigures(stats);
          return { value: forms, halves: answers(correct, wrong) };
        }}
      />
      <Card
        title={`${t('stat_total_success')}\n${t('stat_rate')}`}
        color="#EF6820"
        icon={<Icon outline="poll" size={18} color="#EF6820" />}
        of={ratio && userAnswerCount}
        read={(count) => ({ value: count ? `%${Math.round(ratio?.CurrentUser ?? 0)}` : 0, halves: answered(count) })}
      />
      <Card
        title={`${t('quiz_statistics_total_title')}\n${t('quiz_statistics_question_count')}`}
        color={quiet}
        icon={<Icon outline="comment-question-outline" size={18} color={quiet} />}
        of={userAnswerCount}
        read={(count) => ({ value: count?.TotalAnswerCount ?? 0, halves: answered(count) })}
      />
      <Card
        title={`${t('quiz_statistics_daily_title')}\n${t('quiz_statistics_duel_count')}`}
        color={quiet}
        icon={<Icon outline="sword-cross" size={18} color={quiet} />}
        of={props.userDuelStat}
        read={(stat) => {
          const { won, lost, played } = duelFigures(stat);
          return {
            value: stat ? played : '-',
            halves: [
              { title: t('quiz_statistics_duel_won'), value: `${won}/${played}` },
              { title: t('quiz_statistics_duel_lost'), value: `${lost}/${played}` },
            ],
          };
        }}
      />
    </ScrollView>
  );
}

interface Half {
  title: string;
  value: string | number;
  /** For answers: true for correct ones, false for wrong ones. */
  isGood?: boolean;
}

interface Figures {
  value: string | number;
  halves?: Half[];
}

interface CardProps<T> {
  title: string;
  color: string;
  icon: ReactNode;
  /** The data behind the card. The server returns null for users without any. */
  of: T | null | undefined;
  read: (record: T | null) => Figures;
}

function Card<T>({ title, color, icon, of, read }: CardProps<T>) {
  const { Colors } = useTheme();
  const render = (record: T | null) => <CardFigures {...read(record)} />;
  return (
    <View style={[styles.card, { width: cardWidth * useFontScale(), backgroundColor: Colors.DefaultBackground }]}>
      <View style={styles.head}>
        <Text size={10} numberOfLines={2} style={styles.grow}>
          {title}
        </Text>
        <View style={[styles.icon, { backgroundColor: `${color}3A` }]}>{icon}</View>
      </View>
      <AsyncValue value={of} none={render(null)} width="100%" height={36}>
        {render}
      </AsyncValue>
    </View>
  );
}

function CardFigures({ value, halves }: Figures) {
  return (
    <>
      <Text size="HeaderHugeSize" weight="700" style={styles.value}>
        {value}
      </Text>
      {halves && (
        <View style={styles.halves}>
          {halves.map((half, index) => (
            <View key={half.title} style={[styles.half, index > 0 && styles.divided]}>
              {half.isGood !== undefined && (
                <Icon outline={half.isGood ? 'check' : 'close'} size={14} color={half.isGood ? '#0CA86F' : '#DD1686'} />
              )}
              <View style={styles.grow}>
                <Text size={10} numberOfLines={1}>
                  {half.title}
                </Text>
                <Text size="SmallSize" weight="700">
                  {half.value}
                </Text>
              </View>
            </View>
          ))}
        </View>
      )}
    </>
  );
}

export const createCurrentUserStatistics = connectSlice(UserStatistics, [
  'earnedScores',
  'userDailyFormStat',
  'userCorrectRatio',
  'userAnswerCount',
  'userDuelStat',
]);

const line = '#E3E8EF';
const styles = StyleSheet.create({
  strip: { gap: 12, minHeight: cardHeight, paddingHorizontal: 16 },
  card: { borderWidth: 1, borderColor: line, borderRadius: 16, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, paddingBottom: 4 },
  grow: { flex: 1 },
  icon: { width: 30, height: 30, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  value: { flexGrow: 1, paddingHorizontal: 12, paddingBottom: 8 },
  halves: { flexDirection: 'row', borderTopWidth: 1, borderColor: line },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8 },
  divided: { borderLeftWidth: 1, borderColor: line },
});
