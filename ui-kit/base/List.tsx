import { type ReactElement, type Ref, useEffect, useMemo, useRef } from 'react';
import {
  FlatList,
  type FlatListProps,
  RefreshControl,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '../theme';
import { Shimmer } from './Shimmer';

export interface ListProps<Item>
  extends Pick<
    FlatListProps<Item>,
    'horizontal' | 'numColumns' | 'onScroll' | 'scrollEnabled' | 'keyboardShouldPersistTaps' | 'testID'
  > {
  items: readonly Item[] | null | undefined;
  /** Tells rows apart; a row whose key was there already is left out. */
  keyOf: (item: Item, index: number) => string | number;
  drawItem: (item: Item, index: number) => ReactElement | null;
  /** Asks for the next page: once for each page, and again when that request has ended without new rows. */
  onEndReached?: () => void;
  onRefresh?: () => void;
  /** A request for rows is running. */
  isLoading?: boolean;
  /** Drawn when there are no rows, while the first ones load, above and below the rows, and between them. */
  empty?: ReactElement | null;
  loading?: ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  separator?: () => ReactElement;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FlatList<Item>>;
}

/** Rows of which only those in sight are drawn, however many there are. */
export function List<Item>({
  items,
  keyOf,
  drawItem,
  onEndReached,
  onRefresh,
  isLoading = false,
  empty,
  loading = <LoadingRows />,
  header,
  footer,
  separator,
  style,
  contentStyle,
  ...rest
}: ListProps<Item>) {
  const { Colors } = useTheme();
  const rows = useMemo(() => {
    const seen = new Set<string | number>();
    return (items ?? []).filter((item, index) => {
      const key = keyOf(item, index);
      return !seen.has(key) && seen.add(key);
    });
    // A caller's function is new at every drawing, but tells the same rows apart.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [items]);

  const askedAt = useRef(-1);
  useEffect(() => {
    if (!isLoading) askedAt.current = -1;
  }, [isLoading]);

  const askForMore = () => {
    if (isLoading || rows.length === 0 || askedAt.current === rows.length) return;
    askedAt.current = rows.length;
    onEndReached?.();
  };

  return (
    <FlatList
      {...rest}
      data={rows}
      keyExtractor={(item, index) => String(keyOf(item, index))}
      renderItem={({ item, index }) => drawItem(item, index)}
      onEndReached={onEndReached && askForMore}
      onEndReachedThreshold={0.4}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      ListEmptyComponent={isLoading ? loading : empty}
      ItemSeparatorComponent={separator}
      style={style}
      contentContainerStyle={[rows.length === 0 && styles.grow, contentStyle]}
      refreshControl={
        onRefresh && (
          <RefreshControl
            refreshing={isLoading && rows.length > 0 && askedAt.current === -1}
            onRefresh={onRefresh}
            colors={[Colors.PrimaryColor]}
            tintColor={Colors.PrimaryColor}
          />
        )
      }
    />
  );
}

function LoadingRows() {
  return (
    <View style={styles.loading}>
      {[0, 1, 2, 3, 4].map((row) => (
        <Shimmer key={row} height={64} radius={12} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  loading: { padding: 16, gap: 12 },
});
