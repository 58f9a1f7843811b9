import { type Ref, useLayoutEffect, useRef } from 'react';
import type { ViewInstance, ViewProps } from 'react-native';
import { focusScreen } from '#/platform/focus';
import { landmark } from '#/ui-kit/base/landmark';

/** What a browser has to know of a page to announce it. Phones announce theirs by themselves. */
export function useScreenAnnouncement(
  isInFront: boolean,
  title: string | undefined,
): ViewProps & { ref?: Ref<ViewInstance> } {
  const view = useRef<ViewInstance>(null);
  useLayoutEffect(() => {
    if (isInFront) focusScreen(view.current);
  }, [isInFront]);
  return { ref: view, ...landmark('main', title) };
}
