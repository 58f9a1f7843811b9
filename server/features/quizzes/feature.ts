import type { Feature } from '../../Feature';
import { routes } from './routes';
import { statistics } from './statistics';

export const quizzes: Feature = { routes: { ...routes, ...statistics } };
