import { useEffect } from 'react';
import { announce } from '#/platform/announce';
import { useIsInFront } from '../useIsInFront';
import { useLatest } from '../useLatest';

/** Words that screen readers say when they appear or change, for what others see happen. Nothing is drawn. */
export function Spoken({ children }: { children: string | false | null | undefined }) {
  useEffect(() => {
    if (children) announce(children);
  }, [children]);
  return null;
}

// Between two requests a list may be without rows for a moment.
const standsMs = 500;

/** The same for what takes the place of a page's content, once it has stood there for a moment. */
export function SpokenInstead({ children }: { children: string | undefined }) {
  const isInFront = useLatest(useIsInFront());
  useEffect(() => {
    const timer = setTimeout(() => children && isInFront.current && announce(children), standsMs);
    return () => clearTimeout(timer);
  }, [children, isInFront]);
  return null;
}
