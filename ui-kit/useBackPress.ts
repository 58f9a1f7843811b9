import { useEffect } from 'react';
import { onBackPress } from '#/platform/backPress';
import { useIsScreenFocused } from './useIsScreenFocused';
import { useLatest } from './useLatest';

/**
 * While `isOpen`, the back button of the phone or browser calls `close` instead of leaving the screen. Has no effect
 * while another screen is focused.
 */
export function useBackPress(isOpen: boolean, close: () => void): void {
  const latest = useLatest(close);
  const isActive = useIsScreenFocused() && isOpen;
  useEffect(() => (isActive ? onBackPress(() => latest.current()) : undefined), [isActive, latest]);
}
