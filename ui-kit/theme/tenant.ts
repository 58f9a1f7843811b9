import { type Account, type TenantOptions, optionsOf } from '#/config/options';
import { tenantIdClaim, tokenClaims } from '#/data/core/tokenClaims';
import { themeConst } from './themeConst';
import { useTheme } from './useTheme';

/** The current theme and the signed-in user's ids, read from the token on each access. */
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
 * The current tenant's options, such as `tenant.ranksTeams`. They are defined in `config/options/`. Read them when they
 * are needed, not when a module loads. Components use `useTenant`.
 */
export const tenant: TenantOptions = optionsOf(account);

/** Returns the current tenant's options, and renders the component again when the tenant changes. */
export function useTenant(): TenantOptions {
  useTheme();
  return tenant;
}
