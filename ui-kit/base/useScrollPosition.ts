import { type RefObject, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { type AnyPage, isSameList, setScrolledDown } from '#/data/core';
import type { ListRef } from './List';

/** What the rows of a list answer. */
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
 * Where somebody stands in a list. Rows that answer something else begin at their top, and a header that is scrolled away
 * stays away. Those that answer the same keep the place, also where they were gone for a moment.
 */
export function useScrollPosition<Item>({ list, rows, page, scrollResetKey, horizontal }: ScrollPositionOptions<Item>) {
  const position = useRef(0);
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
    // Without its rows a list is too short for the place, and nobody has left it.
    const isShort = (!hasRows || rows.length === 0) && offset + layoutMeasurement[side] > contentSize[side] - 1;
    if (isShort) return;
    position.current = offset;
    if (page) setScrolledDown(page, offset > 0);
  };

  /** Without a page nobody knows what the rows answer: once they have been gone, they count as others. */
  const isOtherSource = (before: ListSource) =>
    before.scrollResetKey !== scrollResetKey ||
    (page && before.page ? !isSameList(before.page, page) : wereMissing.current);

  /** For each time that the list has laid out its rows. */
  const restorePosition = () => {
    const { current: drawn } = list;
    if (!drawn) return;
    let hasMoved = false;
    if (hasRows) {
      const isNew = lastSource.current !== null && isOtherSource(lastSource.current);
      if (isNew) position.current = Math.min(position.current, drawn.getFirstItemOffset());
      hasMoved = (isNew || wereMissing.current) && position.current !== drawn.getAbsoluteLastScrollOffset();
      if (hasMoved) drawn.scrollToOffset({ offset: position.current, animated: false });
      lastSource.current = { page, scrollResetKey };
    }
    wereMissing.current = !hasRows;
    if (Platform.OS !== 'web') return;
    // A browser puts a scroller back without a word when its content becomes shorter, and the list would go on drawing
    // for the old place.
    const scroller = drawn.getScrollableNode() as HTMLElement;
    const offset = horizontal ? scroller.scrollLeft : scroller.scrollTop;
    if (hasMoved || offset < drawn.getAbsoluteLastScrollOffset() - 1) scroller.dispatchEvent(new Event('scroll'));
  };

  return { handleScroll, restorePosition };
}
