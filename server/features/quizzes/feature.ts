import type { Feature } from '../../Feature';
import { runsOf } from './forms';
import { routes } from './routes';
import { statistics } from './statistics';

export const quizzes: Feature = { open: runsOf, routes: { ...routes, ...statistics } };
