import type { Feature } from '../../Feature';
import { rewardsOf } from './rewards';
import { routes } from './routes';

export const rewards: Feature = { routes, open: rewardsOf };
