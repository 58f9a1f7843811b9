import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { useLatest } from './useLatest';

/**
 * Closes something once somebody turns to what lies outside of it, without taking the press away from there. Answers
 * with what the view around it is drawn with.
 */
export function useOutsidePress(isOpen: boolean, close: () => void): { ref: RefObject<ViewInstance | null> } {
  const ref = useRef<ViewInstance>(null);
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    const leave = ({ target }: Event) => {
      if (!(ref.current as unknown as Node).contains(target as Node)) latest.current();
    };
    document.addEventListener('pointerdown', leave);
    document.addEventListener('focusin', leave);
    return () => {
      document.removeEventListener('pointerdown', leave);
      document.removeEventListener('focusin', leave);
    };
  }, [isOpen, latest]);
  return { ref };
}
