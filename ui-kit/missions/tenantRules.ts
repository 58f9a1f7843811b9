import { hasRoleClaim } from '../../data/core';

/** Tenants whose missions also rank a person's whole team, beside the personal ranking. */
export function isTeamRanking(themeKey: string): boolean {
  const key = themeKey.toLowerCase();
  return key.includes('solvar') || key.includes('orvik') || themeKey.includes('Velmora') || themeKey.includes('Dunmar');
}

/** Managers and administrators of this firm start with the missions that they follow, not with their own. */
export function followsMissions(themeKey: string): boolean {
  return themeKey === 'Dunmar' && (hasRoleClaim('AAD') || hasRoleClaim('MNG'));
}
