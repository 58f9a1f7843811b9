import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** In a wide window, the ground beside the application also lies beside what has opened: a press on it closes that. */
export function useMarginPress(isOpen: boolean, close: () => void): void {
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    const handleEvent = ({ target }: Event) => target === document.documentElement && latest.current();
    document.addEventListener('pointerdown', handleEvent);
    return () => document.removeEventListener('pointerdown', handleEvent);
  }, [isOpen, latest]);
}
