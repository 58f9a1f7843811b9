import { useEffect } from 'react';
import { announce } from '#/platform/announce';

/** Words that screen readers say when they appear or change, for what others see happen. Nothing is drawn. */
export function Spoken({ children }: { children: string | false | null | undefined }) {
  useEffect(() => {
    if (children) announce(children);
  }, [children]);
  return null;
}
