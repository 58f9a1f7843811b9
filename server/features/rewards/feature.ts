import type { Feature } from '../../Feature';
import { routes } from './routes';

export const rewards: Feature = { routes };
