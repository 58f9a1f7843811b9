import { type RefObject, useEffect, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';

const checkMs = 100;

/**
 * In browsers, FlashList measures itself as it appears on the screen. That is too small while the drawer opens and
 * scales the screen down. Call the returned function after each layout of the list: it renders the component again once
 * the screen has its full size.
 */
export function useSizeCheck(frame: RefObject<ViewInstance | null>): () => void {
  const [, rerender] = useState(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const stop = () => {
    clearInterval(timer.current);
    timer.current = undefined;
  };
  useEffect(() => stop, []);

  // The screen also rotates during the transition, so one of the two may be right for a moment.
  const isScaled = () => {
    const element = frame.current as HTMLElement | null;
    if (!element) return false;
    const { width, height } = element.getBoundingClientRect();
    // `offsetWidth` and `offsetHeight` are rounded.
    return Math.abs(width - element.offsetWidth) > 0.5 || Math.abs(height - element.offsetHeight) > 0.5;
  };
  return () => {
    if (timer.current || !isScaled()) return;
    let checksAtRest = 0;
    timer.current = setInterval(() => {
      checksAtRest = isScaled() ? 0 : checksAtRest + 1;
      // The last pixels of the transition are too few to notice, so check twice.
      if (checksAtRest < 2) return;
      stop();
      rerender((count) => count + 1);
    }, checkMs);
  };
}
