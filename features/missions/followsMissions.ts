import { hasRoleClaim } from '#/data/core';
import { tenant } from '#/ui-kit/theme/tenant';

/** True if the user starts with the missions that they follow, not with their own. */
export const followsMissions = (): boolean => tenant.followsMissions && (hasRoleClaim('AAD') || hasRoleClaim('MNG'));
