import { useEffect, useState } from 'react';
import { whenIdle } from '#/platform/whenIdle';

// By then the page itself stands, even on a slow phone.
const startMs = 1500;

/**
 * Whether to draw what nobody sees yet: at the start everybody waits for the page beside it. It is drawn soon after, or
 * at once when somebody wants to see it.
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
