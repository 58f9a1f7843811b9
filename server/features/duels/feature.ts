import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { answerRequests, challenge, requestBetween } from './duels';
import { cutOff, quizHub } from './quizHub';
import { routes } from './routes';

export const duels: Feature = {
  routes,
  hubs: { '/api/quizhub': quizHub },
  catchUp: answerRequests,
  switches: {
    /** Somebody asks somebody for a duel. */
    'duel?from=kemal&to=ayse'(world, query) {
      const [from, to] = ['from', 'to'].map((name) => personNamed(world.people, query.text(name)).uid) as [
        string,
        string,
      ];
      return { refused: challenge(world, from, to), formId: requestBetween(world, from, to)?.form.id };
    },
    /** Somebody's live connections are lost, and new ones refused for a while. */
    'cutoff?user=ayse&ms=3000': (world, query) =>
      cutOff(world, personNamed(world.people, query.text('user')), query.number('ms')),
  },
};
