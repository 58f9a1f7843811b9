import { useStore } from 'react-redux';
import type { ScreenStore } from '#/data/core';
import type { JourneyState } from './journeySlices';

/** The store of the chapter's page around. */
export const useJourney = () => useStore() as unknown as ScreenStore<JourneyState>;
