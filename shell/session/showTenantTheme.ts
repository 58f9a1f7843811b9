import type { AccessTokenClaims } from '#/data/records';
import { themeConst } from '#/ui-kit/theme';

const wendaxTenantId = 390;

/** People of this firm see its colours whatever build they use. */
export function showTenantTheme(claims: AccessTokenClaims | null): void {
  // Every reload draws the application anew.
  if (Number(claims?.tnt_id) === wendaxTenantId && themeConst.AppTheme !== 'TuvWendax') {
    themeConst.reloadConfig('TuvWendax');
  }
}
