import type { Feature } from '../../Feature';
import { payFormerLevels, settleMissions } from './prizes';
import { followPoints } from './progress';
import { routes } from './routes';

export const missions: Feature = {
  routes,
  open(world) {
    payFormerLevels(world);
    settleMissions(world);
  },
  catchUp(world) {
    settleMissions(world);
    followPoints(world);
  },
};
