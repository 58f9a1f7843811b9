import { useEffect, useState } from 'react';

/**
 * Returns true once `shown` has been on the screen for `readingMs`. Ignore presses until then: they were probably meant
 * for what was there before.
 */
export function useIsShownLongEnough<T extends string | number | boolean>(shown: T, readingMs = 500): boolean {
  const [read, setRead] = useState<T | null>(null);
  useEffect(() => {
    let isShown = true;
    const handleRead = () => {
      if (isShown) setRead(shown);
    };
    // A slow device can take half a second to draw what React has rendered. The second frame begins after that.
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(handleRead, readingMs)));
    return () => {
      isShown = false;
      setRead(null);
    };
  }, [shown, readingMs]);
  return read === shown;
}
