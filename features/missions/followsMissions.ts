import { hasRoleClaim } from '#/data/core';
import { tenant } from '#/ui-kit/theme/tenant';

/** Whether the person who is signed in starts with the missions that they follow, not with their own. */
export const followsMissions = (): boolean => tenant.followsMissions && (hasRoleClaim('AAD') || hasRoleClaim('MNG'));
