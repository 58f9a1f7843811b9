import { createContext, use, useState } from 'react';
import {
  type GestureResponderEvent,
  type GestureResponderHandlers,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';
import { useLatest } from './useLatest';

/** Locks the `DragScroll` around a view while it is dragged. */
export const ScrollLock = createContext<(isHeld: boolean) => void>(() => undefined);

type Step = (event: GestureResponderEvent, way: PanResponderGestureState) => void;

interface Drag {
  onStart?: Step;
  onMove?: Step;
  /** Also called when the system takes over the touch. */
  onEnd?: Step;
}

/**
 * Returns the handlers of a view that follows the finger from the first touch on, and keeps the gesture from scroll
 * views around it. iOS would scroll all the same, so put it in a `DragScroll`.
 */
export function useDrag(drag: Drag): GestureResponderHandlers {
  const latest = useLatest({ ...drag, hold: use(ScrollLock) });
  const [pan] = useState(() => {
    const end: Step = (event, way) => {
      latest.current.hold(false);
      latest.current.onEnd?.(event, way);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: (event, way) => {
        latest.current.hold(true);
        latest.current.onStart?.(event, way);
      },
      onPanResponderMove: (event, way) => latest.current.onMove?.(event, way),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
  });
  return pan.panHandlers;
}
