import type { Feature } from '../../Feature';
import { settleMissions } from './prizes';
import { routes } from './routes';

export const missions: Feature = { routes, open: settleMissions, catchUp: settleMissions };
