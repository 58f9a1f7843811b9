import { useLayoutEffect } from 'react';

const patienceMs = 150;
// If a second request depends on the first, a screen may show no placeholder for a moment between the two.
const gapMs = 300;
let goneAt = -Infinity;

/**
 * Passes `begin` the time in ms that a new placeholder stays invisible: 0 if it replaces visible ones. `begin` may
 * return a cleanup function.
 */
export function useSkeletonDelay(begin: (delay: number) => (() => void) | void): void {
  useLayoutEffect(() => {
    const start = Date.now();
    const delay = start - goneAt < gapMs ? 0 : patienceMs;
    const end = begin(delay);
    return () => {
      end?.();
      if (Date.now() - start > delay) goneAt = Date.now();
    };
    // Placeholders appear once, on mount.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
}
