/*
 * Draws the user's own standing under a top-three list in one of three ways. ownPlace decides from
 * the form and the ranking: null draws nothing, no row or no card gives a pill with text, and
 * otherwise the full ranking row appears as a tinted card under three dots. The pill and the card
 * share one press handler, which opens the QuizLeaderboard screen with the form. Nothing is stored
 * here, so each render decides anew.
 */
import { StyleSheet, View } from 'react-native';
import type { Form, LeaderboardEntry } from '#/data/records';
import { RankPill } from '#/features/quizzes/results/OwnRank';
import { nameOfParty } from '#/features/rankings/arrangeRows';
import { QuizRankRow } from '#/features/rankings/QuizRankRow';
import { QuizRowValues } from '#/features/rankings/QuizRowValues';
import { rewardOfRank } from '#/features/rankings/quizRanking';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ownPlace } from './startRules';

interface OwnPlaceProps {
  form: Form | null;
  leaderboard: readonly LeaderboardEntry[] | null;
}

/** The user's rank, below the top three. Opens the whole ranking. */
export function OwnPlace({ form, leaderboard }: OwnPlaceProps) {
  const { Colors } = useTheme();
  const place = ownPlace(form, leaderboard);
  // Happens when the ranking is null or empty. The theme hook has to stay above this return so
  // that hooks run in the same order each time.
  if (!place) return null;
  const { row, isCard } = place;
  const open = () => navigate('QuizLeaderboard', { formDetail: form ?? undefined });
  // With six ranked rows, rank 6 becomes the pill "6. " plus the name; with only four ranked, rank
  // 5 becomes a card.
  if (!row || !isCard) {
    // If teams compete, this is the team's rank.
    const words = row ? `${row.Rank}. ${nameOfParty(row)}` : t('quiz_journey_quiz_leaderboard');
    return <RankPill text={words} onPress={open} />;
  }
  // Only 'PPC' prizes belong to ranks here; QuizStartInfo lists the others as tiles.
  const pacing = form?.FormPrizes?.filter(({ PrizeMechanism }) => PrizeMechanism === 'PPC');
  return (
    <View>
      <View style={styles.dots}>
        {[6, 9, 6].map((size, index) => (
          <View
            key={index}
            style={{ width: size, height: size, borderRadius: size, backgroundColor: Colors.PrimaryColor }}
          />
        ))}
      </View>
      <Touchable activeOpacity={0.8} onPress={open}>
        <View style={[styles.back, { backgroundColor: Colors.PrimaryColor }]} />
        <QuizRankRow row={row} rewardImageUrl={rewardOfRank(row.Rank ?? -1, pacing)?.ImageUrl}>
          <QuizRowValues row={row} />
        </QuizRankRow>
        <View style={styles.icon}>
          <Icon outline="arrow-top-right-thin-circle-outline" size={28} color="PrimaryColor" />
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingVertical: 8 },
  back: { position: 'absolute', top: 8, bottom: 4, alignSelf: 'center', width: '91%', borderRadius: 6, opacity: 0.2 },
  icon: { position: 'absolute', right: 16, top: 0, bottom: 10, justifyContent: 'center' },
});
