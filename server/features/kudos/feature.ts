import type { Feature } from '../../Feature';
import { addMissedEvents, addEvent } from './everyday';
import { routes } from './routes';

export const kudos: Feature = {
  routes,
  catchUp: addMissedEvents,
  switches: {
    /** Lets colleagues post, thank each other and sell something. After `npm start`, they do so by themselves. */
    'everyday?times=2'(world, query) {
      for (let i = query.count('times', 2); i > 0; i--) addEvent(world);
    },
  },
};
