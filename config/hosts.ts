import { buildThemeKey } from './theme-key';

/** Tenants with their own host. The others share one of these. */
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

/** The addresses of a tenant, without a trailing "/". */
interface Addresses {
  api: string;
  identity: string;
  portal: string;
  /** The store pages that the update dialog opens. */
  playStore: string;
  appStore: string;
}

/**
 * The addresses of live servers. Only `api` is required: the others default to paths below it. Tenants that are missing
 * here use the local back end, where each has its own path. `VelmoraTest`, `HollisbrandTest` and `TuvWendaxTest` also
 * need the host of their firm, whose portal and store pages they use.
 */
const liveHosts: Partial<Record<HostName, Pick<Addresses, 'api'> & Partial<Addresses>>> = {};

/** Tenants that use the live host of another one. */
const sharedHosts: Record<string, HostName> = { Test2: 'Test', ZarelPVY: 'Zarel', Grantopa: 'Velmora' };

export const hasLiveServer = (themeKey: string): boolean => (sharedHosts[themeKey] ?? themeKey) in liveHosts;

export function addressesOf(name: HostName): Addresses {
  // Tests sign in as made-up users, so they never use a live server.
  const live = process.env.EXPO_PUBLIC_IS_TEST ? undefined : liveHosts[name];
  const given = live ?? { api: localAddress(name) };
  const store = `${given.api}/mobile/store`;
  return { identity: `${given.api}/idm`, portal: `${given.api}/mx`, playStore: store, appStore: store, ...given };
}

function localAddress(name: HostName): string {
  const key = buildThemeKey();
  // The local back end has a path for every theme key, including tenants without a live host and unknown keys.
  const isOfBuild = sharedHosts[key] === name || (name === 'Development' && key);
  return `${localServer()}/${isOfBuild ? key : name}`;
}

function localServer(): string {
  const page = (globalThis as { location?: { origin?: string; protocol?: string } }).location;
  if (page?.origin && page.protocol?.startsWith('http')) return page.origin;
  return process.env.EXPO_PUBLIC_APP_SERVER || process.env.APP_SERVER || 'http://localhost:8090';
}
