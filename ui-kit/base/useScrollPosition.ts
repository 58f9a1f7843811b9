import { type RefObject, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { type AnyPage, isSameList, setScrolledDown } from '#/data/core';
import type { ListRef } from './List';

/** Identifies the query that the rows come from. */
interface ListSource {
  page?: AnyPage | null;
  scrollResetKey?: unknown;
}

interface ScrollPositionOptions<Item> extends ListSource {
  list: RefObject<ListRef<Item> | null>;
  rows: readonly unknown[];
  horizontal?: boolean | null;
}

/**
 * Keeps the scroll position when rows are refetched, even if they disappear for a moment. Rows of another query start
 * with the first one, but a header that was scrolled away stays away.
 */
export function useScrollPosition<Item>({ list, rows, page, scrollResetKey, horizontal }: ScrollPositionOptions<Item>) {
  const position = useRef(0);
  /** Unlike `getAbsoluteLastScrollOffset()`, it isn't ahead of the list while `scrollToIndex` prepares to scroll. */
  const lastEventOffset = useRef(0);
  const lastSource = useRef<ListSource | null>(null);
  const wereMissing = useRef(false);
  const hasRows = page === undefined ? rows.length > 0 : page !== null;

  useEffect(() => {
    if (!page) return;
    setScrolledDown(page, position.current > 0);
    return () => setScrolledDown(page, false);
  }, [page]);

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const [offset, side] = horizontal ? [contentOffset.x, 'width' as const] : [contentOffset.y, 'height' as const];
    lastEventOffset.current = offset;
    // Without rows, the list is too short for its scroll position. The user hasn't scrolled, so keep the position.
    const isShort = (!hasRows || rows.length === 0) && offset + layoutMeasurement[side] > contentSize[side] - 1;
    if (isShort) return;
    position.current = offset;
    if (page) setScrolledDown(page, offset > 0);
  };

  /** Without a `page`, the query is unknown: rows that return after they were missing count as those of another one. */
  const isOtherSource = (before: ListSource) =>
    before.scrollResetKey !== scrollResetKey ||
    (page && before.page ? !isSameList(before.page, page) : wereMissing.current);

  /** Call it after each layout of the list. */
  const restorePosition = () => {
    const { current: flashList } = list;
    if (!flashList) return;
    let hasMoved = false;
    if (hasRows) {
      const isNew = lastSource.current !== null && isOtherSource(lastSource.current);
      if (isNew) position.current = Math.min(position.current, flashList.getFirstItemOffset());
      hasMoved = (isNew || wereMissing.current) && position.current !== flashList.getAbsoluteLastScrollOffset();
      if (hasMoved) flashList.scrollToOffset({ offset: position.current, animated: false });
      lastSource.current = { page, scrollResetKey };
    }
    wereMissing.current = !hasRows;
    if (Platform.OS !== 'web') return;
    // When the content becomes shorter, browsers may move the scroll position without an event. FlashList would go on
    // rendering the rows of the old position.
    const scroller = flashList.getScrollableNode() as HTMLElement;
    const offset = horizontal ? scroller.scrollLeft : scroller.scrollTop;
    if (hasMoved || offset < lastEventOffset.current - 1) scroller.dispatchEvent(new Event('scroll'));
  };

  return { handleScroll, restorePosition };
}
