/*
 * Plugs the quizzes into the server: their routes, their media and three switches that start,
 * complete or show a user's run by hand. The same function settles forms on opening and on
 * catching up. The switches look up form and user first and leave the work to the play and form
 * functions.
 */
import { badRequest } from '../../answers';
import type { Feature } from '../../Feature';
import type { Query } from '../../Query';
import { personNamed } from '../../world/people';
import type { World } from '../../world/World';
import { findForm, formStats } from './forms';
import { sounds, videos } from './media';
import { join, playThrough } from './play';
import { routes } from './routes';
import { settleForms } from './settle';
import { statistics } from './statistics';

/**
 * A missing parameter and an unknown id both end in badRequest, as findForm gives undefined for
 * either.
 */
const formNamed = (world: World, query: Query) =>
  findForm(world, query.text('form')) ?? badRequest('form', 'the id of a form');

export const quizzes: Feature = {
  open: settleForms,
  catchUp: settleForms,
  openRoutes: videos,
  routes: { ...routes, ...statistics, ...sounds },
  switches: {
    /** Starts a run for the user. */
    'join?user=ayse&form=3001'(world, query) {
      return { refused: join(world, formNamed(world, query), personNamed(world.people, query.text('user'))) };
    },
    /** Completes a run for the user, with all answers correct. */
    'play?user=ayse&form=3001'(world, query) {
      return { refused: playThrough(world, formNamed(world, query), personNamed(world.people, query.text('user'))) };
    },
    /** Returns the state of the user's run. */
    'run?user=ayse&form=3001'(world, query) {
      return formStats(world, formNamed(world, query), personNamed(world.people, query.text('user')).uid)[0];
    },
  },
};
