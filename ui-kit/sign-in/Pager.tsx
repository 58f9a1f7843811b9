/*
 * Lays pages side by side in a horizontal scroll view and reports which one is in view. The
 * frame's layout gives the pages their size, scrolling feeds `follow`, and `follow` calls
 * `onChange` when the rounded page number changes. A parent can also move the pages through `ref`;
 * that merely scrolls, so the report comes back the same way as from a finger. The dots stand
 * apart: the parent passes them the index and decides what a press does.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';

export interface PagerHandle {
  show(index: number, isAnimated?: boolean): void;
}

interface PagerProps {
  pages: readonly ReactNode[];
  /** Gets the page that has come to rest, or that most of the screen shows. */
  onChange: (index: number) => void;
  ref?: Ref<PagerHandle>;
}

/** Pages side by side that a finger leafs through. */
export function Pager({ pages, onChange, ref }: PagerProps) {
  const list = useRef<ScrollView>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  // The page reported last. It starts at 0, so the first page is not announced until somebody has
  // left it and come back. It is a ref because the next scroll event must see the new value at
  // once, and nothing drawn depends on it.
  const last = useRef(0);
  // The handle closes over the width, so it is rebuilt when the width changes; otherwise it would
  // go on multiplying by an old one. Before the first layout the width is 0, and `show` scrolls to
  // x = 0 for whatever index it gets.
  useImperativeHandle(
    ref,
    () => ({
      show: (index, isAnimated = true) => list.current?.scrollTo({ x: index * size.width, animated: isAnimated }),
    }),
    [size.width],
  );

  const follow = (x: number) => {
    // Rounding changes the page at the halfway point: with a width of 400, x = 190 gives 0 and x =
    // 210 gives 1. The limits catch overscroll, where x falls below 0 or runs past the last page.
    // Until the width is known, the answer is page 0 instead of a division by zero.
    const index = size.width ? Math.min(Math.max(Math.round(x / size.width), 0), pages.length - 1) : 0;
    // Scroll events arrive many times per page, and this lets through one report per change. An
    // animated jump from page 0 to page 2 can still report page 1 on its way.
    if (index === last.current) return;
    last.current = index;
    onChange(index);
  };
  return (
    <View style={styles.frame} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        {pages.map((page, index) => (
          <View key={index} style={size}>
            {page}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

interface PageDotsProps {
  count: number;
  index: number;
  /** A mouse cannot swipe, but it can press a dot. */
  onPress: (index: number) => void;
}

/** Where among the pages somebody is. */
export function PageDots({ count, index, onPress }: PageDotsProps) {
  const { Colors } = useTheme();
  return (
    <View style={styles.dots}>
      {Array.from({ length: count }, (_dot, at) => {
        const isActive = at === index;
        const size = isActive ? 10 : 6;
        const backgroundColor = isActive ? Colors.AccentColor : `${Colors.AccentColor}5A`;
        // The side slop of 3 on two neighbours fills the gap of 6 between them exactly, so their
        // touch areas meet without overlapping. Change `gap` and `hitSlop` together.
        return (
          <Touchable
            key={at}
            label={`${at + 1} / ${count}`}
            accessibilityState={{ selected: isActive }}
            hitSlop={{ top: 12, bottom: 12, left: 3, right: 3 }}
            onPress={() => onPress(at)}
            style={{ width: size, height: size, borderRadius: size / 2, backgroundColor }}
          />
        );
      })}
    </View>
  );
}

/**
 * The height of the dot row equals the size of the active dot, so the row stays as high whichever
 * dot is active.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  dots: { flexDirection: 'row', height: 10, gap: 6, alignItems: 'center', justifyContent: 'center' },
});
