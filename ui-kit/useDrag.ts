import { createContext, use, useState } from 'react';
import {
  type GestureResponderEvent,
  type GestureResponderHandlers,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';
import { useLatest } from './useLatest';

/** Holds the scroller around what is dragged. */
export const ScrollLock = createContext<(isHeld: boolean) => void>(() => undefined);

type Step = (event: GestureResponderEvent, way: PanResponderGestureState) => void;

interface Drag {
  onStart?: Step;
  onMove?: Step;
  /** The finger has gone, or the phone has taken it away. */
  onEnd?: Step;
}

/**
 * For what a finger drags from its first touch on: nothing takes the finger away. An iPhone would still scroll with it,
 * so what scrolls around it has to be a `DragScroll`.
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
