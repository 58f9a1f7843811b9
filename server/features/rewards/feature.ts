/*
 * Joins both route tables into one feature, whose state rewardsOf builds on opening.
 */
import type { Feature } from '../../Feature';
import { rewardsOf } from './rewards';
import { routes } from './routes';
import { usageRequests } from './usageRequests';

export const rewards: Feature = { routes: { ...routes, ...usageRequests }, open: rewardsOf };
