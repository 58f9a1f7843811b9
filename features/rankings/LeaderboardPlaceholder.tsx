/*
 * Fills the place of a leaderboard with fixed `Skeleton` shapes, three podium places and then six
 * rows, without any props or state.
 */
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '#/ui-kit/base';

/**
 * Diameters from left to right, with the winner's in the middle. The bar below is 0.8 times as
 * wide: 80 for 100.
 */
const places = [84, 100, 84];
/**
 * The values serve as keys; the length sets how many rows appear.
 */
const rows = [0, 1, 2, 3, 4, 5];

/** Placeholders for a podium and the rows below it. */
export function LeaderboardPlaceholder() {
  // The sizes can't be keys, because 84 occurs twice.
  return (
    <>
      <View style={styles.podium}>
        {places.map((size, index) => (
          <View key={index} style={styles.place}>
            <Skeleton width={size} height={size} radius={size / 2} />
            <Skeleton width={size * 0.8} height={12} />
          </View>
        ))}
      </View>
      {rows.map((row) => (
        <View key={row} style={styles.row}>
          <Skeleton width={24} />
          <Skeleton width={42} height={42} radius={21} />
          <View style={styles.words}>
            <Skeleton width="60%" height={14} />
            <Skeleton width="30%" height={12} />
          </View>
        </View>
      ))}
    </>
  );
}

/**
 * `flex-end` lines up the three places at the bottom, so the larger circle rises above the others.
 */
const styles = StyleSheet.create({
  podium: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'flex-end',
    paddingTop: 24,
    paddingBottom: 32,
  },
  place: { alignItems: 'center', gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 67, paddingHorizontal: 16 },
  words: { flex: 1, gap: 8 },
});
