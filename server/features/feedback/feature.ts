import { badRequest } from '../../answers';
import type { Feature } from '../../Feature';
import { topicsOf } from '../topics/topics';
import { routes } from './routes';
import { answerTickets, answerWith, openTickets } from './tickets';

export const feedback: Feature = {
  routes,
  open: openTickets,
  catchUp: answerTickets,
  switches: {
    /** Support answers the newest ticket. */
    'support?text=Mesajını aldık.'(world, query) {
      const tickets = topicsOf(world).topics.filter((topic) => topic.kind === 'TKT');
      const ticket = tickets.sort((a, b) => b.begin - a.begin)[0] ?? badRequest('support', 'a ticket');
      answerWith(world, ticket, query.text('text'));
      return { answered: ticket.name };
    },
  },
};
