import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { rankOf } from '../arrangeRows';
import { quizValues } from '../chosenValues';
import { QuizRowValues } from '../QuizRowValues';
import type { SearchOptions } from '../routes';

type Props = SearchOptions & { row: LeaderboardEntry };

/** A search result, with the same values as in the leaderboard. */
export function FoundRow({ row, ...appearance }: Props) {
  const { Colors } = useTheme();
  const rank = rankOf(row, !appearance.includeDeclared);
  return (
    <View style={[styles.row, { backgroundColor: Colors.GrayBackground }]}>
      <UserImage size={32} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
      <Text weight="700" style={styles.rank}>
        {rank > 0 ? `${rank}.` : '--'}
      </Text>
      <View style={styles.words}>
        <Text numberOfLines={1}>{row.Party?.Name}</Text>
        <Values row={row} {...appearance} />
      </View>
    </View>
  );
}

function Values({ row, type, showPercentage, hasAllValues, hasInstance, includeDeclared }: Props) {
  const { Colors } = useTheme();
  const pill = [styles.pill, { backgroundColor: Colors.DefaultBackground }];
  if (type === 'mission' && showPercentage) {
    if (row.Percentage == null) return null;
    return (
      <Text size="SmallSize" weight="600" align="center" style={[pill, styles.percentage]}>
        {`${Math.round(row.Percentage)}%`}
      </Text>
    );
  }
  if (type === 'mission') {
    return <ValueInfos valueInfos={row.ValueInfos} useSeparator showDecimal containerStyle={[pill, styles.values]} />;
  }
  if (type !== 'performance') return <QuizRowValues row={row} hasAllValues={hasAllValues} hasInstance={hasInstance} />;
  return (
    <ValueInfos
      valueInfos={quizValues(row.ValueInfos, { hasAllValues, hasInstance })}
      showEarnedValue={!includeDeclared}
      hasIconFirst={!hasAllValues}
      useSeparator
      showDecimal
      iconColor={Colors.PrimaryColor}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 8, padding: 10, borderRadius: 12 },
  rank: { minWidth: 32 },
  words: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 4 },
  pill: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10 },
  percentage: { width: 75 },
  // Each value has its own padding.
  values: { marginHorizontal: 0, paddingHorizontal: 4 },
});
