import type { Feature } from '../../Feature';
import type { Query } from '../../Query';
import { personNamed } from '../../world/people';
import type { World } from '../../world/World';
import { acceptRequest, answerRequests, challenge, requestBetween } from './duels';
import { disconnect, quizHub, silence, slowDown } from './quizHub';
import { routes } from './routes';

const pairNamed = (world: World, query: Query) =>
  ['from', 'to'].map((name) => personNamed(world.people, query.text(name)).uid) as [string, string];

export const duels: Feature = {
  routes,
  hubs: { '/api/quizhub': quizHub },
  catchUp: answerRequests,
  switches: {
    /** Sends a duel request from one user to another. */
    'duel?from=kemal&to=ayse'(world, query) {
      const [from, to] = pairNamed(world, query);
      return { refused: challenge(world, from, to), formId: requestBetween(world, from, to)?.form.id };
    },
    /** Accepts a request even while its sender plays against somebody else, as a tenant's server may. */
    'accept?from=ayse&to=can'(world, query) {
      const duel = requestBetween(world, ...pairNamed(world, query));
      if (duel?.status === 'PND') acceptRequest(world, duel);
    },
    /** Closes the user's live connections, and refuses new ones for a while. */
    'disconnect?user=ayse&ms=3000': (world, query) =>
      disconnect(world, personNamed(world.people, query.text('user')), query.number('ms')),
    /**
     * Blocks the user's live connections for a while without closing them, as in a tunnel. With ms=0, the open ones stay
     * dead and new ones work, as when a phone changes from Wi-Fi to mobile data.
     */
    'silence?user=ayse&ms=0': (world, query) =>
      silence(world, personNamed(world.people, query.text('user')), query.number('ms')),
    /** Delays all messages on the user's live connections, in both directions. ms=0 ends the delay. */
    'slow?user=ayse&ms=1000': (world, query) =>
      slowDown(world, personNamed(world.people, query.text('user')), query.number('ms')),
  },
};
