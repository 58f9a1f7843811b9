import { useEffect } from 'react';
import { onBackPress } from '#/platform/backPress';
import { useLatest } from './useLatest';

/** Lets the back button close what lies over the page, before it leaves the page itself. */
export function useBackPress(isOpen: boolean, close: () => void): void {
  const latest = useLatest(close);
  useEffect(() => (isOpen ? onBackPress(() => latest.current()) : undefined), [isOpen, latest]);
}
