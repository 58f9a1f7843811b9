import { createContext, use, useState } from 'react';
import {
  type GestureResponderEvent,
  type GestureResponderHandlers,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';
import { useLatest } from './useLatest';

/** Locks the `DragScroll` around a view while it is dragged. */
export const ScrollLock = createContext<(isLocked: boolean) => void>(() => undefined);

type GestureHandler = (event: GestureResponderEvent, gesture: PanResponderGestureState) => void;

interface DragHandlers {
  onStart?: GestureHandler;
  onMove?: GestureHandler;
  /** Also called when the system takes over the touch. */
  onEnd?: GestureHandler;
}

/**
 * Returns the handlers of a view that follows the finger from the first touch on, and keeps the gesture from scroll
 * views around it. iOS would scroll all the same, so put it in a `DragScroll`.
 */
export function useDrag(drag: DragHandlers): GestureResponderHandlers {
  const latest = useLatest({ ...drag, lockScroll: use(ScrollLock) });
  const [pan] = useState(() => {
    const end: GestureHandler = (event, gesture) => {
      latest.current.lockScroll(false);
      latest.current.onEnd?.(event, gesture);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: (event, gesture) => {
        latest.current.lockScroll(true);
        latest.current.onStart?.(event, gesture);
      },
      onPanResponderMove: (event, gesture) => latest.current.onMove?.(event, gesture),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
  });
  return pan.panHandlers;
}
