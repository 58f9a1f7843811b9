/** The navigation layouts around the screens: entry (E), tabbed (T), and that of the electronics tenants (V). */
export type Root = 'E' | 'T' | 'V';

const tabbedTenants = ['TuvWendax', 'Velmora', 'Orvik', 'Lumbek', 'Zarel', 'Hollisbrand', 'PoC', 'Demo'];
const isRoot = (name: string): name is Root => name === 'E' || name === 'T' || name === 'V';

/** Returns the root of a tenant, or `wanted` if that is one. */
export function rootFor(themeKey: string, wanted = ''): Root {
  if (isRoot(wanted)) return wanted;
  if (themeKey.startsWith('Dunmar')) return 'V';
  return tabbedTenants.some((tenant) => themeKey.startsWith(tenant)) ? 'T' : 'E';
}
