import { type DrawerEntry, drawerMenu } from '#/config/drawerMenu';
import { type Account, optionsOf } from '#/config/options';
import type { RouteTitle } from '../routes/routes';
import { fixed } from '../routes/routes';

interface MenuRow {
  Id: number;
  title: RouteTitle;
  Icon: string;
  RouteName?: string;
}

/** Returns the entries of the drawer for a tenant, in order. */
export function tenantMenu(account: Account): MenuRow[] {
  const { entries, help } = drawerMenu(account);
  const { goalsTitle, marketRoute } = optionsOf(account);
  const goals = goalsTitle ? fixed(goalsTitle) : 'bottom_tabs_achievements';
  const row = (entry: DrawerEntry, Id: number, title: RouteTitle, Icon: string, RouteName?: string) =>
    entries.has(entry) ? [{ Id, title, Icon, RouteName }] : [];
  return [
    row('home', 0, 'menu_home', 'home', 'Index'),
    row('transactions', 2, 'menu_my_transactions', 'database', 'TransactionDetail'),
    row('compare', 3, 'menu_compare', 'account-switch-outline', 'UserCompare'),
    row('quiz', 23, fixed('Quiz'), 'quiz', 'Forms'),
    row('market', 12, fixed('Market'), 'cart-outline', marketRoute),
    row('interlinkMarket', 18, fixed('Market'), 'cart-outline', 'MarketInterlink'),
    row('talqora', 15, fixed('Talqora'), 'swap-horizontal', 'ChangeScore'),
    row('badges', 17, 'my_badges', 'seal', 'Badges'),
    row('achievements', 20, goals, 'flag-outline', 'BusinessGoalsStack'),
    row('documents', 19, 'navigation_documents', 'file-document-multiple', 'Documents'),
    row('tips', 5, 'menu_my_tips', 'information', 'Tips'),
    row('feeds', 11, 'news_feed', 'rss', 'Feeds'),
    row('feedback', 16, 'navigation_feedback', 'message-alert-outline', 'Feedback'),
    row('help', 6, help ? fixed(help) : 'menu_help', 'help-circle', 'Help'),
    row('settings', 7, 'menu_settings', 'cog', 'Settings'),
    row('signOut', 8, 'menu_exit', 'exit-to-app'),
  ].flat();
}
