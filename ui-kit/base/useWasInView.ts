import { createContext, type RefObject, use, useEffect, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { createEmitter } from '#/platform/createEmitter';
import { screenSize } from '#/platform/screen';

interface ListPosition {
  frame: RefObject<ViewInstance | null>;
  /** Emits when the rows have moved in the frame. */
  moved: ReturnType<typeof createEmitter<void>>;
}

/** The list around a component. */
export const ListPositionContext = createContext<ListPosition>({ frame: { current: null }, moved: createEmitter() });

/** Tells whether the user has already scrolled to a view in a `List`, to load its data only then. */
export function useWasInView(view: RefObject<ViewInstance | null>): boolean {
  const { frame, moved } = use(ListPositionContext);
  const [wasInView, setInView] = useState(false);
  useEffect(() => {
    if (wasInView) return;
    const check = () => {
      const box = view.current?.getBoundingClientRect();
      if (!box) return;
      // The list itself may still slide in with its screen, or up with its sheet. It never becomes higher than the screen.
      const listTop = frame.current?.getBoundingClientRect().top ?? 0;
      if (box.bottom > listTop && box.top < listTop + screenSize().height) setInView(true);
    };
    check();
    return moved.listen(check);
  }, [wasInView, frame, moved, view]);
  return wasInView;
}
