import { optionsOf } from '#/config/options';
import type { AccessTokenClaims } from '#/data/records';
import { themeConst } from '#/ui-kit/theme';

/** Applies the theme of the user's own tenant if the option `ownTheme` names one. */
export function showTenantTheme(claims: AccessTokenClaims | null): void {
  const { ownTheme } = optionsOf({ themeKey: themeConst.AppTheme, tenantId: Number(claims?.tnt_id) });
  // Don't reload the same theme: it renders the whole app again.
  if (ownTheme && ownTheme !== themeConst.AppTheme) themeConst.reloadConfig(ownTheme);
}
