import { misfit } from '../../answers';
import type { Feature } from '../../Feature';
import { personNamed } from '../../world/people';
import { findForm } from './forms';
import { join } from './play';
import { routes } from './routes';
import { settleForms } from './settle';
import { statistics } from './statistics';

export const quizzes: Feature = {
  open: settleForms,
  catchUp: settleForms,
  routes: { ...routes, ...statistics },
  switches: {
    /** Somebody begins a run. */
    'join?user=ayse&form=3001'(world, query) {
      const form = findForm(world, query.text('form')) ?? misfit('form', 'the id of a form');
      return { refused: join(world, form, personNamed(world.people, query.text('user'))) };
    },
  },
};
