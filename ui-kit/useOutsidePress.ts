import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { useLatest } from './useLatest';

/**
 * Calls `close` when the user presses or focuses something outside of the view that gets the returned props. The press
 * still reaches its target.
 */
export function useOutsidePress(isOpen: boolean, close: () => void): { ref: RefObject<ViewInstance | null> } {
  const ref = useRef<ViewInstance>(null);
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    const handleEvent = ({ target }: Event) => {
      if (!(ref.current as unknown as Node).contains(target as Node)) latest.current();
    };
    document.addEventListener('pointerdown', handleEvent);
    document.addEventListener('focusin', handleEvent);
    return () => {
      document.removeEventListener('pointerdown', handleEvent);
      document.removeEventListener('focusin', handleEvent);
    };
  }, [isOpen, latest]);
  return { ref };
}
