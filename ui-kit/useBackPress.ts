import { useEffect } from 'react';
import { onBackPress } from '#/platform/backPress';
import { useIsScreenFocused } from './useIsScreenFocused';
import { useLatest } from './useLatest';

/**
 * Lets the back button close what lies over the page, before it leaves the page itself. While another page is in front,
 * it is that one's.
 */
export function useBackPress(isOpen: boolean, close: () => void): void {
  const latest = useLatest(close);
  const isHeard = useIsScreenFocused() && isOpen;
  useEffect(() => (isHeard ? onBackPress(() => latest.current()) : undefined), [isHeard, latest]);
}
