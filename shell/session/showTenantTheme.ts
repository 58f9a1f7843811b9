import { optionsOf } from '#/config/options';
import type { AccessTokenClaims } from '#/data/records';
import { themeConst } from '#/ui-kit/theme';

/** Some people see the colours of their firm whatever build they use. */
export function showTenantTheme(claims: AccessTokenClaims | null): void {
  const { ownTheme } = optionsOf({ themeKey: themeConst.AppTheme, tenantId: Number(claims?.tnt_id) });
  // Every reload draws the application anew.
  if (ownTheme && ownTheme !== themeConst.AppTheme) themeConst.reloadConfig(ownTheme);
}
