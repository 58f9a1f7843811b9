import { rootFor } from './roots';

const tabbedTenants: Record<string, string> = {
  Velmora: 'velmora',
  TuvWendax: 'tuvwendax',
  Hollisbrand: 'hollisbrand',
  Orvik: 'parvex',
};

/** Returns the URL scheme of links that open a tenant's app. "brellium" opens all of them. */
export function linkScheme(themeKey: string, root = rootFor(themeKey)): string {
  if (root === 'E') return 'solvar';
  if (root === 'V') return 'dunmar';
  return tabbedTenants[themeKey] ?? 'brellium';
}
