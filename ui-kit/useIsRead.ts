import { useEffect, useState } from 'react';

const readingMs = 500;

/** Whether something has been shown long enough for a press to be meant for it, and not for what was there before. */
export function useIsRead<T extends string | number | boolean>(shown: T): boolean {
  const [read, setRead] = useState<T | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setRead(shown), readingMs);
    return () => {
      clearTimeout(timer);
      setRead(null);
    };
  }, [shown]);
  return read === shown;
}
