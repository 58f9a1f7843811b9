import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GridGroup, gridRows } from './gridRows';
import { List, type ListProps } from './List';
import { Skeleton } from './Skeleton';

export interface GridProps<Item> extends Omit<
  ListProps<unknown>,
  'items' | 'keyExtractor' | 'renderItem' | 'numColumns' | 'stickyHeaderIndices' | 'ref'
> {
  /** Memoize this array: the rows are computed again when it changes. */
  groups: readonly GridGroup<Item>[];
  columnCount: number;
  keyExtractor: (item: Item) => string;
  renderItem: (info: { item: Item }) => ReactElement | null;
}

/** Tiles in columns. Renders only visible rows, and keeps a group's heading at the top while its tiles are visible. */
export function Grid<Item>({ groups, columnCount, keyExtractor, renderItem, ...list }: GridProps<Item>) {
  const { rows, headings } = useMemo(
    () => gridRows(groups, columnCount, keyExtractor),
    // `keyExtractor` is a new function on every render, but returns the same keys.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [groups, columnCount],
  );
  const width = `${100 / columnCount}%` as const;
  return (
    <List
      loading={<LoadingTiles columnCount={columnCount} />}
      {...list}
      items={rows}
      keyExtractor={(row) => row.key}
      stickyHeaderIndices={headings}
      renderItem={({ item: row }) =>
        row.heading ?? (
          <View style={styles.row}>
            {row.items.map((item) => (
              <View key={keyExtractor(item)} style={[styles.cell, { width }]}>
                {renderItem({ item })}
              </View>
            ))}
          </View>
        )
      }
    />
  );
}

const loadingCount = 7;

function LoadingTiles({ columnCount }: { columnCount: number }) {
  const size = 210 / columnCount;
  return (
    <View style={[styles.row, styles.wrapping]}>
      {Array.from({ length: loadingCount }, (_, index) => (
        <View key={index} style={[styles.cell, styles.loading, { width: `${100 / columnCount}%` }]}>
          <Skeleton width={size} height={size} radius={12} />
          <Skeleton width={size} height={12} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap' },
  cell: { padding: 4, overflow: 'hidden' },
  loading: { alignItems: 'center', gap: 8, paddingVertical: 12 },
});
