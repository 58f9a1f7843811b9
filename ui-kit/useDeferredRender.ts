import { useEffect, useState } from 'react';
import { whenIdle } from '#/platform/whenIdle';

// By then, even a slow phone has rendered the visible screen.
const delayMs = 1500;

/**
 * Tells whether to render something that may start hidden, such as a closed drawer. Returns false at first, so that the
 * visible screen appears sooner, and true soon after, or once it is no longer hidden.
 */
export function useDeferredRender(isHidden: boolean): boolean {
  const [isRendered, setRendered] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => whenIdle(() => setRendered(true)), delayMs);
    return () => clearTimeout(timer);
  }, []);
  if (!isHidden && !isRendered) setRendered(true);
  return isRendered || !isHidden;
}
