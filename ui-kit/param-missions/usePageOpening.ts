import { type RefObject, useEffect, useRef } from 'react';
import type { Mission } from '../../data/records';
import { navigate } from '../navigation';
import { useIsInFront } from '../useIsInFront';
import type { CarouselHandle } from '../widgets/Carousel';

/** Opens the mission of a pressed page after a moment, unless the press was the start of turning to another one. */
export function usePageOpening(carousel: RefObject<CarouselHandle | null>, activeIndex: number) {
  const isInFront = useIsInFront();
  const active = useRef(activeIndex);
  useEffect(() => {
    active.current = activeIndex;
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Whoever has gone elsewhere in the meantime stays there.
  useEffect(() => () => clearTimeout(timer.current), [isInFront]);
  return (index: number, missionInfo: Mission) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (active.current === index && !carousel.current?.isMoving()) navigate('MissionDetail', { missionInfo });
    }, 300);
  };
}
