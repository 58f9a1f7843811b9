/*
 * Merges two route tables; where keys coincide, the entry from `best` wins.
 */
import type { Feature } from '../../Feature';
import { best } from './best';
import { routes } from './routes';

export const performance: Feature = { routes: { ...routes, ...best } };
