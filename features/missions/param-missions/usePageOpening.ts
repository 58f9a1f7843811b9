import { type RefObject, useCallback } from 'react';
import type { Mission } from '#/data/records';
import { navigate } from '#/ui-kit/navigation';
import { useScreenFocusEffect } from '#/ui-kit/useIsScreenFocused';
import { useTimer } from '#/ui-kit/useTimer';
import type { CarouselHandle } from '#/ui-kit/widgets/Carousel';

const turnMs = 300;

/** Opens the mission of a pressed page after 300 ms, unless the press was the start of a swipe. */
export function usePageOpening(carousel: RefObject<CarouselHandle | null>) {
  const timer = useTimer();
  // Don't open it if the user has left the screen in the meantime.
  useScreenFocusEffect(useCallback(() => timer.stop, [timer]));
  return (index: number, missionInfo: Mission) =>
    timer.start(() => {
      if (carousel.current?.isRestingOn(index)) navigate('MissionDetail', { missionInfo });
    }, turnMs);
}
