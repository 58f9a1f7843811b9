import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  Platform,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { onAppStateChange } from '#/platform/appState';
import { isFocusVisible } from '#/platform/focus';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { inertWhen } from '../base/inertWhen';
import { useScreenFocusEffect } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';
import { useMotionSafeEffect } from '../useMotionSafeEffect';
import { dragByMouse } from './dragByMouse';

export interface CarouselHandle {
  /** Moves by so many pages, back if negative. It stops at both ends, unless the carousel is looping. */
  moveBy(pages: number): void;
  scrollTo(index: number, isAnimated?: boolean): void;
  /** True if the carousel shows this page and isn't moving. */
  isRestingOn(index: number): boolean;
}

/** The distance of a page from the middle, in pages: -1 is the page on the left, 1 the one on the right. */
export type PageOffset = Animated.AnimatedInterpolation<number>;

export interface CarouselProps<Item> {
  items: readonly Item[];
  keyExtractor: (item: Item, index: number) => string | number;
  renderItem: (info: { item: Item; index: number; offset: PageOffset }) => ReactNode;
  pageWidth: number;
  /** If larger than `pageWidth`, parts of the neighboring pages are visible. */
  width?: number;
  firstIndex?: number;
  /** The first page follows the last one. */
  isLooping?: boolean;
  /**
   * The time after which the next page follows, in ms. Pauses while the user touches or focuses the carousel or is on
   * another screen. Never runs for users who want less motion.
   */
  autoPlayMs?: number;
  /** False for a carousel that only follows another one. */
  scrollEnabled?: boolean;
  /** The carousel has come to rest on another page. */
  onSnap?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
}

const isWeb = Platform.OS === 'web';
const isAndroid = Platform.OS === 'android';

/** Pages side by side that the user can swipe. Every movement ends exactly at a page. */
export function Carousel<Item>({
  items,
  keyExtractor,
  renderItem,
  pageWidth,
  width = pageWidth,
  firstIndex = 0,
  isLooping = false,
  autoPlayMs,
  scrollEnabled = true,
  onSnap,
  style,
  ref,
}: CarouselProps<Item>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const currentIndex = useRef(firstIndex);
  const isTouched = useRef(false);
  const hasFocus = useRef(false);
  const isMoving = useRef(false);
  const lastIndex = Math.max(0, items.length - 1);

  // When looping, copies of the last pages precede the first, and copies of the first follow the last. Having stopped
  // at a copy, the carousel jumps to the original, which looks the same. Visible neighbors need a second copy.
  const hasNeighbors = pageWidth < width;
  const copies = isLooping && items.length > 1 ? (hasNeighbors ? 2 : 1) : 0;
  const first = items[0];
  const pages = copies ? [...items.slice(-copies), ...items, ...items.slice(0, copies)] : items;
  // An index counts `items`. A position counts `pages`, so it also counts the copies.
  const indexAt = (position: number) => (position - copies + items.length) % items.length;

  const moveTo = (index: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: (index + copies) * pageWidth, y: 0, animated });
  // When looping, a movement may end one page past either end, on a copy.
  const overshoot = copies ? 1 : 0;
  const moveBy = (by: number) =>
    moveTo(Math.min(lastIndex + overshoot, Math.max(-overshoot, currentIndex.current + by)), true);

  useImperativeHandle(ref, () => ({
    moveBy,
    scrollTo: (index, isAnimated = true) => moveTo(Math.min(lastIndex, Math.max(0, index)), isAnimated),
    isRestingOn: (index) => !isMoving.current && currentIndex.current === index,
  }));

  // Keeps the current index when the screen is rotated or the first page changes, or goes to the last page if there are
  // fewer. Pages added at the end don't count: scrolling then would interrupt a swipe.
  const firstKey = first && keyExtractor(first, 0);
  const isPastEnd = currentIndex.current > lastIndex;
  const hadPages = useRef(false);
  useLayoutEffect(() => {
    const index = Math.min(currentIndex.current, lastIndex);
    // New pages start at 0 anyway. Scrolling there would make browsers lay out the whole screen at once.
    if (hadPages.current || index + copies > 0) moveTo(index, false);
    hadPages.current = !!first;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- moveTo changes with every render
  }, [pageWidth, firstKey, isPastEnd, copies]);

  useEffect(() => dragByMouse(scroller.current?.getScrollableNode(), pageWidth), [pageWidth]);

  const handleScroll = (x: number) => {
    const exactPosition = x / pageWidth;
    const position = Math.round(exactPosition);
    // No platform reports the end of every movement, but each one ends exactly at a page.
    isMoving.current = Math.abs(exactPosition - position) * pageWidth > 1;
    // When pages have been removed, the last scroll event may still report a position past the end.
    if (position >= pages.length || isMoving.current) return;
    const index = indexAt(position);
    if (index !== position - copies) moveTo(index, false);
    if (index === currentIndex.current) return;
    currentIndex.current = index;
    onSnap?.(index);
  };
  const latest = useLatest({ handleScroll, moveBy, moveTo });

  // When Android takes over a swipe for a system gesture, React Native before 0.89 stops between two pages.
  const endLostSwipe = useCallback(() => {
    const end = () => {
      if (!isAndroid || !isTouched.current) return;
      isTouched.current = false;
      latest.current.moveTo(currentIndex.current, false);
    };
    end();
    return onAppStateChange((state) => state === 'active' && end());
  }, [latest]);
  useScreenFocusEffect(endLostSwipe);

  const canAutoPlay = !!autoPlayMs && items.length > 1;
  const autoPlay = useCallback(() => {
    if (!canAutoPlay) return () => undefined;
    const timer = setInterval(() => {
      if (isTouched.current || hasFocus.current) return;
      if (currentIndex.current === lastIndex && !copies) latest.current.moveTo(0, true);
      else latest.current.moveBy(1);
    }, autoPlayMs);
    return () => clearInterval(timer);
  }, [canAutoPlay, autoPlayMs, lastIndex, copies, latest]);
  useMotionSafeEffect(autoPlay);

  const [scrollX] = useState(() => new Animated.Value((firstIndex + copies) * pageWidth));
  const [onScroll] = useState(() =>
    Animated.event<{ contentOffset: { x: number } }>([{ nativeEvent: { contentOffset: { x: scrollX } } }], {
      useNativeDriver: supportsNativeDriver,
      listener: ({ nativeEvent }) => latest.current.handleScroll(nativeEvent.contentOffset.x),
    }),
  );

  const inset = (width - pageWidth) / 2;
  return (
    <Animated.ScrollView
      ref={scroller}
      horizontal
      pagingEnabled={!isWeb && !hasNeighbors}
      snapToInterval={hasNeighbors && !isAndroid ? pageWidth : undefined}
      // Android rounds an interval down to whole pixels, so each page would stop a little farther from its place.
      snapToOffsets={hasNeighbors && isAndroid ? pages.map((_, position) => position * pageWidth) : undefined}
      disableIntervalMomentum={hasNeighbors}
      decelerationRate="fast"
      scrollEnabled={scrollEnabled}
      directionalLockEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: (firstIndex + copies) * pageWidth, y: 0 }}
      contentContainerStyle={hasNeighbors && { paddingHorizontal: inset }}
      onScroll={onScroll}
      onTouchStart={() => (isTouched.current = true)}
      onTouchEnd={() => (isTouched.current = false)}
      onTouchCancel={() => (isTouched.current = false)}
      // Android cancels the touch events as soon as the pages follow the finger.
      onScrollBeginDrag={() => (isTouched.current = true)}
      onScrollEndDrag={() => (isTouched.current = false)}
      onFocus={() => (hasFocus.current = true)}
      onBlur={() => (hasFocus.current = false)}
      style={[{ width }, isWeb && [webStyles.pages, { scrollPaddingLeft: inset } as ViewStyle], style]}
    >
      {pages.map((item, position) => {
        const index = indexAt(position);
        const isCopy = index !== position - copies;
        const offset = scrollX.interpolate({
          inputRange: [(position - 1) * pageWidth, (position + 1) * pageWidth],
          outputRange: [1, -1],
        });
        return (
          <View
            key={isCopy ? `copy ${position}` : keyExtractor(item, index)}
            // Screen readers would go through the lines of all pages instead of one page after the other.
            collapsable={false}
            {...inertWhen(isCopy)}
            // Keyboard users may reach a neighboring page that is only partly visible.
            onFocus={() => isFocusVisible() && index !== currentIndex.current && moveTo(index, true)}
            style={[{ width: pageWidth, flexGrow: 1 }, isWeb && webStyles.page]}
          >
            {renderItem({ item, index, offset })}
          </View>
        );
      })}
    </Animated.ScrollView>
  );
}

// Makes browsers stop at each page, however fast the swipe.
const webStyles = StyleSheet.create({
  pages: { scrollSnapType: 'x mandatory' } as ViewStyle,
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle,
});
