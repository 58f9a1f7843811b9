import { useCallback } from 'react';
import { animationsEnabled } from '#/platform/animationsEnabled';
import { useScreenFocusEffect } from './useIsScreenFocused';

/**
 * For what moves only to please: ends it under another page, in the background, and for people who have asked their
 * system for less movement. What tells something, such as a clock, moves without this.
 */
export function useMotionSafeEffect(start: () => () => void): void {
  const move = useCallback(() => {
    let end: (() => void) | undefined;
    const follow = () => {
      end?.();
      end = animationsEnabled.get() ? start() : undefined;
    };
    follow();
    const stop = animationsEnabled.listen(follow);
    return () => {
      stop();
      end?.();
    };
  }, [start]);
  useScreenFocusEffect(move);
}
