import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Tells a short list's scroller when its end comes near: once for each page, and again for whoever scrolls back there
 * after a page that has failed. `List` does the same by itself.
 */
export function useEndReached(count: number, onEndReached: (() => void) | undefined, distanceShare = 0) {
  const endedWith = useRef(-1);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent;
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    const end = left <= Math.max(20, distanceShare * layoutMeasurement.height) ? count : -1;
    if (end !== -1 && end !== endedWith.current) onEndReached?.();
    endedWith.current = end;
  };
}
