import type { Feature } from '../../Feature';
import { routes } from './routes';

/** What contests and feedback share. */
export const topics: Feature = { routes };
