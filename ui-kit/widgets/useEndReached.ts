import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Returns an `onScroll` that calls `onEndReached` near the end of a short list: once for each `count`, and again if the
 * user scrolls away and back, to retry a failed page. `List` does this by itself.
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
