import { useLayoutEffect } from 'react';

const patienceMs = 150;
// Between two requests that follow from each other, a page may show nothing for a moment.
const gapMs = 300;
let goneAt = -Infinity;

/**
 * Tells a placeholder, once it is there, how long to stay out of sight. One that takes the place of others, which could
 * be seen, goes on at once. What `begin` returns ends it.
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
    // It appears once.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
}
