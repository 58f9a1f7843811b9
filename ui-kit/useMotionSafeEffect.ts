import { useCallback } from 'react';
import { animationsEnabled } from '#/platform/animationsEnabled';
import { useScreenFocusEffect } from './useIsScreenFocused';

/**
 * Runs a decorative animation, and stops it while another screen is focused, in the background, and for users who want
 * less motion. Don't use it for motion that tells something, such as a running clock.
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
