/*
 * Joins the open routes and the other routes into one feature.
 */
import type { Feature } from '../../Feature';
import { openRoutes, routes } from './routes';

export const common: Feature = { openRoutes, routes };
