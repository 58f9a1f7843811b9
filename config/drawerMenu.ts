import { settings } from './settings';
import { type Account, fits, type Who } from './traits/who';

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

const usual: readonly DrawerEntry[] = [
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
  who: Who;
  /** What they have besides the usual entries, and which of all these they have not. */
  extra?: readonly DrawerEntry[];
  hidden?: readonly DrawerEntry[];
  /** Their title for the help page. */
  help?: string;
}

/** All that fit somebody hold for them. */
const rules: readonly Rule[] = [
  { who: 105, extra: ['quiz'] },
  { who: 170, hidden: ['signOut'] },
  {
    who: { tenantId: 170, appId: settings.zarelSecondAppId },
    hidden: ['market', 'feedback'],
    help: 'Sıkça Sorulan Sorular',
  },
  { who: 240, hidden: ['feeds'] },
  { who: 280, extra: ['talqora'] },
  { who: 370, hidden: ['market', 'documents', 'feedback'] },
  { who: 380, hidden: ['compare', 'market', 'feeds'], help: 'S.S.S.' },
  { who: 390, extra: ['badges', 'interlinkMarket', 'documents'], hidden: ['transactions', 'market', 'tips', 'feeds'] },
  { who: 470, extra: ['achievements'] },
  { who: 480, hidden: ['market'] },
  // This firm has both in places of their own.
  { who: 'Velmora*', extra: ['documents'], hidden: ['home', 'signOut'] },
  { who: 'DunmarIfa', extra: ['documents'] },
  { who: { theme: 'DunmarIfa', isSignedIn: true }, hidden: ['market', 'talqora'] },
];

/** What the side drawer offers somebody. */
export function drawerMenu(account: Account): { entries: ReadonlySet<DrawerEntry>; help?: string } {
  const own = rules.filter(({ who }) => fits(who, account));
  const entries = new Set([...usual, ...own.flatMap(({ extra = [] }) => extra)]);
  own.flatMap(({ hidden = [] }) => hidden).forEach((entry) => entries.delete(entry));
  return { entries, help: own.find(({ help }) => help)?.help };
}
