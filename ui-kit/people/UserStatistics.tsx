import { createContext, type ReactNode, use } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { DuelStatistics, FormStatSummary, ScoreInfo } from '#/data/records';
import { Icon } from '../base/Icon';
import { ServerIcon } from '../base/ServerIcon';
import { Text } from '../base/Text';
import { connectSlice } from '../connectSlice';
import { t, useLanguage } from '../texts';
import { readableOn, useTheme, visibleOn } from '../theme';
import { AsyncValue } from '../values/AsyncValue';
import { scoreName } from '../values/scoreName';
import { duelFigures, testFigures } from './statisticsRules';

export interface IUserStatisticsProps {
  earnedScores?: readonly ScoreInfo[] | null;
  userFormStat?: readonly FormStatSummary[] | null;
  userDuelStat?: DuelStatistics | null;
  hideTitle?: boolean;
  hideDuelStat?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Shows the points that a user has earned, and the results of their tests and duels. */
export function UserStatistics(props: IUserStatisticsProps) {
  const { earnedScores, userFormStat, userDuelStat, hideTitle = false, hideDuelStat = false, containerStyle } = props;
  const { Colors } = useTheme();
  useLanguage();
  const total = t('quiz_statistics_total_title');
  const backgrounds = ['#CEEDF9', Colors.SecondaryBackground, '#FFFFFF'];

  const renderBalance = (score: ScoreInfo, index: number) => (
    <Card
      key={score.ScoreTypeId ?? index}
      title={`${t('quiz_statistics_score_total_title')} ${scoreName(score)}`}
      background={backgrounds[index % backgrounds.length]}
      renderPicture={(color) =>
        !!score.Icon && <ServerIcon name={score.Icon.replaceAll(' ', '-')} size={20} color={color} />
      }
    >
      <Figure value={Math.round(Number(score.Value ?? 0))} />
    </Card>
  );
  const renderTests = (stats: readonly FormStatSummary[] | null) => {
    const { forms, correct, wrong } = testFigures(stats);
    return (
      <>
        <Figure value={forms} />
        <Detail
          title={t('quiz_statistics_correct')}
          value={correct}
          icon={<Icon outline="check-circle-outline" size={14} color="#40C41A" />}
        />
        <Detail
          title={t('quiz_statistics_incorrect')}
          value={wrong}
          icon={<Icon outline="close-circle-outline" size={14} color="#FF004D" />}
        />
      </>
    );
  };
  const renderDuels = (stat: DuelStatistics | null) => {
    const { won, lost, played } = duelFigures(stat);
    return (
      <>
        <Figure value={stat ? `${played}/${stat.DuelCount ?? 0}` : '-'} />
        <Detail title={t('quiz_statistics_duel_won')} value={`${won}/${played}`} />
        <Detail title={t('quiz_statistics_duel_lost')} value={`${lost}/${played}`} />
      </>
    );
  };
  return (
    <View style={containerStyle}>
      {!hideTitle && (
        <Text text="quiz_statistics_title" role="heading" size="HeaderSize" weight="700" style={styles.title} />
      )}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        <AsyncValue value={earnedScores} width={140} height={90}>
          {(scores) => scores.map(renderBalance)}
        </AsyncValue>
        <Card
          title={`${total}\n${t('quiz_statistics_form_count')}`}
          background="#FFFFFF"
          renderPicture={(color) => <Icon outline="comment-question-outline" size={24} color={color} />}
        >
          <AsyncValue value={userFormStat} none={renderTests(null)}>
            {renderTests}
          </AsyncValue>
        </Card>
        {!hideDuelStat && (
          <Card
            title={`${total}\n${t('quiz_statistics_duel_count')}`}
            background={Colors.SecondaryMenuBackground}
            renderPicture={(color) => <Icon outline="sword-cross" size={24} color={color} />}
          >
            <AsyncValue value={userDuelStat} none={renderDuels(null)}>
              {renderDuels}
            </AsyncValue>
          </Card>
        )}
      </ScrollView>
    </View>
  );
}

interface CardProps {
  title: string;
  background?: string;
  renderPicture: (color: string) => ReactNode;
  children: ReactNode;
}

/** A text color that is readable on the card, since some tenants use strong colors. */
const TextColorContext = createContext('PrimaryTextColor');

function Card({ title, background = '#FFFFFF', renderPicture, children }: CardProps) {
  const { Colors, Elevation } = useTheme();
  const textColor = readableOn(background, Colors.PrimaryTextColor);
  return (
    <View style={[styles.card, Elevation.Level4, { backgroundColor: background }]}>
      <View style={styles.row}>
        <Text size="SmallSize" color={textColor} numberOfLines={3} style={styles.grow}>
          {title}
        </Text>
        {renderPicture(visibleOn(background, Colors.PrimaryColor))}
      </View>
      <TextColorContext value={textColor}>{children}</TextColorContext>
    </View>
  );
}

const Figure = ({ value }: { value: string | number }) => (
  <Text size="HeaderHugeSize" weight="700" color={use(TextColorContext)}>
    {value}
  </Text>
);

function Detail({ title, value, icon }: { title: string; value: string | number; icon?: ReactNode }) {
  const textColor = use(TextColorContext);
  return (
    <View style={styles.row}>
      {icon}
      <Text size="SmallSize" color={textColor} numberOfLines={1} style={styles.grow}>
        {title}
      </Text>
      <Text size="SmallSize" weight="700" color={textColor}>
        {value}
      </Text>
    </View>
  );
}

export const createCurrentUserStatistics = connectSlice(UserStatistics, [
  'earnedScores',
  'userFormStat',
  'userDuelStat',
]);

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingBottom: 8 },
  strip: { gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  card: { width: 140, gap: 4, padding: 10, borderRadius: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  grow: { flex: 1 },
});
