import { type Account, matches, matchesTheme, type Theme, type TenantSelector } from './tenantSelector';

/** Those who have something. */
type Owners = readonly TenantSelector[];

/**
 * One thing here and another there. Where several fit, a tenant's own theme counts before the tenant id, and that
 * before the firm.
 */
type Choice = { readonly others: unknown } & { readonly [theme in Theme]?: unknown } & {
  readonly [tenantId: number]: unknown;
};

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
