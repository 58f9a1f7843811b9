import { type RefObject, useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { type AnyPage, isSameList, setScrolledDown } from '#/data/core';
import type { ListRef } from './List';

/** What the rows of a list answer. */
interface Answer {
  page?: AnyPage | null;
  about?: unknown;
}

interface PlaceOptions<Item> extends Answer {
  list: RefObject<ListRef<Item> | null>;
  rows: readonly unknown[];
  horizontal?: boolean | null;
}

/**
 * Where somebody stands in a list. Rows that answer something else begin at their top, and a header that is scrolled away
 * stays away. Those that answer the same keep the place, also where they were gone for a moment.
 */
export function usePlace<Item>({ list, rows, page, about, horizontal }: PlaceOptions<Item>) {
  const place = useRef(0);
  const shown = useRef<Answer | null>(null);
  const wereGone = useRef(false);
  const areThere = page === undefined ? rows.length > 0 : page !== null;

  useEffect(() => {
    if (!page) return;
    setScrolledDown(page, place.current > 0);
    return () => setScrolledDown(page, false);
  }, [page]);

  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const [offset, side] = horizontal ? [contentOffset.x, 'width' as const] : [contentOffset.y, 'height' as const];
    // Without its rows a list is too short for the place, and nobody has left it.
    const isShort = (!areThere || rows.length === 0) && offset + layoutMeasurement[side] > contentSize[side] - 1;
    if (isShort) return;
    place.current = offset;
    if (page) setScrolledDown(page, offset > 0);
  };

  /** Without a page nobody knows what the rows answer: once they have been gone, they count as others. */
  const isOther = (before: Answer) =>
    before.about !== about || (page && before.page ? !isSameList(before.page, page) : wereGone.current);

  /** For each time that the list has laid out its rows. */
  const settle = () => {
    const { current: drawn } = list;
    if (!drawn) return;
    let hasMoved = false;
    if (areThere) {
      const isNew = shown.current !== null && isOther(shown.current);
      if (isNew) place.current = Math.min(place.current, drawn.getFirstItemOffset());
      hasMoved = (isNew || wereGone.current) && place.current !== drawn.getAbsoluteLastScrollOffset();
      if (hasMoved) drawn.scrollToOffset({ offset: place.current, animated: false });
      shown.current = { page, about };
    }
    wereGone.current = !areThere;
    if (Platform.OS !== 'web') return;
    // A browser puts a scroller back without a word when its content becomes shorter, and the list would go on drawing
    // for the old place.
    const scroller = drawn.getScrollableNode() as HTMLElement;
    const offset = horizontal ? scroller.scrollLeft : scroller.scrollTop;
    if (hasMoved || offset < drawn.getAbsoluteLastScrollOffset() - 1) scroller.dispatchEvent(new Event('scroll'));
  };

  return { followScroll, settle };
}
