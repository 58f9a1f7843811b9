import { ids } from './ids';
import { settings } from './settings';
import { type Account, matches, type TenantSelector } from './options/tenantSelector';

export type DrawerEntry =
  | 'home'
  | 'transactions'
  | 'compare'
  | 'quiz'
  | 'market'
  | 'interlinkMarket'
  | 'talqora'
  | 'badges'
  | 'achievements'
  | 'documents'
  | 'tips'
  | 'feeds'
  | 'feedback'
  | 'help'
  | 'settings'
  | 'signOut';

const defaults: readonly DrawerEntry[] = [
  'home',
  'transactions',
  'compare',
  'market',
  'tips',
  'feeds',
  'feedback',
  'help',
  'settings',
  'signOut',
];

interface Rule {
  tenant: TenantSelector;
  /** Added to `defaults`. Entries in `hidden` are left out even if another rule adds them. */
  extra?: readonly DrawerEntry[];
  hidden?: readonly DrawerEntry[];
  /** The title of the help screen. */
  help?: string;
}

/** If several rules match, all of them apply. */
const rules: readonly Rule[] = [
  { tenant: ids.solvar, extra: ['quiz'] },
  { tenant: ids.zarel, hidden: ['signOut'] },
  {
    tenant: { tenantId: ids.zarel, appId: settings.zarelSecondAppId },
    hidden: ['market', 'feedback'],
    help: 'Sıkça Sorulan Sorular',
  },
  { tenant: ids.grantopa, hidden: ['feeds'] },
  { tenant: ids.dunmar, extra: ['talqora'] },
  { tenant: ids.kuzeyMarket, hidden: ['market', 'documents', 'feedback'] },
  { tenant: ids.lumbek, hidden: ['compare', 'market', 'feeds'], help: 'S.S.S.' },
  {
    tenant: ids.tuvWendax,
    extra: ['badges', 'interlinkMarket', 'documents'],
    hidden: ['transactions', 'market', 'tips', 'feeds'],
  },
  { tenant: ids.velmora, extra: ['achievements'] },
  { tenant: ids.guneyTeknoloji, hidden: ['market'] },
  // Velmora offers both outside the menu.
  { tenant: 'Velmora*', extra: ['documents'], hidden: ['home', 'signOut'] },
  { tenant: 'DunmarIfa', extra: ['documents'] },
  { tenant: { theme: 'DunmarIfa', isSignedIn: true }, hidden: ['market', 'talqora'] },
];

/** Returns the entries of the side drawer, and the title of the help screen if it isn't the default. */
export function drawerMenu(account: Account): { entries: ReadonlySet<DrawerEntry>; help?: string } {
  const own = rules.filter(({ tenant }) => matches(tenant, account));
  const entries = new Set([...defaults, ...own.flatMap(({ extra = [] }) => extra)]);
  own.flatMap(({ hidden = [] }) => hidden).forEach((entry) => entries.delete(entry));
  return { entries, help: own.find(({ help }) => help)?.help };
}
