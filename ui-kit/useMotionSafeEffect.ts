import { useCallback } from 'react';
import { animationsEnabled } from '#/platform/animationsEnabled';
import { useScreenFocusEffect } from './useIsScreenFocused';

/**
 * Runs a decorative animation, and stops it while another screen is focused, in the background, and for users who want
 * less motion. Don't use it for motion that tells something, such as a running clock.
 */
export function useMotionSafeEffect(start: () => () => void): void {
  const startIfEnabled = useCallback(() => {
    let cleanup: (() => void) | undefined;
    const restart = () => {
      cleanup?.();
      cleanup = animationsEnabled.get() ? start() : undefined;
    };
    restart();
    const stopListening = animationsEnabled.listen(restart);
    return () => {
      stopListening();
      cleanup?.();
    };
  }, [start]);
  useScreenFocusEffect(startIfEnabled);
}
