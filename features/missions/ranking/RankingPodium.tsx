import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { isRowOf, nameOfParty, podiumNumber } from '#/features/rankings/arrangeRows';
import { podiumOrder } from '#/features/rankings/Podium';
import { PodiumName } from '#/features/rankings/PodiumName';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import type { ValueFormat } from '#/ui-kit/values/valueText';
import { lineColor, Percentage } from './RankingRow';

const places = {
  1: { size: 100, badge: '#FEF7C3', textColor: '#EAAA08' },
  2: { size: 90, badge: lineColor, textColor: '#364152' },
  3: { size: 90, badge: '#FFD6AE', textColor: '#BC1B06' },
} as const;

/** For leaderboards on which the first rank is the worst. */
const reversed = {
  1: { badge: '#7A271A', textColor: '#FFFFFF' },
  2: { badge: '#B42318', textColor: '#FFFFFF' },
  3: { badge: '#D92D20', textColor: '#FFFFFF' },
} as const;

// On narrower phones the three pictures would overlap.
const smallestForFullSize = 375;

interface RankingPodiumProps extends Pick<ValueFormat, 'showEarnedValue' | 'isWhole'> {
  rows: readonly LeaderboardEntry[];
  /** The party whose picture gets a ring. */
  ownPartyUId?: string | null;
  showPercentage?: boolean;
  isReversed?: boolean;
  onPress: (row: LeaderboardEntry) => void;
}

/** The first three of a mission's leaderboard, with the winner in the middle. */
export const RankingPodium = memo(function RankingPodium(props: RankingPodiumProps) {
  const { rows, ownPartyUId, showPercentage, isReversed, showEarnedValue, isWhole, onPress } = props;
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const scale = Math.min(1, width / smallestForFullSize);
  return (
    <View style={styles.podium}>
      {podiumOrder(rows).map(({ row, place }) => {
        const { size } = places[place];
        const { badge, textColor } = (isReversed ? reversed : places)[place];
        const isOwn = isRowOf(row, ownPartyUId);
        return (
          <Touchable
            key={place}
            eventName={row.Party ? `mission_top_${row.Party.PartyUId}` : undefined}
            onPress={() => onPress(row)}
            style={[styles.card, place !== 1 && styles.lower]}
          >
            <View style={[styles.badge, { backgroundColor: badge }]}>
              <Text weight="700" color={textColor}>
                {podiumNumber(row)}
              </Text>
            </View>
            <View style={[styles.ring, { borderColor: isOwn ? Colors.PrimaryColor : 'transparent' }]}>
              <UserImage size={size * scale} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
            </View>
            <PodiumName size="SmallSize">{nameOfParty(row)}</PodiumName>
            {showPercentage ? (
              <Percentage row={row} />
            ) : (
              !!row.ValueInfos?.length && (
                <ValueInfos
                  valueInfos={row.ValueInfos}
                  showEarnedValue={showEarnedValue}
                  isWhole={isWhole}
                  isColumn
                  useSeparator
                  showDecimal
                  textStyle={{ color: Colors.LeaderboardValue }}
                  containerStyle={[styles.values, { backgroundColor: Colors.LightGray }]}
                />
              )
            )}
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  podium: { flexDirection: 'row', paddingTop: 4, paddingBottom: 16, paddingHorizontal: 6 },
  card: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4, paddingTop: 4, paddingHorizontal: 2 },
  lower: { marginTop: 10, paddingTop: 18 },
  badge: { minWidth: 26, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 2, borderRadius: 999 },
  values: { minWidth: 75, maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 12 },
});
