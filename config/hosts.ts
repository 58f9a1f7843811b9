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

/** Whose live host these tenants share. */
const sharedHosts: Record<string, HostName> = { Test2: 'Test', ZarelPVY: 'Zarel', Grantopa: 'Velmora' };

export function host(name: HostName): string {
  const key = buildThemeKey();
  // The local back end has a place for every key, also for those that share a live host or name no tenant.
  const isOfBuild = sharedHosts[key] === name || (name === 'Development' && key);
  return liveHosts[name] ?? `${localServer()}/${isOfBuild ? key : name}`;
}

function localServer(): string {
  const page = (globalThis as { location?: { origin?: string; protocol?: string } }).location;
  if (page?.origin && page.protocol?.startsWith('http')) return page.origin;
  return process.env.EXPO_PUBLIC_APP_SERVER || process.env.APP_SERVER || 'http://localhost:8090';
}
