import type { Feature } from '../../Feature';
import { routes } from './routes';

export const kudos: Feature = { routes };
