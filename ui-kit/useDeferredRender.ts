import { useEffect, useState } from 'react';
import { whenIdle } from '#/platform/whenIdle';

// By then, even a slow phone has rendered the visible screen.
const startMs = 1500;

/**
 * Tells whether to render something that may start hidden, such as a closed drawer. Returns false at first, so that the
 * visible screen appears sooner, and true soon after, or once it is no longer hidden.
 */
export function useDeferredRender(isHidden: boolean): boolean {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => whenIdle(() => setDrawn(true)), startMs);
    return () => clearTimeout(timer);
  }, []);
  if (!isHidden && !isDrawn) setDrawn(true);
  return isDrawn || !isHidden;
}
