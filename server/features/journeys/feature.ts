import type { Feature } from '../../Feature';
import { journeyOf } from './journeys';
import { routes } from './routes';

export const journeys: Feature = {
  routes,
  // Create the stations now: their quizzes can be completed before a user opens the map.
  open: journeyOf,
};
