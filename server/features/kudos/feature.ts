import type { Feature } from '../../Feature';
import { liveOn, passMoment } from './everyday';
import { routes } from './routes';

export const kudos: Feature = {
  routes,
  catchUp: liveOn,
  switches: {
    /** Colleagues post and thank each other, as they do by themselves under "npm start". */
    'everyday?times=2'(world, query) {
      for (let i = query.count('times', 2); i > 0; i--) passMoment(world);
    },
  },
};
