import { use, useCallback, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { ReactReduxContext } from 'react-redux';
import type { AnyPage, ScreenStore } from '#/data/core';
import { onAppStateChange } from '#/platform/appState';
import { useScreenFocusEffect } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';

interface NextPageOptions {
  /** Others after each answer, the same ones as long as nothing has come. */
  rows: readonly unknown[];
  /** The page behind which the next one comes. */
  page?: AnyPage | null;
  /** What is looked for may stand on a page that nobody has scrolled to. */
  loadsAllPages?: boolean;
  isLoading: boolean;
  horizontal?: boolean | null;
  onEndReached?: () => void;
}

/**
 * When a list asks for its next page: once at the end of its rows, and without rows by itself. After a page that has
 * failed it waits until somebody does something there, or comes back.
 */
export function useNextPage({ rows, page, loadsAllPages, isLoading, horizontal, onEndReached }: NextPageOptions) {
  const store = use(ReactReduxContext)?.store as unknown as ScreenStore | undefined;
  const fetchMore = page?.HasNext ? () => void store?.fetchNextPage(page) : onEndReached;
  const isSearching = (loadsAllPages || rows.length === 0) && !!page?.HasNext;

  const last = page?.HasNext ? page : rows;
  const fetchedAfter = useRef<unknown>(null);
  const fetchOnce = () => {
    if (isLoading || fetchedAfter.current === last) return;
    fetchedAfter.current = last;
    fetchMore?.();
  };

  // The list tells of its end once for the same rows, also while something else is still on its way.
  const endReachedFor = useRef<readonly unknown[] | null>(null);
  const handleEndReached = () => {
    if (rows.length === 0) return;
    endReachedFor.current = rows;
    fetchOnce();
  };
  const endedAt = useRef(0);
  useEffect(() => {
    if (!isLoading) endedAt.current = Date.now();
  }, [isLoading]);
  useEffect(() => {
    fetchedAfter.current = null;
  }, [isSearching]);
  useEffect(() => {
    if (isSearching || endReachedFor.current === rows) fetchOnce();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the function is new at every drawing
  }, [isSearching, isLoading, last]);

  // A list that nobody has scrolled asks for more only where its end is in sight.
  const isAtEnd = useRef(true);
  const retry = () => {
    const hasFailed = !isLoading && fetchedAfter.current === last;
    if (hasFailed) {
      fetchedAfter.current = null;
      fetchOnce();
    }
    return hasFailed;
  };
  /** At the end a finger or a wheel no longer moves anything, but means to. */
  const handleScrollAttempt = () => {
    if (isAtEnd.current && Date.now() - endedAt.current > 1000) retry();
  };
  const latest = useLatest(retry);
  useScreenFocusEffect(
    useCallback(() => {
      latest.current();
      return onAppStateChange((state) => state === 'active' && latest.current());
    }, [latest]),
  );

  const offset = useRef(0);
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const side = horizontal ? 'width' : 'height';
    const before = offset.current;
    offset.current = contentOffset[horizontal ? 'x' : 'y'];
    isAtEnd.current = contentSize[side] - layoutMeasurement[side] - offset.current < 40;
    // Nobody but a person goes on: where rows go, a list is put back.
    if (offset.current > before) handleScrollAttempt();
  };

  return {
    /** Whether more may follow. */
    mayHaveMore: !!fetchMore,
    isSearching,
    /** For a page that has failed. False where none has been asked for. */
    retry,
    handleEndReached,
    handleScroll,
    /** For the view around the list. Android takes a finger that pulls away from the script, and never says that it goes. */
    scrollAttempts: {
      onTouchEnd: handleScrollAttempt,
      onTouchCancel: handleScrollAttempt,
      ...(Platform.OS === 'web' && { onWheel: handleScrollAttempt, onKeyDown: handleScrollAttempt }),
    },
  };
}
