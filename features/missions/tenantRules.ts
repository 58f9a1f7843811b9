import { isTenantOf } from '#/config/isTenantOf';
import { hasRoleClaim } from '#/data/core';

/** Tenants whose missions also rank a person's whole team, beside the personal ranking. */
export function isTeamRanking(themeKey: string): boolean {
  return isTenantOf(themeKey, 'Solvar', 'Orvik', 'Velmora', 'Dunmar');
}

/** Managers and administrators of this firm start with the missions that they follow, not with their own. */
export function followsMissions(themeKey: string): boolean {
  return themeKey === 'Dunmar' && (hasRoleClaim('AAD') || hasRoleClaim('MNG'));
}
