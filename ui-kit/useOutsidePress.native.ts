import { createContext, use, useEffect, useRef } from 'react';
import { useLatest } from './useLatest';

/** Called at the end of each touch in the `KeyboardAvoider` around them, after the handlers of the touched views. */
export const OutsidePressListeners = createContext(new Set<() => void>());

/**
 * Calls `close` after a touch outside of the view that gets the returned props. It waits for the end of the touch,
 * since closing may move the control under the finger.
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
