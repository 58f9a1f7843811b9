import type { TenantKey } from '../tenants';

/** Also the firms that have no block of their own yet. */
type ThemeKey = TenantKey | 'Vantrel' | 'Quillon' | 'Rafkel' | 'Medrova';

/** 'Velmora' is that tenant alone, 'Velmora*' its whole firm: trial and test tenants carry its name in their keys. */
export type Theme = ThemeKey | `${ThemeKey}*`;

/** Somebody by theme, by the tenant id in their token, or by all that a record names. */
export type TenantSelector = Theme | number | { theme?: Theme; tenantId?: number; appId?: number; isSignedIn?: true };

/** The theme in force, and what the token says; without a token it says null. */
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
