import type { Feature } from '../Feature';
import { personNamed } from '../world/people';
import { openRoutes, routes } from './routes';

export const identity: Feature = {
  openRoutes,
  routes,
  switches: {
    /** The last one-time code, and to whom it went. */
    code: ({ codes }) => codes.last ?? {},
    /** Somebody's token runs out: the application has to renew it. */
    'expire?user=ayse': ({ people, sessions }, query) =>
      sessions.expireFor(personNamed(people, query.text('user')).uid),
    /** Ends somebody's sessions: their next call or start finds them over. */
    'sign-out?user=ayse'({ people, sessions }, query) {
      const { uid } = personNamed(people, query.text('user'));
      sessions.endFor(uid);
      sessions.expireFor(uid);
    },
  },
};
