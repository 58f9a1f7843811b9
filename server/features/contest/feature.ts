import type { Feature } from '../../Feature';
import { openContests, settleContests } from './contests';
import { routes } from './routes';

export const contest: Feature = {
  routes,
  open(world) {
    openContests(world);
    settleContests(world);
  },
  catchUp: settleContests,
};
