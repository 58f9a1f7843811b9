import { useScreenStore } from '#/data/core';
import type { JourneyState } from './journeySlices';

/** Returns the store of the chapter screen. */
export const useJourney = () => useScreenStore<JourneyState>();
