import type { Feature } from '../Feature';
import { personNamed } from '../world/people';
import { openRoutes, routes } from './routes';

export const identity: Feature = {
  openRoutes,
  routes,
  switches: {
    /** Returns the last one-time code with its phone number or e-mail address. */
    code: ({ codes }) => codes.last ?? {},
    /** Makes a user's access tokens expire, so that the app has to refresh them. */
    'expire?user=ayse': ({ people, sessions }, query) =>
      sessions.expireFor(personNamed(people, query.text('user')).uid),
    /** Ends a user's sessions. The app notices at its next request or start. */
    'sign-out?user=ayse': ({ people, sessions }, query) =>
      sessions.signOut(personNamed(people, query.text('user')).uid),
  },
};
