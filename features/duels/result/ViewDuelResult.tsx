import { ScrollView, StyleSheet, View } from 'react-native';
import { IDuelErrorCode } from '#/data/form';
import type { DuelCompetitionStat, Form, LeaderboardEntry, Party } from '#/data/records';
import { Button, Icon, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { navigateBack } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t, type TextKey } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Announce } from '#/ui-kit/widgets/Announce';
import { DuelFigures } from '../DuelFigures';
import { duelValues } from '../duelValues';
import { earnedPrizes } from './earnedPrizes';

interface Props {
  /** How the duel ended early, if it did. */
  status?: number;
  isConnectionLost?: boolean;
  /** The duel is still running, so there is no winner. */
  isOngoing?: boolean;
  /** The end is expected soon. */
  isAwaited?: boolean;
  formDetail: Form | null;
  leaderboard: readonly LeaderboardEntry[] | null;
  duelCompetitionStats: readonly DuelCompetitionStat[] | null;
}

const endings: Partial<Record<number, TextKey>> = {
  [IDuelErrorCode.USER_LEFT]: 'quiz_duel_completed_match_leave',
  [IDuelErrorCode.DUEL_CANCEL]: 'quiz_duel_failure_match_leave',
};

function ViewDuelResult({
  status,
  isConnectionLost,
  isOngoing,
  isAwaited,
  formDetail,
  leaderboard,
  duelCompetitionStats,
}: Props) {
  const { isLoading, retry } = useLoadStatus();
  const isKnown = leaderboard && formDetail;
  if (retry && !isKnown) return <LoadFailure onRetry={retry} />;
  if (isAwaited || (isLoading && !isKnown)) return <Placeholder />;
  const isDecided = !isOngoing && !(formDetail?.Status === 'CNL' && formDetail.Stat?.Status === 'FLR');
  const [first, second] = leaderboard ?? [];
  const wins = (party: Party | null | undefined) =>
    duelCompetitionStats?.find(({ PartyUId }) => party && PartyUId === party.PartyUId)?.WinCount ?? '-';
  const hasMissedIt = isConnectionLost && formDetail?.Stat?.Status === 'FLR';
  const ending = isDecided && (hasMissedIt ? 'duel_lost_without_line' : endings[status ?? -1]);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Sides winner={first?.Party} rival={second?.Party} isDecided={isDecided} form={formDetail} />
      <Figures entries={[first, second]} wins={[wins(first?.Party), wins(second?.Party)]} />
      {ending && <Ending text={ending} />}
      <Button title="GERİ DÖN" onPress={() => navigateBack(1)} />
    </ScrollView>
  );
}

const Placeholder = () => (
  <View style={styles.page}>
    <Skeleton height={240} radius={12} />
    <Skeleton height={60} radius={12} />
  </View>
);

interface SidesProps {
  winner?: Party | null;
  rival?: Party | null;
  isDecided: boolean;
  form: Form | null;
}

function Sides({ winner, rival, isDecided, form }: SidesProps) {
  const { Colors, Elevation } = useTheme();
  const prizes = earnedPrizes(form);
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      {isDecided && (
        <View>
          <Text text="quiz_duel_winner_header" size="HeaderSize" weight="700" align="center" color="AccentColor" />
          <Text size={16} weight="700" align="center" testID="duel_winner">
            {winner?.Name || '-'}
          </Text>
        </View>
      )}
      <View style={styles.pair}>
        <View style={styles.side}>
          {!isDecided && <Name party={winner} />}
          {isDecided ? <Winner party={winner} /> : <Portrait party={winner} color={Colors.PrimaryColor} />}
        </View>
        <View style={styles.side}>
          <Name party={rival} />
          <Portrait party={rival} color={Colors.PrimaryColor} />
        </View>
      </View>
      {prizes.length > 0 && (
        <View style={styles.prizes}>
          <ValueInfos valueInfos={prizes} showEarnedValue useSeparator fontSize={12} />
          <Text text="quiz_duel_win_prize_text" />
        </View>
      )}
    </View>
  );
}

const Name = ({ party }: { party?: Party | null }) => (
  <Text weight="600" numberOfLines={1}>
    {party?.Name || '-'}
  </Text>
);

function Winner({ party }: { party?: Party | null }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.halo, { backgroundColor: `${Colors.AccentColor}1A` }]}>
      <Portrait party={party} color={Colors.AccentColor} size={110} />
      <Icon name="trophy" size={32} color="#EAAA08" style={styles.trophy} />
      <Icon name="star" size={18} color="#EAAA08" style={styles.upperStar} />
      <Icon name="star" size={18} color="#EAAA08" style={styles.lowerStar} />
    </View>
  );
}

function Portrait({ party, color, size = 80 }: { party?: Party | null; color: string; size?: number }) {
  const edge = { width: size + 8, height: size + 8, borderRadius: size };
  return (
    <View style={[styles.ring, edge, { backgroundColor: color }]}>
      <UserImage imageUrl={party?.ImageUrl} size={size} />
    </View>
  );
}

interface FiguresProps {
  entries: readonly (LeaderboardEntry | undefined)[];
  /** How many of their duels against each other each player has won. */
  wins: readonly (number | string)[];
}

function Figures({ entries, wins }: FiguresProps) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.figures, { backgroundColor: Colors.DefaultBackground }]}>
      {entries.map((entry, side) => (
        <View key={side} accessible style={styles.half}>
          <View style={[styles.row, side === 1 && styles.mirrored]}>
            <Text weight="600" numberOfLines={2} style={styles.name} align={side ? 'right' : 'left'}>
              {entry?.Party?.Name || '-'}
            </Text>
            <View style={[styles.wins, { backgroundColor: Colors.PrimaryDarkColor }]}>
              <Text weight="700" color={Colors.PrimaryInvertedColor}>
                {wins[side]}
              </Text>
            </View>
          </View>
          <View style={side === 1 && styles.atEnd}>
            <DuelFigures values={duelValues(entry?.ValueInfos)} />
          </View>
        </View>
      ))}
    </View>
  );
}

function Ending({ text }: { text: TextKey }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.ending, { backgroundColor: Colors.DefaultBackground, borderColor: Colors.AccentColor }]}>
      <Icon outline="information-outline" size={24} color="AccentColor" />
      <Text text={text} style={styles.name} />
      <Announce>{t(text)}</Announce>
    </View>
  );
}

export const createCurrentUserViewDuelResult = connectSlice(ViewDuelResult, [
  'formDetail',
  'leaderboard',
  'duelCompetitionStats',
]);

const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  card: { minHeight: 240, padding: 16, gap: 12, borderRadius: 16 },
  pair: { flexDirection: 'row', alignItems: 'flex-end' },
  side: { flex: 1, alignItems: 'center', gap: 8 },
  halo: { width: 136, height: 136, borderRadius: 68, alignItems: 'center', justifyContent: 'center' },
  ring: { alignItems: 'center', justifyContent: 'center' },
  trophy: { position: 'absolute', top: 0, left: 0 },
  upperStar: { position: 'absolute', top: 8, right: 8 },
  lowerStar: { position: 'absolute', bottom: 8, left: 8 },
  prizes: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  figures: { flexDirection: 'row', gap: 16, padding: 16, borderRadius: 12 },
  half: { flex: 1, gap: 8 },
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  mirrored: { flexDirection: 'row-reverse' },
  atEnd: { alignItems: 'flex-end' },
  name: { flex: 1 },
  wins: {
    minWidth: 28,
    height: 28,
    paddingHorizontal: 6,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ending: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderWidth: 1, borderRadius: 12 },
});
