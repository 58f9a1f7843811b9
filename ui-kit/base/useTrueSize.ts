import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';

const checkMs = 100;

/**
 * In a browser a list measures itself as it appears on the screen, and that is too small while the drawer pushes the
 * page aside. This draws the owner once more as soon as the page has its own size again.
 */
export function useTrueSize(frame: RefObject<View | null>): void {
  const [, drawAgain] = useState(0);
  useEffect(() => {
    const element = frame.current as HTMLElement | null;
    // On its way the page also turns, which for a moment makes up for one of the two.
    const isScaled = () => {
      if (!element) return false;
      const { width, height } = element.getBoundingClientRect();
      // The element's own size is told in whole points.
      return Math.abs(width - element.offsetWidth) > 0.5 || Math.abs(height - element.offsetHeight) > 0.5;
    };
    if (!isScaled()) return;
    let checksAtRest = 0;
    const timer = setInterval(() => {
      checksAtRest = isScaled() ? 0 : checksAtRest + 1;
      // The last points of the way are too short to see at the first check.
      if (checksAtRest < 2) return;
      clearInterval(timer);
      drawAgain((count) => count + 1);
    }, checkMs);
    return () => clearInterval(timer);
  });
}
