import { useScreenStore } from '#/data/core';
import type { JourneyState } from './journeySlices';

/** The store of the chapter's page around. */
export const useJourney = () => useScreenStore<JourneyState>();
