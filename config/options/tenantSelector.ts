import type { TenantId } from '../ids';
import type { TenantKey } from '../tenants';

/** Includes tenants that have options, but no block in `tenants.ts` yet. */
type ThemeKey = TenantKey | 'Vantrel' | 'Quillon' | 'Rafkel' | 'Medrova';

/** 'Velmora' is only that tenant, 'Velmora*' also the firm's test tenants, which have its name in their keys. */
export type Theme = ThemeKey | `${ThemeKey}*`;

/** Selects by theme key, by the tenant id in the user's token, or by all fields of a record. */
export type TenantSelector =
  Theme | TenantId | { theme?: Theme; tenantId?: TenantId; appId?: number; isSignedIn?: true };

/** The current theme, and the claims of the user's token. These are null without a token. */
export interface Account {
  readonly themeKey: string;
  readonly tenantId?: number | null;
  readonly appId?: number | null;
}

export function matchesTheme(theme: string, { themeKey }: Account): boolean {
  if (!theme.endsWith('*')) return theme === themeKey;
  return themeKey.toLowerCase().includes(theme.slice(0, -1).toLowerCase());
}

export function matches(selector: TenantSelector, account: Account): boolean {
  if (typeof selector === 'string') return matchesTheme(selector, account);
  if (typeof selector === 'number') return selector === account.tenantId;
  const { theme, tenantId, appId, isSignedIn } = selector;
  return (
    (theme === undefined || matchesTheme(theme, account)) &&
    (tenantId === undefined || tenantId === account.tenantId) &&
    (appId === undefined || appId === account.appId) &&
    (!isSignedIn || account.tenantId != null)
  );
}
