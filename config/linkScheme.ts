import { rootFor } from './roots';

const tabbedTenants: Record<string, string> = {
  Velmora: 'velmora',
  TuvWendax: 'tuvwendax',
  Hollisbrand: 'hollisbrand',
  Orvik: 'parvex',
};

/** The scheme of the links that open a tenant's application. All of them answer to "brellium" as well. */
export function linkScheme(themeKey: string, root = rootFor(themeKey)): string {
  if (root === 'E') return 'solvar';
  if (root === 'V') return 'dunmar';
  return tabbedTenants[themeKey] ?? 'brellium';
}
