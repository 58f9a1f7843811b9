import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Grid, type GridProps, Skeleton } from '#/ui-kit/base';

interface TileGridProps<Item> extends Omit<GridProps<Item>, 'groups' | 'columnCount'> {
  items: readonly Item[] | null | undefined;
  tileHeight: number;
  renderItem: (info: { item: Item }) => ReactElement;
}

const none: readonly never[] = [];

/** Shows tiles in two columns. */
export function TileGrid<Item>({ items, tileHeight, ...grid }: TileGridProps<Item>) {
  const groups = useMemo(() => [{ key: 'tiles', items: items ?? none }], [items]);
  return (
    <Grid
      contentStyle={styles.content}
      loading={<LoadingTiles height={tileHeight} />}
      {...grid}
      groups={groups}
      columnCount={2}
    />
  );
}

const LoadingTiles = ({ height }: { height: number }) => (
  <View style={styles.loading}>
    {[0, 1, 2, 3].map((tile) => (
      <Skeleton key={tile} width="48%" height={height} radius={12} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 20 },
  loading: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8, padding: 4 },
});
