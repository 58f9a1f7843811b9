import type { Root } from './roots';

const ownSets: Record<Root, readonly string[]> = {
  E: ['Solvar'],
  T: ['TuvWendax', 'Hollisbrand', 'Velmora', 'Orvik'],
  V: [],
};

/** Returns the name of the deployment keys for a tenant's updates. Test tenants share those of their root. */
export function updateSet(themeKey: string, root: Root): string {
  if (ownSets[root].includes(themeKey)) return themeKey;
  return root === 'E' ? 'entry' : 'shared';
}
