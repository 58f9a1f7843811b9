import { type Ref, useLayoutEffect, useRef } from 'react';
import { Platform, type View, type ViewProps } from 'react-native';
import { enterPage } from '#/platform/focus';

/** What a browser has to know of a page to announce it. Phones announce theirs by themselves. */
export function usePageFocus(isInFront: boolean, title: string | undefined): ViewProps & { ref?: Ref<View> } {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    if (isInFront) enterPage(view.current);
  }, [isInFront]);
  return Platform.OS === 'web' ? { ref: view, role: 'main', 'aria-label': title } : {};
}
