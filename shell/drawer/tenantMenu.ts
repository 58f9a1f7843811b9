import { isTenantOf } from '#/config/isTenantOf';
import type { TextKey } from '#/ui-kit/texts';
import type { FixedText, RouteTitle } from '../routes/routes';

/** One entry of the side drawer. */
interface MenuRow {
  Id: number;
  title: RouteTitle;
  Icon: string;
  RouteName?: string;
}

interface MenuOwner {
  /** Null while nobody is signed in. */
  tenantId: number | null;
  appId?: number | null;
  themeKey: string;
  zarelSecondAppId: number;
}

const text = (words: string): FixedText => ({ fixed: words });

/** Entries that some tenants leave out, and those that only some of them have. */
interface Rule {
  hidden?: readonly number[];
  extra?: readonly number[];
  /** Only the entries up to this one. */
  last?: number;
  help?: RouteTitle;
}

// By the ids below.
const quiz = 23;
const market = 12;
const interlinkMarket = 18;
const talqora = 15;
const badges = 17;
const achievements = 20;
const documents = 19;
const notifications = 4;
const signOut = 8;
const onlyByRule = [quiz, interlinkMarket, talqora, badges, achievements, documents, notifications];

const rules: Partial<Record<number, Rule>> = {
  105: { extra: [quiz] },
  170: { hidden: [signOut] },
  240: { hidden: [11] },
  280: { extra: [talqora] },
  370: { last: 11 },
  380: { hidden: [3, market, 11], help: text('S.S.S.') },
  390: { hidden: [market, 2, 5, 11], extra: [badges, interlinkMarket, documents] },
  470: { extra: [achievements] },
  480: { hidden: [market] },
};

function ruleOf({ tenantId, appId, zarelSecondAppId }: MenuOwner): Rule {
  if (tenantId === 170 && appId === zarelSecondAppId) {
    return { hidden: [market, signOut, 16], help: text('Sıkça Sorulan Sorular') };
  }
  return (tenantId !== null && rules[tenantId]) || {};
}

function allRows(themeKey: string, help: RouteTitle): MenuRow[] {
  const hasOwnMarket = isTenantOf(themeKey, 'Velmora', 'Hollisbrand');
  const goals: RouteTitle = isTenantOf(themeKey, 'Velmora') ? 'bottom_tabs_achievements' : text('Başarılar');
  const row = (Id: number, title: TextKey | FixedText, Icon: string, RouteName?: string) => ({ Id, title, Icon, RouteName });
  return [
    row(0, 'menu_home', 'home', 'Index'),
    row(2, 'menu_my_transactions', 'database', 'TransactionDetail'),
    row(3, 'menu_compare', 'account-switch-outline', 'UserCompare'),
    row(quiz, text('Quiz'), 'quiz', 'Forms'),
    row(market, text('Market'), 'cart-outline', hasOwnMarket ? 'ExternalMarket' : 'Market'),
    row(interlinkMarket, text('Market'), 'cart-outline', 'MarketInterlink'),
    row(talqora, text('Talqora'), 'swap-horizontal', 'ChangeScore'),
    row(badges, 'my_badges', 'seal', 'Badges'),
    row(achievements, goals, 'flag-outline', 'BusinessGoalsStack'),
    row(documents, 'navigation_documents', 'file-document-multiple', 'Documents'),
    row(5, 'menu_my_tips', 'information', 'Tips'),
    row(11, 'news_feed', 'rss', 'Feeds'),
    row(notifications, 'menu_notifications', 'bell', 'Notifications'),
    row(16, 'navigation_feedback', 'message-alert-outline', 'Feedback'),
    row(6, help, 'help-circle', 'Help'),
    row(7, 'menu_settings', 'cog', 'Settings'),
    row(signOut, 'menu_exit', 'exit-to-app'),
  ];
}

/** The entries of a tenant's drawer, in their order. */
export function tenantMenu(owner: MenuOwner): MenuRow[] {
  const { themeKey, tenantId } = owner;
  const isVelmora = isTenantOf(themeKey, 'Velmora');
  const { hidden = [], extra = [], last = Infinity, help = 'menu_help' } = ruleOf(owner);
  const shown = new Set(extra);
  const gone = new Set(hidden);
  if (themeKey === 'DunmarIfa' && tenantId !== null) {
    shown.delete(talqora);
    gone.add(market);
  }
  if (isVelmora || themeKey === 'DunmarIfa') shown.add(documents);
  // This tenant has both in places of its own.
  if (isVelmora) gone.add(0).add(signOut);
  return allRows(themeKey, help).filter(
    ({ Id }) => Id <= last && !gone.has(Id) && (shown.has(Id) || !onlyByRule.includes(Id)),
  );
}
