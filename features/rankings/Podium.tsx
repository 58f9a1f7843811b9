/*
 * Shows the top three of a ranking side by side, each on a card with number, picture, name,
 * duration and values. `podiumOrder` turns the sorted rows into places, and `Podium` hands each
 * place and the shared props to a card. The place decides the size and the crown, while the
 * displayed number comes from `podiumNumber`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { isRowOf, nameOfParty, podiumNumber } from './arrangeRows';
import { Duration } from './Duration';
import type { LeaderboardItemProps } from './LeaderboardItem';
import { PodiumName } from './PodiumName';

/** Returns the first three in the order of a podium, with the winner in the middle. */
export function podiumOrder(rows: readonly LeaderboardEntry[]): { row: LeaderboardEntry; place: 1 | 2 | 3 }[] {
  // Places follow the position in `rows`, not the entry's rank, so the rows must already be
  // sorted. A missing row yields an empty array, which `flatMap` drops: rows A and B give B at
  // place 2, then A at place 1, and no rows give an empty podium.
  return ([2, 1, 3] as const).flatMap((place) => {
    const row = rows[place - 1];
    return row ? [{ row, place }] : [];
  });
}

/**
 * `item` is left out because each card gets its own from `rows`.
 */
interface PodiumProps extends Omit<LeaderboardItemProps, 'item'> {
  /**
   * Best first. Rows after the third are ignored.
   */
  rows: readonly LeaderboardEntry[];
}

/**
 * The place is the key, so when the ranking changes, a card stays mounted and receives the new
 * entry.
 */
export function Podium({ rows, ...shared }: PodiumProps) {
  return (
    <View style={styles.podium}>
      {podiumOrder(rows).map(({ row, place }) => (
        <PodiumCard key={place} item={row} place={place} {...shared} />
      ))}
    </View>
  );
}

/**
 * Counterpart of `LeaderboardItem` for the podium. It calls `renderValues` with true as the second
 * argument, by which a caller can tell the two apart.
 */
function PodiumCard(props: LeaderboardItemProps & { place: 1 | 2 | 3 }): ReactNode {
  const { item, place, showEarned = false, referencePartyUId, onItemClick, renderValues } = props;
  const { Colors } = useTheme();
  const { Party } = item;
  // The same rule as in the rows: no party counts as a user.
  const isUser = !Party || Party.PartyUType === 'USR';
  const isFirst = place === 1;
  return (
    <Touchable
      role={onItemClick ? 'button' : 'none'}
      disabled={!onItemClick}
      activeOpacity={0.9}
      onPress={() => onItemClick?.(item)}
      style={[styles.card, !isFirst && styles.lower]}
    >
      <Text size={isFirst ? 'HeaderSize' : 'TextFieldSize'} weight="700" style={!isFirst && styles.lowNumber}>
        {podiumNumber(item, showEarned)}
      </Text>
      {isFirst && <Icon name="crown" size={26} color="#F5B82E" style={styles.crown} />}
      <View
        style={[
          styles.ring,
          { borderColor: isRowOf(item, referencePartyUId) ? Colors.PrimaryColor : Colors.PrimaryDarkColor },
        ]}
      >
        <UserImage
          size={isFirst ? 96 : 86}
          imageUrl={Party?.ImageUrl}
          defaultImageUri={isUser ? props.defaultImageUri : props.defaultGroupImageUri}
          isGrup={!isUser}
        />
      </View>
      <PodiumName>{nameOfParty(item)}</PodiumName>
      <Duration seconds={item.Duration} />
      {renderValues ? (
        renderValues(item, true)
      ) : (
        <ValueInfos
          valueInfos={item.ValueInfos}
          showEarnedValue={showEarned}
          useSeparator
          showDecimal
          textStyle={{ color: Colors.LeaderboardValue }}
          isColumn
        />
      )}
    </Touchable>
  );
}

/**
 * Besides the number's own height, the winner's ring starts after 34 (gap 2, crown 30, gap 2) and
 * the others' after 56 (margins 10, 20 and 24, gap 2), so the winner stands higher. The radius of
 * 999 exceeds half of either picture size, which keeps the rings round.
 */
const styles = StyleSheet.create({
  podium: { flexDirection: 'row', paddingVertical: 12 },
  card: { flex: 1, minWidth: 0, alignItems: 'center', gap: 2, paddingHorizontal: 2 },
  lower: { marginTop: 10 },
  lowNumber: { marginTop: 20, marginBottom: 24 },
  crown: { height: 30 },
  ring: { borderWidth: 2, borderRadius: 999, marginBottom: 4 },
});
