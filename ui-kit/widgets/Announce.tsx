import { useEffect } from 'react';
import { announce } from '#/platform/announce';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';

/** Words that screen readers say when they appear or change, for what others see happen. Nothing is drawn. */
export function Announce({ children }: { children: string | false | null | undefined }) {
  useEffect(() => {
    if (children) announce(children);
  }, [children]);
  return null;
}

// Between two requests a list may be without rows for a moment.
const standsMs = 500;

/** The same for what takes the place of a page's content, once it has stood there for a moment. */
export function AnnounceDelayed({ children }: { children: string | undefined }) {
  const isFocused = useLatest(useIsScreenFocused());
  useEffect(() => {
    const timer = setTimeout(() => children && isFocused.current && announce(children), standsMs);
    return () => clearTimeout(timer);
  }, [children, isFocused]);
  return null;
}
