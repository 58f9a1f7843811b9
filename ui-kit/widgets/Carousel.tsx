import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { dragByMouse } from './dragByMouse';

export interface CarouselHandle {
  /** Moves to another page; past either end it stays where it is. */
  turn(pages: number): void;
}

export interface CarouselProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item, index: number) => string | number;
  drawItem: (item: Item, index: number) => ReactNode;
  pageWidth: number;
  firstIndex?: number;
  /** The carousel has come to rest on another page. */
  onSnap?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
}

/** Pages side by side, one in view. They follow the finger and always come to rest on a page. */
export function Carousel<Item>({
  items,
  keyOf,
  drawItem,
  pageWidth,
  firstIndex = 0,
  onSnap,
  style,
  ref,
}: CarouselProps<Item>) {
  const scroller = useRef<ScrollView>(null);
  const rest = useRef(firstIndex);
  const lastPage = Math.max(0, items.length - 1);

  const moveTo = (index: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: index * pageWidth, y: 0, animated });

  useImperativeHandle(ref, () => ({
    turn: (pages) => moveTo(Math.min(lastPage, Math.max(0, rest.current + pages)), true),
  }));

  // Keeps the page when the screen turns, and the last one when there are fewer pages than before.
  useLayoutEffect(() => {
    moveTo(Math.min(rest.current, lastPage), false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- moveTo is new at every drawing
  }, [pageWidth, lastPage]);

  useEffect(() => dragByMouse(scroller.current?.getScrollableNode(), pageWidth), [pageWidth]);

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      directionalLockEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      contentOffset={{ x: firstIndex * pageWidth, y: 0 }}
      onScroll={({ nativeEvent }) => {
        const page = nativeEvent.contentOffset.x / pageWidth;
        const index = Math.round(page);
        // No platform reports the end of every movement, but all stop exactly on a page.
        if (index === rest.current || index > lastPage || Math.abs(page - index) * pageWidth > 1) return;
        rest.current = index;
        onSnap?.(index);
      }}
      style={[{ width: pageWidth }, style]}
    >
      {items.map((item, index) => (
        <View key={keyOf(item, index)} style={{ width: pageWidth, flexGrow: 1 }}>
          {drawItem(item, index)}
        </View>
      ))}
    </ScrollView>
  );
}
