import { useEffect } from 'react';
import { useLatest } from './useLatest';

/** Calls `close` on a press in the margin beside the app, which only a wide browser window has. */
export function useMarginPress(isOpen: boolean, close: () => void): void {
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    const handleEvent = ({ target }: Event) => target === document.documentElement && latest.current();
    document.addEventListener('pointerdown', handleEvent);
    return () => document.removeEventListener('pointerdown', handleEvent);
  }, [isOpen, latest]);
}
