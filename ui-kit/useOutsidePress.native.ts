import { createContext, use, useEffect, useRef } from 'react';
import { useLatest } from './useLatest';

/** Called at the end of each touch in the `KeyboardAvoider` around them, after the handlers of the touched views. */
export const OutsidePressListeners = createContext(new Set<() => void>());

/**
 * Calls `close` after a touch outside of the view that gets the returned props. It waits for the end of the touch,
 * since closing may move the control under the finger.
 */
export function useOutsidePress(isOpen: boolean, close: () => void): { onTouchEnd: () => void } {
  const listeners = use(OutsidePressListeners);
  const isInside = useRef(false);
  const latest = useLatest(close);
  useEffect(() => {
    if (!isOpen) return undefined;
    isInside.current = false;
    const handleEvent = () => {
      if (!isInside.current) latest.current();
      isInside.current = false;
    };
    listeners.add(handleEvent);
    return () => void listeners.delete(handleEvent);
  }, [isOpen, listeners, latest]);
  return { onTouchEnd: () => void (isInside.current = true) };
}
