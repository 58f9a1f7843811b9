import { ids } from '#/config/ids';
import { settings } from '#/config/settings';

/** What access tokens contain about the tenant. */
export interface Tenant {
  id: number;
  name: string;
  lang: 'tr-TR' | 'en-US';
  /** If there are several, users choose one after signing in, and can switch in their profile. */
  apps: { AppId: number; Name: string; Code: string; SoftwareCode: string }[];
}

/** Users can only switch between apps with the same `SoftwareCode`. */
const product = 'pexa_mx';

function tenant(
  id: number,
  name: string,
  lang: Tenant['lang'] = settings.usualLanguage === 'en' ? 'en-US' : 'tr-TR',
): Tenant {
  return {
    id,
    name,
    lang,
    apps: [{ AppId: id * 10 + 1, Name: name, Code: `APP${id}`, SoftwareCode: product }],
  };
}

const velmora = tenant(ids.velmora, 'Velmora Moda');
const wendax = tenant(ids.tuvWendax, 'Wendax Kariyer');
const dunmar = tenant(ids.dunmar, 'Dunmar Elektronik');
const zarel = tenant(ids.zarel, 'Zarel İletişim');
zarel.apps.push({
  AppId: settings.zarelSecondAppId,
  Name: 'Zarel Saha',
  Code: 'APP170S',
  SoftwareCode: product,
});
const demo = tenant(ids.demo, 'Brellium Demo');
demo.apps.push({ AppId: 1002, Name: 'Brellium Saha', Code: 'APP100S', SoftwareCode: product });
const solvar = tenant(ids.solvar, 'Solvar Enerji');
solvar.apps.push({ AppId: 1052, Name: 'Solvar Saha', Code: 'APP105S', SoftwareCode: product });

// By theme key.
const tenants: Record<string, Tenant> = {
  SolvarPre: solvar,
  Solvar: solvar,
  Test: tenant(ids.test, 'Brellium Test', 'en-US'),
  Test2: tenant(ids.test, 'Brellium Test', 'en-US'),
  Dunmar: dunmar,
  DunmarIfa: { ...dunmar, lang: 'en-US' },
  TuvWendax: wendax,
  TuvWendaxTest: wendax,
  PoC: tenant(ids.poC, 'Brellium PoC'),
  Demo: demo,
  Zarel: zarel,
  ZarelPVY: zarel,
  Lumbek: tenant(ids.lumbek, 'Lumbek Mağazaları'),
  Hollisbrand: tenant(ids.hollisbrand, 'Hollisbrand', 'en-US'),
  HollisbrandTest: tenant(ids.hollisbrandTest, 'Hollisbrand Test', 'en-US'),
  Velmora: velmora,
  VelmoraTest: velmora,
  Grantopa: tenant(ids.grantopa, 'Grantopa Gıda'),
  Orvik: tenant(ids.orvik, 'Orvik Sigorta'),
};

/** Tenants without a theme key. "ayse@370" signs in to them, for example to see their tabs. */
const tenantsWithoutTheme = [tenant(ids.kuzeyMarket, 'Kuzey Market'), tenant(ids.guneyTeknoloji, 'Güney Teknoloji')];

export function tenantOf(themeKey: string): Tenant {
  return tenants[themeKey] ?? tenant(ids.demo, 'Brellium');
}

/** Returns the tenant of the theme key, or another one to which a user has signed in. */
export function tenantIn(world: { tenant: Tenant }, id = world.tenant.id): Tenant {
  return id === world.tenant.id ? world.tenant : tenantById(id);
}

export function tenantById(id: number): Tenant {
  const known = [...Object.values(tenants), ...tenantsWithoutTheme].find((candidate) => candidate.id === id);
  return known ?? tenant(id, `Firma ${id}`);
}
