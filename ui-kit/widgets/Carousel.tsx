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
  /** Moves so many pages on, or back; past either end it stays where it is, unless the carousel goes round. */
  moveBy(pages: number): void;
  scrollTo(index: number, isAnimated?: boolean): void;
  /** Whether it has come to rest on this page. */
  isRestingOn(index: number): boolean;
}

/** How many pages a page is away from the middle: 0 in the middle, -1 on its left, 1 on its right. */
export type PageOffset = Animated.AnimatedInterpolation<number>;

export interface CarouselProps<Item> {
  items: readonly Item[];
  keyExtractor: (item: Item, index: number) => string | number;
  renderItem: (info: { item: Item; index: number; offset: PageOffset }) => ReactNode;
  pageWidth: number;
  /** Where the carousel is wider than a page, the neighbours show at both sides. */
  width?: number;
  firstIndex?: number;
  /** The first page follows the last one. */
  isLooping?: boolean;
  /** Turns by itself each time that so many ms have passed, unless somebody is in it. */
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

/** Pages side by side, one in the middle. They follow the finger and always come to rest on a page. */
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
  const rest = useRef(firstIndex);
  const isTouched = useRef(false);
  const hasFocus = useRef(false);
  const isMoving = useRef(false);
  const lastPage = Math.max(0, items.length - 1);

  // Going round, copies of the last pages stand before the first one and copies of the first behind the last: one, or
  // two where neighbours are in sight. Having come to rest on a copy, the carousel changes over to the page itself,
  // which nobody sees.
  const isNarrow = pageWidth < width;
  const copies = isLooping && items.length > 1 ? (isNarrow ? 2 : 1) : 0;
  const first = items[0];
  const pages = copies ? [...items.slice(-copies), ...items, ...items.slice(0, copies)] : items;
  const indexAt = (place: number) => (place - copies + items.length) % items.length;

  const moveTo = (index: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: (index + copies) * pageWidth, y: 0, animated });
  const beyond = copies && 1;
  const moveBy = (by: number) => moveTo(Math.min(lastPage + beyond, Math.max(-beyond, rest.current + by)), true);

  useImperativeHandle(ref, () => ({
    moveBy,
    scrollTo: (index, isAnimated = true) => moveTo(Math.min(lastPage, Math.max(0, index)), isAnimated),
    isRestingOn: (index) => !isMoving.current && rest.current === index,
  }));

  // Keeps its place when the screen turns or pages come in front, and goes to the last page when there are fewer.
  // Pages that come behind move nothing: that would take the carousel out of a hand.
  const firstKey = first && keyExtractor(first, 0);
  const isBeyond = rest.current > lastPage;
  const hadPages = useRef(false);
  useLayoutEffect(() => {
    const index = Math.min(rest.current, lastPage);
    // New pages stand at their beginning anyway, and to say so makes a browser lay out the whole screen at once.
    if (hadPages.current || index + copies > 0) moveTo(index, false);
    hadPages.current = !!first;
    // eslint-disable-next-line react-hooks/exhaustive-deps -- moveTo is new at every drawing
  }, [pageWidth, firstKey, isBeyond, copies]);

  useEffect(() => dragByMouse(scroller.current?.getScrollableNode(), pageWidth), [pageWidth]);

  const follow = (x: number) => {
    const page = x / pageWidth;
    const place = Math.round(page);
    // No platform reports the end of every movement, but all stop exactly on a page.
    isMoving.current = Math.abs(page - place) * pageWidth > 1;
    if (place >= pages.length || isMoving.current) return;
    const index = indexAt(place);
    if (index !== place - copies) moveTo(index, false);
    if (index === rest.current) return;
    rest.current = index;
    onSnap?.(index);
  };
  const now = useLatest({ follow, turn: moveBy, moveTo });

  // When Android takes over a swipe for a gesture of its own, React Native (before 0.89) leaves the pages where they are.
  const endLostSwipe = useCallback(() => {
    const end = () => {
      if (!isAndroid || !isTouched.current) return;
      isTouched.current = false;
      now.current.moveTo(rest.current, false);
    };
    end();
    return onAppStateChange((state) => state === 'active' && end());
  }, [now]);
  useScreenFocusEffect(endLostSwipe);

  const canTurn = !!autoPlayMs && items.length > 1;
  const turnByItself = useCallback(() => {
    if (!canTurn) return () => undefined;
    const timer = setInterval(() => {
      if (isTouched.current || hasFocus.current) return;
      if (rest.current === lastPage && !copies) now.current.moveTo(0, true);
      else now.current.turn(1);
    }, autoPlayMs);
    return () => clearInterval(timer);
  }, [canTurn, autoPlayMs, lastPage, copies, now]);
  useMotionSafeEffect(turnByItself);

  const [scrolled] = useState(() => new Animated.Value((firstIndex + copies) * pageWidth));
  const [onScroll] = useState(() =>
    Animated.event<{ contentOffset: { x: number } }>([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
      useNativeDriver: supportsNativeDriver,
      listener: ({ nativeEvent }) => now.current.follow(nativeEvent.contentOffset.x),
    }),
  );

  const inset = (width - pageWidth) / 2;
  return (
    <Animated.ScrollView
      ref={scroller}
      horizontal
      pagingEnabled={!isWeb && !isNarrow}
      snapToInterval={isNarrow && !isAndroid ? pageWidth : undefined}
      // Android cuts an interval to whole pixels, and each page would stop a little farther away from its place.
      snapToOffsets={isNarrow && isAndroid ? pages.map((_, place) => place * pageWidth) : undefined}
      disableIntervalMomentum={isNarrow}
      decelerationRate="fast"
      scrollEnabled={scrollEnabled}
      directionalLockEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: (firstIndex + copies) * pageWidth, y: 0 }}
      contentContainerStyle={isNarrow && { paddingHorizontal: inset }}
      onScroll={onScroll}
      onTouchStart={() => (isTouched.current = true)}
      onTouchEnd={() => (isTouched.current = false)}
      onTouchCancel={() => (isTouched.current = false)}
      // Android takes the touch away from the script as soon as the pages follow the finger.
      onScrollBeginDrag={() => (isTouched.current = true)}
      onScrollEndDrag={() => (isTouched.current = false)}
      onFocus={() => (hasFocus.current = true)}
      onBlur={() => (hasFocus.current = false)}
      style={[{ width }, isWeb && [inBrowser.pages, { scrollPaddingLeft: inset } as ViewStyle], style]}
    >
      {pages.map((item, place) => {
        const index = indexAt(place);
        const isCopy = index !== place - copies;
        const offset = scrolled.interpolate({
          inputRange: [(place - 1) * pageWidth, (place + 1) * pageWidth],
          outputRange: [1, -1],
        });
        return (
          <View
            key={isCopy ? `copy ${place}` : keyExtractor(item, index)}
            {...inertWhen(isCopy)}
            // A neighbour that is partly in sight would stay at the edge.
            onFocus={() => isFocusVisible() && index !== rest.current && moveTo(index, true)}
            style={[{ width: pageWidth, flexGrow: 1 }, isWeb && inBrowser.page]}
          >
            {renderItem({ item, index, offset })}
          </View>
        );
      })}
    </Animated.ScrollView>
  );
}

// A browser has to be told where pages come to rest, and that one swipe turns one page, however fast it is.
const inBrowser = StyleSheet.create({
  pages: { scrollSnapType: 'x mandatory' } as ViewStyle,
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle,
});
