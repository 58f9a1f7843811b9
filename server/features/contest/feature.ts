import type { Feature } from '../../Feature';
import { openContests } from './contests';
import { routes } from './routes';

export const contest: Feature = { routes, open: openContests };
