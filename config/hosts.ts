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

/** Where a firm is reached, each without a trailing "/". */
interface Addresses {
  api: string;
  identity: string;
  portal: string;
  /** The page that the update dialog opens, by platform. */
  playStore: string;
  appStore: string;
}

/**
 * The live addresses. Whatever is left out lies at its usual place below `api`. A tenant that has none here is served by
 * the local back end, which keeps every tenant under a path of its own.
 */
const liveHosts: Partial<Record<HostName, Pick<Addresses, 'api'> & Partial<Addresses>>> = {};

/** Whose live host these tenants share. */
const sharedHosts: Record<string, HostName> = { Test2: 'Test', ZarelPVY: 'Zarel', Grantopa: 'Velmora' };

export function addressesOf(name: HostName): Addresses {
  const given = liveHosts[name] ?? { api: localAddress(name) };
  const store = `${given.api}/mobile/store`;
  return { identity: `${given.api}/idm`, portal: `${given.api}/mx`, playStore: store, appStore: store, ...given };
}

function localAddress(name: HostName): string {
  const key = buildThemeKey();
  // The local back end has a place for every key, also for those that share a live host or name no tenant.
  const isOfBuild = sharedHosts[key] === name || (name === 'Development' && key);
  return `${localServer()}/${isOfBuild ? key : name}`;
}

function localServer(): string {
  const page = (globalThis as { location?: { origin?: string; protocol?: string } }).location;
  if (page?.origin && page.protocol?.startsWith('http')) return page.origin;
  return process.env.EXPO_PUBLIC_APP_SERVER || process.env.APP_SERVER || 'http://localhost:8090';
}
