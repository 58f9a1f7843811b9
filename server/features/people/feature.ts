/*
 * Merges both route tables; for an equal key, `files` would win.
 */
import type { Feature } from '../../Feature';
import { files } from './files';
import { routes } from './routes';

export const people: Feature = { routes: { ...routes, ...files } };
