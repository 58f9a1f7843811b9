import { use, useCallback, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { ReactReduxContext } from 'react-redux';
import type { AnyPage, ScreenStore } from '#/data/core';
import { onReturn } from '#/platform/appState';
import { useScreenFocusEffect } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';

interface NextPageOptions {
  /** A new array after each response, and the same one until then. */
  rows: readonly unknown[];
  page?: AnyPage | null;
  loadsAllPages?: boolean;
  isLoading: boolean;
  horizontal?: boolean | null;
  onEndReached?: () => void;
}

/**
 * Decides when a list fetches its next page: when the user reaches the end, or at once while no rows are there. A page
 * that has failed is fetched again when the user scrolls on, or returns to the screen or the app.
 */
export function useNextPage({ rows, page, loadsAllPages, isLoading, horizontal, onEndReached }: NextPageOptions) {
  const store = use(ReactReduxContext)?.store as unknown as ScreenStore | undefined;
  const fetchMore = page?.HasNext ? () => void store?.fetchNextPage(page) : onEndReached;
  const isLoadingAhead = (loadsAllPages || rows.length === 0) && !!page?.HasNext;

  const lastLoaded = page?.HasNext ? page : rows;
  const fetchedAfter = useRef<unknown>(null);
  const fetchOnce = () => {
    if (isLoading || fetchedAfter.current === lastLoaded) return;
    fetchedAfter.current = lastLoaded;
    fetchMore?.();
  };

  // FlashList reports the end only once for the same rows, even while another request is running. Remember it, to fetch
  // the next page after that request.
  const endReachedFor = useRef<readonly unknown[] | null>(null);
  const handleEndReached = () => {
    if (rows.length === 0) return;
    endReachedFor.current = rows;
    fetchOnce();
  };
  const loadedAt = useRef(0);
  useEffect(() => {
    if (!isLoading) loadedAt.current = Date.now();
  }, [isLoading]);
  useEffect(() => {
    fetchedAfter.current = null;
  }, [isLoadingAhead]);
  useEffect(() => {
    if (isLoadingAhead || endReachedFor.current === rows) fetchOnce();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `fetchOnce` is a new function on every render
  }, [isLoadingAhead, isLoading, lastLoaded]);

  // True until the first scroll event: an unscrolled list only fetches more if its end is visible.
  const isAtEnd = useRef(true);
  const retry = () => {
    const hasFailed = !isLoading && fetchedAfter.current === lastLoaded;
    if (hasFailed) {
      fetchedAfter.current = null;
      fetchOnce();
    }
    return hasFailed;
  };
  /** Users may scroll on at the end, where nothing moves and no scroll event follows. */
  const handleScrollAttempt = () => {
    if (isAtEnd.current && Date.now() - loadedAt.current > 1000) retry();
  };
  const latest = useLatest(retry);
  useScreenFocusEffect(
    useCallback(() => {
      latest.current();
      return onReturn(() => latest.current());
    }, [latest]),
  );

  const offset = useRef(0);
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const side = horizontal ? 'width' : 'height';
    const before = offset.current;
    offset.current = contentOffset[horizontal ? 'x' : 'y'];
    isAtEnd.current = contentSize[side] - layoutMeasurement[side] - offset.current < 40;
    // Only users scroll forward. When rows disappear, the list moves back by itself.
    if (offset.current > before) handleScrollAttempt();
  };

  return {
    mayHaveMore: !!fetchMore,
    /** True while pages are fetched without waiting for the user to scroll. */
    isLoadingAhead,
    /** Fetches a page again that has failed. Returns false if none has. */
    retry,
    handleEndReached,
    handleScroll,
    /** Props for the view around the list. On Android, a touch that scrolls ends with `onTouchCancel`. */
    scrollAttemptHandlers: {
      onTouchEnd: handleScrollAttempt,
      onTouchCancel: handleScrollAttempt,
      ...(Platform.OS === 'web' && { onWheel: handleScrollAttempt, onKeyDown: handleScrollAttempt }),
    },
  };
}
