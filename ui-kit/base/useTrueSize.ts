import { type RefObject, useEffect, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';

const checkMs = 100;

/**
 * In a browser a list measures itself as it appears on the screen, and that is too small while the drawer pushes the
 * page aside. What this returns is called whenever the list has laid itself out, which it also does without its owner,
 * and draws the owner once more as soon as the page has its own size again.
 */
export function useTrueSize(frame: RefObject<ViewInstance | null>): () => void {
  const [, drawAgain] = useState(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const stop = () => {
    clearInterval(timer.current);
    timer.current = undefined;
  };
  useEffect(() => stop, []);

  // On its way the page also turns, which for a moment makes up for one of the two.
  const isScaled = () => {
    const element = frame.current as HTMLElement | null;
    if (!element) return false;
    const { width, height } = element.getBoundingClientRect();
    // The element's own size is told in whole points.
    return Math.abs(width - element.offsetWidth) > 0.5 || Math.abs(height - element.offsetHeight) > 0.5;
  };
  return () => {
    if (timer.current || !isScaled()) return;
    let checksAtRest = 0;
    timer.current = setInterval(() => {
      checksAtRest = isScaled() ? 0 : checksAtRest + 1;
      // The last points of the way are too short to see at the first check.
      if (checksAtRest < 2) return;
      stop();
      drawAgain((count) => count + 1);
    }, checkMs);
  };
}
