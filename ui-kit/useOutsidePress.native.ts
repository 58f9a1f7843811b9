import { createContext, use, useEffect, useRef } from 'react';
import { useLatest } from './useLatest';

/** Who hears of each finger that leaves the page or dialog around them, after the views below that finger. */
export const OutsidePressListeners = createContext(new Set<() => void>());

/**
 * Closes something once a finger has pressed what lies outside of it, and not before: that may move when it closes.
 * Answers with what the view around it is drawn with.
 */
export function useOutsidePress(isOpen: boolean, close: () => void): { onTouchEnd: () => void } {
  const touches = use(OutsidePressListeners);
  const isWithin = useRef(false);
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    isWithin.current = false;
    const handleEvent = () => {
      if (!isWithin.current) latest.current();
      isWithin.current = false;
    };
    touches.add(handleEvent);
    return () => void touches.delete(handleEvent);
  }, [isOpen, touches, latest]);
  return { onTouchEnd: () => void (isWithin.current = true) };
}
