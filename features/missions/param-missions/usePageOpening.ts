import { type RefObject, useCallback } from 'react';
import type { Mission } from '#/data/records';
import { navigate } from '#/ui-kit/navigation';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import { useTimer } from '#/ui-kit/useTimer';
import type { CarouselHandle } from '#/ui-kit/widgets/Carousel';

const turnMs = 300;

/** Opens the mission of a pressed page after a moment, unless the press was the start of turning to another one. */
export function usePageOpening(carousel: RefObject<CarouselHandle | null>) {
  const timer = useTimer();
  // Whoever has gone elsewhere in the meantime stays there.
  useScreenFocusEffect(useCallback(() => timer.stop, [timer]));
  return (index: number, missionInfo: Mission) =>
    timer.start(() => {
      if (carousel.current?.isRestingOn(index)) navigate('MissionDetail', { missionInfo });
    }, turnMs);
}
