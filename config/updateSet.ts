import type { Root } from './roots';

const ownSets: Record<Root, readonly string[]> = {
  E: ['Solvar'],
  T: ['TuvWendax', 'Hollisbrand', 'Velmora', 'Orvik'],
  V: [],
};

/** The set of deployment keys that a tenant's updates come from; test tenants share the default ones. */
export function updateSet(themeKey: string, root: Root): string {
  if (ownSets[root].includes(themeKey)) return themeKey;
  return root === 'E' ? 'entry' : 'shared';
}
