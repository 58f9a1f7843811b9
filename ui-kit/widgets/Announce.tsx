import { useEffect } from 'react';
import { Platform } from 'react-native';
import { announce } from '#/platform/announce';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { useLatest } from '../useLatest';

interface Props {
  children: string | false | null | undefined;
}

/** Makes screen readers say a text when it appears or changes. Renders nothing. */
export function Announce({ children }: Props) {
  useEffect(() => {
    if (children) announce(children);
  }, [children]);
  return null;
}

// Between two requests, a list may be empty for a moment.
const delayMs = 500;

/** Does the same for a text that replaces the content of a screen, if it is still there after a moment. */
export function AnnounceDelayed({ children }: Props) {
  const isFocused = useLatest(useIsScreenFocused());
  useEffect(() => {
    const timer = setTimeout(() => children && isFocused.current && announce(children), delayMs);
    return () => clearTimeout(timer);
  }, [children, isFocused]);
  return null;
}

// On Android, the focus returns from a closed loader to the pressed control, and TalkBack drops what it was saying.
// iPhones leave the focus there.
const waitsForFocus = Platform.OS === 'android';

/** Announces what appears when a loader closes, such as the next question. */
export const AnnounceAfterLoader = waitsForFocus ? AnnounceDelayed : Announce;

/** Does the same outside of components. */
export function announceAfterLoader(words: string): void {
  if (waitsForFocus) setTimeout(() => announce(words), delayMs);
  else announce(words);
}
