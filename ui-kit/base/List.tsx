import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { Fragment, type ReactElement, type Ref, use, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import type { AnyPage } from '#/data/core';
import { useErrorRetry } from '../loadStatus';
import { t } from '../texts';
import { useTheme } from '../theme';
import { LoadFailure } from '../widgets/LoadFailure';
import { Cell } from './Cell';
import { fillEmptyRanges } from './fillEmptyRanges';
import { RefreshControl } from './RefreshControl';
import { ScrollHost } from './ScrollHost';
import { Skeleton } from './Skeleton';
import { useNextPage } from './useNextPage';
import { useScrollPosition } from './useScrollPosition';
import { useTrueSize } from './useTrueSize';

fillEmptyRanges();

export type ListRef<Item> = FlashListRef<Item>;

export interface ListProps<Item> extends Pick<
  FlashListProps<Item>,
  'horizontal' | 'nestedScrollEnabled' | 'numColumns' | 'onScroll' | 'stickyHeaderIndices'
> {
  items: readonly Item[] | null | undefined;
  /** The last page that a store holds of them. The list asks for the next ones by itself. */
  page?: AnyPage | null;
  /** What has chosen the rows beside the words that `page` was asked with. After another choice they begin at their top. */
  scrollResetKey?: unknown;
  /** Goes on to the last page without anybody scrolling: what is looked for may stand there. */
  loadsAllPages?: boolean;
  /** Tells rows apart; a row whose key was there already is left out. */
  keyExtractor: (item: Item, index: number) => string | number;
  renderItem: (info: { item: Item; index: number }) => ReactElement | null;
  /** For rows that don't come from `page`, or not all of them. Once for each page. */
  onEndReached?: () => void;
  /** For whoever pulls the list down. They see that until the promise ends. */
  onRefresh?: () => Promise<unknown>;
  /** A request for rows is running. */
  isLoading?: boolean;
  /** Drawn when there are no rows, while the first ones load, above and below the rows, and between them. */
  empty?: ReactElement | null;
  loading?: ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  separator?: () => ReactElement;
  /** False for a short list inside something that scrolls already: it draws all its rows. */
  scrollEnabled?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ListRef<Item>>;
}

/** Rows of which only those in sight are drawn, however many there are. It needs a bounded height, like any scroller. */
export function List<Item>({
  items,
  page,
  scrollResetKey,
  loadsAllPages,
  keyExtractor,
  renderItem,
  onEndReached,
  onRefresh,
  isLoading = false,
  empty,
  loading = <LoadingRows />,
  header,
  footer,
  separator: Separator,
  onScroll,
  scrollEnabled = true,
  style,
  contentStyle,
  ref,
  ...rest
}: ListProps<Item>) {
  const { Colors } = useTheme();
  const host = use(ScrollHost);
  const frame = useRef<ViewInstance>(null);
  const keepTrueSize = useTrueSize(frame);
  const last = useRef<readonly Item[]>([]);
  const rows = useMemo(() => {
    const seen = new Set<string | number>();
    const found = (items ?? []).filter((item, index) => {
      const key = keyExtractor(item, index);
      return !seen.has(key) && seen.add(key);
    });
    // Callers that choose or put together rows make a new array at every drawing.
    const isSame = found.length === last.current.length && found.every((item, index) => item === last.current[index]);
    return isSame ? last.current : (last.current = found);
    // A caller's function is new at every drawing, but tells the same rows apart.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [items]);

  const list = useRef<ListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current as ListRef<Item>);
  const scrollPosition = useScrollPosition({ list, rows, page, scrollResetKey, horizontal: rest.horizontal });
  const next = useNextPage({ rows, page, loadsAllPages, isLoading, horizontal: rest.horizontal, onEndReached });
  const [isPulled, setPulled] = useState(false);
  const retry = useErrorRetry();
  const failure = retry && <LoadFailure onRetry={retry} isSmall={!!rest.horizontal || !scrollEnabled} />;
  // Whoever comes to the last row that is there would take it for the end.
  const hasEndedEarly = rows.length > 0 && !!page?.HasNext && !isLoading;
  const listFooter =
    retry && hasEndedEarly ? (
      <>
        <LoadFailure onRetry={() => next.retry() || retry()} isSmall />
        {footer}
      </>
    ) : (
      footer
    );
  const loadingRows = (
    <View role="progressbar" aria-label={t('loading')}>
      {loading}
    </View>
  );
  const placeholder = isLoading ? loadingRows : (failure ?? (next.isSearching ? loadingRows : empty));

  if (!scrollEnabled) {
    return (
      <View style={[style, contentStyle]}>
        {header}
        {rows.map((item, index) => (
          <Fragment key={keyExtractor(item, index)}>
            {index > 0 && Separator && <Separator />}
            {renderItem({ item, index })}
          </Fragment>
        ))}
        {rows.length === 0 && placeholder}
        {listFooter}
      </View>
    );
  }

  // What stays in sight lies above the content, not in it.
  const { padding, paddingHorizontal = padding } = StyleSheet.flatten(contentStyle) ?? {};
  const edges = { paddingHorizontal };

  return (
    <View ref={frame} {...(next.mayHaveMore && next.scrollAttempts)} style={[styles.frame, style]}>
      <FlashList
        {...rest}
        ref={list}
        // Whoever has found a row by typing needs one press on it, not a first one for the keyboard.
        keyboardShouldPersistTaps="handled"
        scrollEnabled={!host?.isLocked}
        data={rows}
        keyExtractor={(item, index) => String(keyExtractor(item, index))}
        renderItem={({ item, index, target }) =>
          target === 'StickyHeader' ? (
            <View style={edges}>{renderItem({ item, index })}</View>
          ) : (
            renderItem({ item, index })
          )
        }
        onEndReached={next.mayHaveMore ? next.handleEndReached : undefined}
        onScroll={(event) => {
          onScroll?.(event);
          scrollPosition.handleScroll(event);
          next.handleScroll(event);
        }}
        onCommitLayoutEffect={() => {
          scrollPosition.restorePosition();
          keepTrueSize();
        }}
        onEndReachedThreshold={0.4}
        ListHeaderComponent={header}
        ListFooterComponent={listFooter}
        ListEmptyComponent={placeholder}
        ItemSeparatorComponent={Separator}
        CellRendererComponent={Cell}
        // With rows of several heights, the list loses count of those that it keeps for later: after a search it draws some
        // twice, or fails.
        maxItemsInRecyclePool={0}
        contentContainerStyle={[rows.length === 0 && styles.grow, contentStyle] as unknown as ViewStyle}
        // The list would follow an old row among those that replace it.
        maintainVisibleContentPosition={{ disabled: true }}
        refreshControl={
          onRefresh && (
            <RefreshControl
              enabled={!host?.isLocked}
              refreshing={isPulled}
              onRefresh={() => {
                setPulled(true);
                void onRefresh().finally(() => setPulled(false));
              }}
              colors={[Colors.PrimaryColor]}
              tintColor={Colors.PrimaryColor}
            />
          )
        }
      />
    </View>
  );
}

function LoadingRows() {
  return (
    <View style={styles.loading}>
      {[0, 1, 2, 3, 4].map((row) => (
        <Skeleton key={row} height={64} radius={12} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1 },
  grow: { flexGrow: 1 },
  // As wide as the rows that follow: the list's own edges hold for both.
  loading: { gap: 12 },
});
