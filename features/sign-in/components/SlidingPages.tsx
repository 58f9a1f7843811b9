import { Children, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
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
  const [shown, setShown] = useState(index);
  const latest = useLatest(onShown);

  useEffect(() => {
    const slide = Animated.timing(position, {
      toValue: index,
      duration: slideMs,
      useNativeDriver: supportsNativeDriver,
    });
    slide.start(({ finished }) => {
      if (!finished) return;
      setShown(index);
      latest.current?.(index);
    });
    return () => slide.stop();
  }, [index, position, latest]);

  return (
    <View style={styles.frame} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {Children.toArray(children).map((page, at) => {
        const range = [at - 1, at, at + 1];
        const movement = {
          opacity: position.interpolate({ inputRange: range, outputRange: [0, 1, 0], extrapolate: 'clamp' }),
          transform: [{ translateX: position.interpolate({ inputRange: range, outputRange: [width, 0, -width] }) }],
        };
        const isActive = at === index;
        return (
          <Animated.View
            key={at}
            aria-hidden={!isActive}
            pointerEvents={isActive ? 'auto' : 'none'}
            style={[movement, !isActive && (at === shown ? styles.leaving : styles.away)]}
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
  away: { display: 'none' },
});
