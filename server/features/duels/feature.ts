import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { challenge } from './duels';
import { routes } from './routes';

export const duels: Feature = {
  routes,
  switches: {
    /** Somebody asks somebody for a duel. */
    'duel?from=kemal&to=ayse'(world, query) {
      const uidOf = (name: string) => personNamed(world.people, query.text(name)).uid;
      return { refused: challenge(world, uidOf('from'), uidOf('to')) };
    },
  },
};
