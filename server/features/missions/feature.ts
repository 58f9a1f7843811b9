import type { Feature } from '../../Feature';
import { settleMissions } from './prizes';
import { followPoints } from './progress';
import { routes } from './routes';

export const missions: Feature = {
  routes,
  open: settleMissions,
  catchUp(world) {
    settleMissions(world);
    followPoints(world);
  },
};
