import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { nameOfParty, podiumNumber } from '#/features/rankings/arrangeRows';
import { PodiumName } from '#/features/rankings/PodiumName';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

// From left to right.
const places = [
  { place: 3, size: 70, color: '#F38744' },
  { place: 1, size: 80, color: '#FDCC68' },
  { place: 2, size: 70, color: '#9AA4B2' },
] as const;

interface Props {
  /** Sorted by rank. */
  rows: readonly LeaderboardEntry[];
  onPress: (row: LeaderboardEntry) => void;
}

export const ContestPodium = memo(function ContestPodium({ rows, onPress }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={styles.podium}>
      {places.map(({ place, size, color }) => {
        const row = rows[place - 1];
        if (!row) return null;
        return (
          <Touchable key={place} onPress={() => onPress(row)} style={[styles.card, place !== 1 && styles.lower]}>
            <View style={styles.medal}>
              <Icon outline="medal" size={size / 2} color={color} />
              <View style={[styles.disc, { backgroundColor: color }]}>
                <Text size="SmallSize" weight="700" color="#FFFFFF">
                  {podiumNumber(row)}
                </Text>
              </View>
            </View>
            <View style={[styles.ring, { borderColor: color }]}>
              <UserImage size={size} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
            </View>
            <PodiumName size="SmallSize">{nameOfParty(row)}</PodiumName>
            <ValueInfos
              valueInfos={row.ValueInfos}
              useSeparator
              isColumn
              textStyle={{ color: Colors.LeaderboardValue }}
            />
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  podium: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: 12 },
  card: { width: '30%', alignItems: 'center', gap: 4 },
  lower: { marginTop: 10 },
  medal: { alignItems: 'center' },
  disc: { position: 'absolute', bottom: 2, width: 20, height: 20, borderRadius: 10, alignItems: 'center' },
  ring: { borderWidth: 1, borderRadius: 999 },
});
