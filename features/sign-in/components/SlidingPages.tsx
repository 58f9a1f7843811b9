import { Children, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { supportsNativeDriver } from '#/ui-kit/base/supportsNativeDriver';
import { useLatest } from '#/ui-kit/useLatest';

const slideMs = 500;

interface SlidingPagesProps {
  index: number;
  /** A page has come to rest, and may take the focus without being scrolled to. */
  onShown?: (index: number) => unknown;
  children: ReactNode;
}

/**
 * Steps of one form, of which one is shown. All of them keep what has been typed; those out of sight can be reached
 * neither by keyboard nor by screen readers.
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
