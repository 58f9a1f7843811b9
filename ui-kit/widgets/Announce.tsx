import { useEffect } from 'react';
import { announce } from '#/platform/announce';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';

/** Makes screen readers say a text when it appears or changes. Renders nothing. */
export function Announce({ children }: { children: string | false | null | undefined }) {
  useEffect(() => {
    if (children) announce(children);
  }, [children]);
  return null;
}

// Between two requests, a list may be empty for a moment.
const delayMs = 500;

/** Does the same for a text that replaces the content of a screen, if it is still there after a moment. */
export function AnnounceDelayed({ children }: { children: string | undefined }) {
  const isFocused = useLatest(useIsScreenFocused());
  useEffect(() => {
    const timer = setTimeout(() => children && isFocused.current && announce(children), delayMs);
    return () => clearTimeout(timer);
  }, [children, isFocused]);
  return null;
}
