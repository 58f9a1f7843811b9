/** The firms that have several tenants. Trial and test tenants carry the firm's name in their keys. */
export type Firm = 'Solvar' | 'Dunmar' | 'TuvWendax' | 'Zarel' | 'Hollisbrand' | 'Velmora' | 'Orvik';

/** Whether a tenant belongs to one of these firms. What holds for a single tenant compares its key instead. */
export function isTenantOf(themeKey: string, ...firms: readonly Firm[]): boolean {
  return firms.some((firm) => themeKey.toLowerCase().includes(firm.toLowerCase()));
}
