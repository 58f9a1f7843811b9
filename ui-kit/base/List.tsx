import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { Fragment, type ReactElement, type Ref, use, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import type { AnyPage } from '#/data/core';
import { createEmitter } from '#/platform/createEmitter';
import { useErrorRetry } from '../loadStatus';
import { t } from '../texts';
import { useTheme } from '../theme';
import { DotsIndicator } from '../widgets/DotsIndicator';
import { LoadFailure } from '../widgets/LoadFailure';
import { Cell } from './Cell';
import { patchInterpolate } from './patchInterpolate';
import { RefreshControl } from './RefreshControl';
import { ScrollHost } from './ScrollHost';
import { Skeleton } from './Skeleton';
import { useNextPage } from './useNextPage';
import { useScrollPosition } from './useScrollPosition';
import { useSizeCheck } from './useSizeCheck';
import { ListPositionContext } from './useWasInView';

// On phones, this changes `Animated.Value.prototype` for the whole app.
patchInterpolate();

export type ListRef<Item> = FlashListRef<Item>;

export interface ListProps<Item> extends Pick<
  FlashListProps<Item>,
  'horizontal' | 'nestedScrollEnabled' | 'numColumns' | 'onScroll' | 'stickyHeaderIndices'
> {
  items: readonly Item[] | null | undefined;
  /** The paged result that `items` come from. The list fetches its next pages itself. */
  page?: AnyPage | null;
  /** The list scrolls to its top when this changes. Needed if its rows don't only depend on the payload of `page`. */
  scrollResetKey?: unknown;
  /** Loads all pages without scrolling, for a search on the device. */
  loadsAllPages?: boolean;
  /** Of several items with the same key, only the first is shown. */
  keyExtractor: (item: Item, index: number) => string | number;
  renderItem: (info: { item: Item; index: number }) => ReactElement | null;
  /** Fetches more rows if `page` has no next page. Called once for the same rows. */
  onEndReached?: () => void;
  /** Called when the user pulls the list down. The spinner stays until the promise has settled. */
  onRefresh?: () => Promise<unknown>;
  /** A request for rows is running. */
  isLoading?: boolean;
  empty?: ReactElement | null;
  loading?: ReactElement;
  header?: ReactElement | null;
  footer?: ReactElement | null;
  separator?: () => ReactElement;
  /** False for a short list inside another scroll view: it renders all its rows. */
  scrollEnabled?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ListRef<Item>>;
}

/** Renders only the visible rows. Needs a bounded height, like any scroll view. */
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
  const checkSize = useSizeCheck(frame);
  const [position] = useState(() => ({ frame, moved: createEmitter() }));
  const previousRows = useRef<readonly Item[]>([]);
  const rows = useMemo(() => {
    const seen = new Set<string | number>();
    const uniqueItems = (items ?? []).filter((item, index) => {
      const key = keyExtractor(item, index);
      return !seen.has(key) && seen.add(key);
    });
    // Callers often filter or combine items, which creates a new array on every render.
    const isSame =
      uniqueItems.length === previousRows.current.length &&
      uniqueItems.every((item, index) => item === previousRows.current[index]);
    return isSame ? previousRows.current : (previousRows.current = uniqueItems);
    // `keyExtractor` is a new function on every render, but returns the same keys.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [items]);

  const list = useRef<ListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current as ListRef<Item>);
  const scrollPosition = useScrollPosition({ list, rows, page, scrollResetKey, horizontal: rest.horizontal });
  const nextPage = useNextPage({ rows, page, loadsAllPages, isLoading, horizontal: rest.horizontal, onEndReached });
  const [isRefreshing, setRefreshing] = useState(false);
  const retry = useErrorRetry();
  const failure = retry && <LoadFailure onRetry={retry} isSmall={!!rest.horizontal || !scrollEnabled} />;
  // While the next page loads, or if it has failed, the last row would look like the end of the list.
  const isLoadingMore = isLoading && rows.length > 0 && nextPage.mayHaveMore;
  const hasNextPageFailed = !!retry && rows.length > 0 && !!page?.HasNext && !isLoading;
  const listFooter = (
    <>
      {isLoadingMore && (
        <View style={styles.loadingMore}>
          <DotsIndicator color={Colors.AccentColor} />
        </View>
      )}
      {hasNextPageFailed && <LoadFailure onRetry={() => nextPage.retry() || retry()} isSmall />}
      {footer}
    </>
  );
  const loadingRows = (
    <View accessible role="progressbar" aria-label={t('loading')}>
      {loading}
    </View>
  );
  const placeholder = isLoading ? loadingRows : (failure ?? (nextPage.isLoadingAhead ? loadingRows : empty));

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

  // FlashList renders sticky headers outside the content, so they need its horizontal padding, too.
  const { padding, paddingHorizontal = padding } = StyleSheet.flatten(contentStyle) ?? {};
  const stickyStyle = { paddingHorizontal };

  return (
    <View ref={frame} {...(nextPage.mayHaveMore && nextPage.scrollAttemptHandlers)} style={[styles.frame, style]}>
      <ListPositionContext value={position}>
        <FlashList
          {...rest}
          ref={list}
          // After a search, the first tap presses a row instead of only closing the keyboard.
          keyboardShouldPersistTaps="handled"
          scrollEnabled={!host?.isLocked}
          data={rows}
          keyExtractor={(item, index) => String(keyExtractor(item, index))}
          renderItem={({ item, index, target }) =>
            target === 'StickyHeader' ? (
              <View style={stickyStyle}>{renderItem({ item, index })}</View>
            ) : (
              renderItem({ item, index })
            )
          }
          onEndReached={nextPage.mayHaveMore ? nextPage.handleEndReached : undefined}
          onScroll={(event) => {
            onScroll?.(event);
            scrollPosition.handleScroll(event);
            nextPage.handleScroll(event);
            position.moved.emit();
          }}
          onCommitLayoutEffect={() => {
            scrollPosition.restorePosition();
            checkSize();
            position.moved.emit();
          }}
          onEndReachedThreshold={0.4}
          ListHeaderComponent={header}
          ListFooterComponent={listFooter}
          ListEmptyComponent={placeholder}
          ItemSeparatorComponent={Separator}
          CellRendererComponent={Cell}
          // FlashList recycles rows of different heights badly: after a search it renders some twice, or throws.
          maxItemsInRecyclePool={0}
          contentContainerStyle={[rows.length === 0 && styles.grow, contentStyle] as unknown as ViewStyle}
          // Otherwise, FlashList follows a row that a new search has moved.
          maintainVisibleContentPosition={{ disabled: true }}
          refreshControl={
            onRefresh && (
              <RefreshControl
                enabled={!host?.isLocked}
                refreshing={isRefreshing}
                onRefresh={() => {
                  setRefreshing(true);
                  void onRefresh().finally(() => setRefreshing(false));
                }}
                colors={[Colors.PrimaryColor]}
                tintColor={Colors.PrimaryColor}
              />
            )
          }
        />
      </ListPositionContext>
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
  // No padding: `contentStyle` applies to placeholders, too.
  loading: { gap: 12 },
  // As high as the button after a failure, so that nothing jumps when it is pressed.
  loadingMore: { height: 80, justifyContent: 'center' },
});
