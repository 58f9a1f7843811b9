import { useEffect, useState } from 'react';

/**
 * Whether something has been shown long enough for a press to be meant for it, and not for what was there before. Half a
 * second is enough where the same press may have brought it.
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
