import { Children, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { inertWhen } from '#/ui-kit/base/inertWhen';
import { supportsNativeDriver } from '#/ui-kit/base/supportsNativeDriver';
import { useLatest } from '#/ui-kit/useLatest';

const slideMs = 500;

interface SlidingPagesProps {
  index: number;
  /** Called after the transition. Only then can a field get the focus without scrolling to its page. */
  onShown?: (index: number) => unknown;
  children: ReactNode;
}

/**
 * The steps of a form, one at a time. All of them stay mounted to keep their input, but hidden ones can't be reached by
 * keyboard or screen reader.
 */
export function SlidingPages({ index, onShown, children }: SlidingPagesProps) {
  const [position] = useState(() => new Animated.Value(index));
  const [width, setWidth] = useState(0);
  const [shownIndex, setShownIndex] = useState(index);
  const latestOnShown = useLatest(onShown);

  useEffect(() => {
    const transition = Animated.timing(position, {
      toValue: index,
      duration: slideMs,
      useNativeDriver: supportsNativeDriver,
    });
    transition.start(({ finished }) => {
      if (!finished) return;
      setShownIndex(index);
      latestOnShown.current?.(index);
    });
    return () => transition.stop();
  }, [index, position, latestOnShown]);

  return (
    <View style={styles.frame} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {Children.toArray(children).map((page, pageIndex) => {
        const inputRange = [pageIndex - 1, pageIndex, pageIndex + 1];
        const animatedStyle = {
          opacity: position.interpolate({ inputRange, outputRange: [0, 1, 0], extrapolate: 'clamp' }),
          transform: [{ translateX: position.interpolate({ inputRange, outputRange: [width, 0, -width] }) }],
        };
        const isActive = pageIndex === index;
        return (
          <Animated.View
            key={pageIndex}
            // Enter in the field of the last step would submit it again while it slides out.
            {...inertWhen(!isActive)}
            pointerEvents={isActive ? 'auto' : 'none'}
            style={[animatedStyle, !isActive && (pageIndex === shownIndex ? styles.leaving : styles.hidden)]}
          >
            {page}
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  leaving: { position: 'absolute', top: 0, left: 0, right: 0 },
  hidden: { display: 'none' },
});
