import type { Feature } from '../../Feature';
import { journeyOf } from './journeys';
import { routes } from './routes';

export const journeys: Feature = {
  routes,
  // Its quizzes can be played before anybody looks at the map.
  open: journeyOf,
};
