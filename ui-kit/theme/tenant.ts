import { type Account, type TenantOptions, optionsOf } from '#/config/options';
import { tenantIdClaim, tokenClaims } from '#/data/core/tokenClaims';
import { themeConst } from './themeConst';
import { useTheme } from './useTheme';

/** The theme in force and whoever is signed in, at the moment of reading. */
export const account: Account = {
  get themeKey() {
    return themeConst.AppTheme;
  },
  get tenantId() {
    return tenantIdClaim();
  },
  get appId() {
    return Number(tokenClaims()?.app_id);
  },
};

/**
 * What the tenant in force has and has not: `tenant.ranksTeams`. The tables lie in `config/options/`. Read it where it
 * is needed; a component uses `useTenant`.
 */
export const tenant: TenantOptions = optionsOf(account);

/** For components: they are drawn again when another tenant's theme is loaded. */
export function useTenant(): TenantOptions {
  useTheme();
  return tenant;
}
