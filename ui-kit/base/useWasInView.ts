import { createContext, type RefObject, use, useEffect, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { createEmitter } from '#/platform/createEmitter';
import { screenSize } from '#/platform/screen';

/** Emits when the rows of the list around a component have moved. */
export const ListMoved = createContext(createEmitter());

/** Tells whether the user has already scrolled to a view in a `List`, to load its data only then. */
export function useWasInView(view: RefObject<ViewInstance | null>): boolean {
  const moved = use(ListMoved);
  const [wasInView, setInView] = useState(false);
  useEffect(() => {
    if (wasInView) return;
    const check = () => {
      const top = view.current?.getBoundingClientRect().top ?? Infinity;
      // A sheet that expands moves its list up by less than a quarter of the screen, without an event.
      if (top < 1.25 * screenSize().height) setInView(true);
    };
    check();
    return moved.listen(check);
  }, [wasInView, moved, view]);
  return wasInView;
}
