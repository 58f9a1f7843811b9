import { useEffect, useState } from 'react';

/**
 * Returns true once `shown` has been the same for `readingMs`. Ignore presses until then: they were probably meant for
 * what was there before.
 */
export function useIsShownLongEnough<T extends string | number | boolean>(shown: T, readingMs = 500): boolean {
  const [read, setRead] = useState<T | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setRead(shown), readingMs);
    return () => {
      clearTimeout(timer);
      setRead(null);
    };
  }, [shown, readingMs]);
  return read === shown;
}
