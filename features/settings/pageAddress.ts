import { settings } from '#/config/settings';
import { tenant } from '#/ui-kit/theme/tenant';
import { themeConst } from '#/ui-kit/theme/themeConst';

/** Returns the address of one of the tenant's policies. */
export function policyAddress(page: number): string {
  const key = themeConst.AppTheme.toLowerCase();
  return `${themeConst.DefaultUrl}/${key}/${key}-policy-${page}.html`;
}

/** Returns the address of a web page that other screens know by its number. */
export function pageAddress(itemId: string | undefined): string | null {
  switch (itemId) {
    case '1':
    case '4':
    case '5':
      return settings.siteUrl || null;
    case '2':
      return policyAddress(tenant.noticePage);
    case '3':
      return policyAddress(2);
    default:
      return null;
  }
}
