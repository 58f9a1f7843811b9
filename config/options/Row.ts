import type { TenantId } from '../ids';
import { type Account, matches, matchesTheme, type Theme, type TenantSelector } from './tenantSelector';

/** The tenants for which an option is true. */
type Owners = readonly TenantSelector[];

/**
 * The value of an option for each tenant. If several keys match, the exact theme key wins, then the tenant id, then the
 * firm (`'Velmora*'`).
 */
type Choice = { readonly others: unknown } & { readonly [tenant in Theme | TenantId]?: unknown };

export type Row = Owners | Choice;
export type ValueOf<R> = R extends Owners ? boolean : R[keyof R];

const isOwners = (row: Row): row is Owners => Array.isArray(row);

export function valueFor(row: Row, account: Account): unknown {
  if (isOwners(row)) return row.some((selector) => matches(selector, account));
  const firm = Object.keys(row).find((selector) => selector.endsWith('*') && matchesTheme(selector, account));
  const closest = [account.themeKey, account.tenantId, firm].find(
    (selector) => selector != null && Object.hasOwn(row, selector),
  );
  return (row as Record<string, unknown>)[closest ?? 'others'];
}
