import type { Feature } from '../Feature';
import { personNamed } from '../world/people';
import { openRoutes, routes } from './routes';

export const identity: Feature = {
  openRoutes,
  routes,
  switches: {
    /** The last one-time code, and to whom it went. */
    code: ({ codes }) => codes.last ?? {},
    /** Ends somebody's sessions: the next start finds them over. */
    'sign-out?user=ayse': ({ people, sessions }, query) => sessions.endFor(personNamed(people, query.text('user')).uid),
  },
};
