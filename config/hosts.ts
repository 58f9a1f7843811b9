import { buildThemeKey } from './theme-key';

/** The tenants that own a host of their own; the other blocks share one of these. */
export type HostName =
  | 'SolvarPre'
  | 'Solvar'
  | 'Test'
  | 'Dunmar'
  | 'DunmarIfa'
  | 'TuvWendax'
  | 'TuvWendaxTest'
  | 'PoC'
  | 'Demo'
  | 'Zarel'
  | 'Lumbek'
  | 'Hollisbrand'
  | 'HollisbrandTest'
  | 'Velmora'
  | 'VelmoraTest'
  | 'Orvik'
  | 'Development';

/**
 * Addresses of the live hosts, without a trailing "/". A tenant that has none here is served by the local back end,
 * which keeps every tenant under a path of its own.
 */
const liveHosts: Partial<Record<HostName, string>> = {};

export function host(name: HostName): string {
  // A build whose key names no tenant still gets an address of its own from the local back end.
  return liveHosts[name] ?? `${localServer()}/${name === 'Development' ? buildThemeKey() || name : name}`;
}

function localServer(): string {
  const page = (globalThis as { location?: { origin?: string; protocol?: string } }).location;
  if (page?.origin && page.protocol?.startsWith('http')) return page.origin;
  return process.env.EXPO_PUBLIC_APP_SERVER || process.env.APP_SERVER || 'http://localhost:8090';
}
