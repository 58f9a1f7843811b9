import { type RefObject, useEffect } from 'react';
import { onBackPress } from '#/platform/backPress';
import { useIsScreenFocused } from './useIsScreenFocused';
import { useLatest } from './useLatest';

/**
 * The open layers and screens that handle "back", in the order of opening. The platform calls the latest listener first,
 * and a screen adds its listener again whenever the user returns to it.
 */
const open: Readonly<RefObject<{ isFocused: boolean; close: () => void }>>[] = [];
const closeLast = () => open.findLast(({ current }) => current.isFocused)?.current.close();

/**
 * While `isOpen`, the back button of the phone or browser calls `close` instead of leaving the screen. Has no effect
 * while another screen is focused.
 */
export function useBackPress(isOpen: boolean, close: () => void): void {
  const isFocused = useIsScreenFocused();
  const latest = useLatest({ isFocused, close });
  useEffect(() => {
    if (!isOpen) return undefined;
    open.push(latest);
    return () => void open.splice(open.indexOf(latest), 1);
  }, [isOpen, latest]);
  useEffect(() => (isOpen && isFocused ? onBackPress(closeLast) : undefined), [isOpen, isFocused]);
}
