import { type Ref, useLayoutEffect, useRef } from 'react';
import type { ViewInstance, ViewProps } from 'react-native';
import { focusScreen } from '#/platform/focus';
import { landmark } from '#/ui-kit/base/landmark';

/** Makes browsers announce a screen when it gets the focus. Phones do so by themselves. */
export function useScreenAnnouncement(
  isFocused: boolean,
  title: string | undefined,
): ViewProps & { ref?: Ref<ViewInstance> } {
  const view = useRef<ViewInstance>(null);
  useLayoutEffect(() => {
    if (isFocused) focusScreen(view.current);
  }, [isFocused]);
  return { ref: view, ...landmark('main', title) };
}
