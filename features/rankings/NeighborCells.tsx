/*
 * Lays out three equal cells in a row: the neighbor behind, the party itself and the neighbor
 * ahead. All three get their rank from `rankOf` and their value from the caller's `renderValue`,
 * while the picture is reserved for the middle cell. As long as there is no own row, the middle
 * shows skeletons instead.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Skeleton, Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { rankOf } from './arrangeRows';
import type { Neighbors } from './neighborsOf';

interface NeighborCellsProps {
  /** Null while the ranking is loading. */
  neighbors: Neighbors | null;
  /**
   * Passed to `rankOf` for all three cells.
   */
  showEarned?: boolean;
  /**
   * Applies to the two neighbors; the middle cell has a picture and no name.
   */
  showNames?: boolean;
  /**
   * The fallback for the picture in the middle cell.
   */
  defaultImageUri?: string;
  /**
   * Called once for each row that exists, with `isOwn` true for the middle one.
   */
  renderValue: (row: LeaderboardEntry, isOwn: boolean) => ReactNode;
}

/** Shows a party between the one behind and the one ahead. It stays in the middle if one of them is missing. */
export function NeighborCells(props: NeighborCellsProps) {
  const { neighbors, showEarned, showNames, defaultImageUri, renderValue } = props;
  const { Colors } = useTheme();
  const own = neighbors?.own;

  // The cell is returned even without a row. Being empty but still `flex: 1`, it takes its third
  // of the width, which keeps the own cell centered.
  const renderNeighbor = (row: LeaderboardEntry | undefined) => (
    <View style={styles.cell}>
      {row && (
        <>
          <RankBubble rank={rankOf(row, showEarned)} />
          {showNames && (
            <Text size="SmallSize" numberOfLines={1} align="center">
              {row.Party?.Name ?? '-'}
            </Text>
          )}
          {renderValue(row, false)}
        </>
      )}
    </View>
  );

  return (
    <View style={styles.row}>
      {renderNeighbor(neighbors?.behind)}
      <View style={styles.cell}>
        {own ? (
          <>
            <UserImage
              imageUrl={own.Party?.ImageUrl}
              defaultImageUri={defaultImageUri}
              size={40}
              style={{ borderWidth: 2, borderColor: Colors.PrimaryDarkColor }}
            />
            <View style={[styles.connector, { backgroundColor: Colors.PrimaryDarkColor }]} />
            <RankBubble rank={rankOf(own, showEarned)} isOwn />
            {renderValue(own, true)}
          </>
        ) : (
          <>
            <Skeleton width={40} height={40} radius={20} />
            <Skeleton width={30} height={24} radius={12} style={styles.coming} />
            <Skeleton width={60} height={10} style={styles.value} />
          </>
        )}
      </View>
      {renderNeighbor(neighbors?.ahead)}
    </View>
  );
}

/**
 * The own bubble swaps the two colors of the others. A rank of -1 means that there is none and
 * appears as "-.", while 3 appears as "3.".
 */
function RankBubble({ rank, isOwn = false }: { rank: number; isOwn?: boolean }) {
  const { Colors } = useTheme();
  const [fill, textColor] = isOwn
    ? [Colors.PrimaryDarkColor, Colors.DefaultBackground]
    : [Colors.DefaultBackground, Colors.PrimaryDarkColor];
  return (
    <View style={[styles.bubble, { backgroundColor: fill }]}>
      <Text size="SmallSize" weight="700" color={textColor}>
        {`${rank === -1 ? '-' : rank}.`}
      </Text>
    </View>
  );
}

/**
 * The connector's margins of -2 cancel the cell's gap of 2, so the line touches both picture and
 * bubble and they stay 8 apart. The skeletons reach the same 8 with the gap of 2 and the `coming`
 * margin of 6.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  cell: { flex: 1, minWidth: 0, alignItems: 'center', gap: 2 },
  value: { marginVertical: 5 },
  // The same distance from the picture as with the connector.
  coming: { marginTop: 6 },
  connector: { width: 2, height: 8, marginVertical: -2 },
  bubble: {
    minWidth: 30,
    height: 24,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: 'rgba(150, 150, 150, .2)',
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
