import { use, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { ReactReduxContext } from 'react-redux';
import { type AnyPage, keepPlace, type ScreenStore } from '#/data/core';

interface NextPageOptions {
  /** Others after each answer, the same ones as long as nothing has come. */
  rows: readonly unknown[];
  /** The page behind which the next one comes. */
  page?: AnyPage | null;
  /** What is looked for may stand on a page that nobody has scrolled to. */
  goesOn?: boolean;
  isLoading: boolean;
  horizontal?: boolean | null;
  onEndReached?: () => void;
}

/**
 * When a list asks for its next page: once at the end of its rows, again when a request has ended there without new
 * ones, and for whoever scrolls on at the end after a page that has failed. Without rows it goes on by itself.
 */
export function useNextPage({ rows, page, goesOn, isLoading, horizontal, onEndReached }: NextPageOptions) {
  const store = use(ReactReduxContext)?.store as unknown as ScreenStore | undefined;
  const askForMore = page?.HasNext ? () => void store?.askNext(page) : onEndReached;
  // How many rows there were when the next page was asked for, and with which rows the end was reached too early.
  const askedAt = useRef(-1);
  const reachedWith = useRef<readonly unknown[] | null>(null);
  const endedAt = useRef(0);

  const reachEnd = () => {
    if (isLoading) reachedWith.current = rows;
    else if (rows.length > 0 && askedAt.current !== rows.length) {
      askedAt.current = rows.length;
      askForMore?.();
    }
  };

  useEffect(() => {
    if (isLoading) return;
    const isStillAtEnd = reachedWith.current === rows;
    reachedWith.current = null;
    askedAt.current = -1;
    endedAt.current = Date.now();
    if (isStillAtEnd) reachEnd();
    // Only the end of a request matters here.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isLoading]);

  const isSearching = (goesOn || rows.length === 0) && !!page?.HasNext;
  const searchedAfter = useRef<AnyPage | null>(null);
  useEffect(() => {
    // Once for each page: one that can't be had is asked for again by whoever wants it.
    if (!isSearching || isLoading || searchedAfter.current === page) return;
    searchedAfter.current = page;
    askForMore?.();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the function is new at every drawing
  }, [isSearching, isLoading, page]);

  // Somebody further down keeps the rows around them, however long they stay away.
  const isFurtherDown = useRef(false);
  useEffect(() => {
    if (!page) return;
    keepPlace(page, isFurtherDown.current);
    return () => keepPlace(page, false);
  }, [page]);

  // The list tells of its end once. There, a finger or a wheel no longer moves anything, but means to.
  const isAtEnd = useRef(false);
  const retryAtEnd = () => {
    if (isAtEnd.current && Date.now() - endedAt.current > 1000) reachEnd();
  };
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const side = horizontal ? 'width' : 'height';
    const left = contentSize[side] - layoutMeasurement[side] - contentOffset[horizontal ? 'x' : 'y'];
    isAtEnd.current = left < 40;
    const wasFurtherDown = isFurtherDown.current;
    isFurtherDown.current = contentOffset.y > 0;
    if (page) keepPlace(page, isFurtherDown.current);
    // What has grown old meanwhile could not begin anew as long as somebody was reading it.
    if (wasFurtherDown && !isFurtherDown.current) store?.attend(true);
    retryAtEnd();
  };

  return {
    /** Whether more may follow. */
    goesOn: !!askForMore,
    isSearching,
    reachEnd,
    followScroll,
    /** For the view around the list. */
    attempts: { onTouchEnd: retryAtEnd, ...(Platform.OS === 'web' && { onWheel: retryAtEnd }) },
  };
}
