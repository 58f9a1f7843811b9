/*
 * Builds the table of tenants and picks a block from it by theme key. The blocks are put together
 * once, when the module loads, from host addresses, palettes and environment settings. What
 * several tenants have in common is a constant that they spread, overriding the parts that differ.
 * `chooseTenant` does the lookup at run time and returns a block for unknown keys, too.
 */
import { type TenantColors, tenantColors } from './colors';
import { addressesOf, type HostName } from './hosts';
import { settings } from './settings';

/** The settings of a tenant. The theme has defaults for colors, sizes and fonts that are missing. */
export interface TenantSettings {
  /**
   * May be missing, as in `Dunmar`, so readers must handle undefined.
   */
  LangCode?: 'tr' | 'en';
  Fonts?: { Default?: string };
  /** The store pages that the update dialog opens. */
  PlayStoreUrl?: string;
  AppStoreUrl?: string;
  AppGalleryUrl?: string;
  /** The web portal with pictures and policies. Without a trailing "/". */
  DefaultUrl?: string;
  /**
   * Both addresses or none: `Dev2` leaves out the whole object.
   */
  App?: { ApiUrl: string; IdmUrl: string };
  Colors?: TenantColors;
  Space?: Record<string, number>;
  Text?: Record<string, number>;
}

/**
 * Covers the API and identity addresses only. The portal is a separate field, so a test tenant can
 * replace `App` and keep the portal of the live one.
 */
function app(name: HostName) {
  const { api, identity } = addressesOf(name);
  return { ApiUrl: api, IdmUrl: identity };
}
const portal = (name: HostName) => addressesOf(name).portal;
function storePages(name: HostName) {
  const { playStore, appStore } = addressesOf(name);
  return { PlayStoreUrl: playStore, AppStoreUrl: appStore };
}

/**
 * `TuvWendaxTest` spreads this and replaces only `App`, so a change to the portal, stores, font or
 * colors affects both. `satisfies` checks the shape but keeps the exact keys known to the
 * compiler.
 */
const tuvWendax = {
  LangCode: settings.usualLanguage,
  Fonts: { Default: 'Poppins-Regular' },
  ...storePages('TuvWendax'),
  DefaultUrl: portal('TuvWendax'),
  App: app('TuvWendax'),
  Colors: tenantColors.TuvWendax,
} satisfies TenantSettings;

/**
 * Holds what `Test` and `Test2` have in common. Each adds its own colors, and `Test` a language as
 * well.
 */
const test = { DefaultUrl: portal('Test'), App: app('Test') } satisfies TenantSettings;

/**
 * `ZarelPVY` differs in its colors alone, so new addresses here apply to it as well.
 */
const zarel = {
  LangCode: settings.usualLanguage,
  ...storePages('Zarel'),
  DefaultUrl: portal('Zarel'),
  App: app('Zarel'),
  Colors: tenantColors.Zarel,
} satisfies TenantSettings;

/**
 * The language is fixed here and doesn't follow `settings.usualLanguage`.
 */
const hollisbrand = {
  LangCode: 'en',
  Fonts: { Default: 'Poppins-Regular' },
  ...storePages('Hollisbrand'),
  DefaultUrl: portal('Hollisbrand'),
  App: app('Hollisbrand'),
  Colors: tenantColors.Hollisbrand,
} satisfies TenantSettings;

/**
 * `Grantopa` is this very object, not a copy, while `VelmoraTest` replaces the addresses and
 * colors but keeps the portal.
 */
const velmora = {
  LangCode: settings.usualLanguage,
  Fonts: { Default: 'Poppins-Regular' },
  ...storePages('Velmora'),
  DefaultUrl: portal('Velmora'),
  App: app('Velmora'),
  Colors: tenantColors.Velmora,
} satisfies TenantSettings;

/** One block for each tenant. See `options/` for other differences. */
const tenants = {
  SolvarPre: {
    LangCode: settings.usualLanguage,
    ...storePages('Solvar'),
    DefaultUrl: portal('SolvarPre'),
    App: app('SolvarPre'),
    Colors: tenantColors.SolvarPre,
  },
  Solvar: {
    LangCode: settings.usualLanguage,
    ...storePages('Solvar'),
    DefaultUrl: portal('Solvar'),
    App: app('Solvar'),
    Colors: tenantColors.Solvar,
  },
  Test2: { ...test, Colors: tenantColors.Test2 },
  Dunmar: {
    Fonts: { Default: 'Gotham' },
    ...storePages('Dunmar'),
    DefaultUrl: portal('Dunmar'),
    App: app('Dunmar'),
    Colors: tenantColors.Dunmar,
  },
  DunmarIfa: {
    LangCode: 'en',
    Fonts: { Default: 'League Spartan' },
    ...storePages('DunmarIfa'),
    DefaultUrl: portal('DunmarIfa'),
    App: app('DunmarIfa'),
    Colors: tenantColors.DunmarIfa,
  },
  TuvWendax: tuvWendax,
  TuvWendaxTest: { ...tuvWendax, App: app('TuvWendaxTest') },
  PoC: {
    LangCode: settings.usualLanguage,
    Fonts: { Default: 'Poppins-Regular' },
    DefaultUrl: portal('PoC'),
    App: app('PoC'),
    Colors: tenantColors.PoC,
  },
  Demo: { LangCode: settings.usualLanguage, DefaultUrl: portal('Demo'), App: app('Demo'), Colors: tenantColors.Demo },
  Test: { LangCode: 'en', ...test, Colors: tenantColors.Test },
  Zarel: zarel,
  ZarelPVY: { ...zarel, Colors: tenantColors.ZarelPVY },
  Lumbek: {
    LangCode: settings.usualLanguage,
    Fonts: { Default: 'Open Sans' },
    ...storePages('Lumbek'),
    DefaultUrl: portal('Lumbek'),
    App: app('Lumbek'),
    Colors: tenantColors.Lumbek,
  },
  Hollisbrand: hollisbrand,
  HollisbrandTest: { ...hollisbrand, App: app('HollisbrandTest') },
  Velmora: velmora,
  VelmoraTest: { ...velmora, App: app('VelmoraTest'), Colors: tenantColors.VelmoraTest },
  Grantopa: velmora,
  Orvik: {
    LangCode: settings.usualLanguage,
    Fonts: { Default: 'Yellix' },
    DefaultUrl: addressesOf('Orvik').api,
    App: app('Orvik'),
    Colors: tenantColors.Orvik,
  },
  // Without addresses, the app sends no requests.
  Dev2: { Colors: tenantColors.Dev2 },
} satisfies Record<string, TenantSettings>;

/**
 * Follows from the table, so a new block extends the type by itself.
 */
export type TenantKey = keyof typeof tenants;

/** All tenants. `AppTheme` is the default one, `App` and `Colors` are for unknown theme keys. */
export const TenantConfiguration: Readonly<
  Record<TenantKey, TenantSettings> & { AppTheme: TenantKey; App: TenantSettings['App']; Colors: TenantColors }
> = { ...tenants, AppTheme: 'TuvWendax', App: app('Development'), Colors: {} };

/**
 * Taken from `tenants` because `TenantConfiguration` also has `AppTheme`, `App` and `Colors`,
 * which aren't tenants. The cast is needed since `Object.keys` returns plain strings.
 */
export const tenantKeys = Object.keys(tenants) as TenantKey[];

/** Returns the theme key and its settings. An empty key means the default tenant, an unknown one gets fallbacks. */
export function chooseTenant(key: string): { key: string; block: TenantSettings } {
  // Only an empty key is replaced: '' becomes 'TuvWendax', but 'solvar' stays as it is and matches
  // no block, because case counts.
  const chosen = key || TenantConfiguration.AppTheme;
  // Asks `tenants` for its own keys, so neither inherited names such as 'toString' nor the extra
  // entries 'App' and 'Colors' pass for a tenant.
  const block = Object.hasOwn(tenants, chosen)
    ? TenantConfiguration[chosen as TenantKey]
    : { App: TenantConfiguration.App, Colors: TenantConfiguration.Colors };
  // An unknown key is returned unchanged, so callers can't tell from it that the block is a
  // fallback.
  return { key: chosen, block };
}
