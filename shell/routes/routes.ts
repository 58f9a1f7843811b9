import type { TenantOptions } from '#/config/options';
import type { TextKey } from '#/ui-kit/texts';
import { t } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme/tenant';
import type { HeaderVariant } from '../navigation/headerOptions';
import type { Root } from '#/config/roots';

/** A title that isn't translated. */
export interface FixedText {
  readonly fixed: string;
}
export type RouteTitle = TextKey | FixedText;
export const fixed = (text: string): FixedText => ({ fixed: text });

/** A value that may depend on the root and the tenant. */
type PerRoot<V> = V | ((root: Root) => V);

interface Row {
  roots: 'ETV' | 'ET' | 'TV' | 'E' | 'T' | 'V';
  /** The shell itself renders "Main". */
  screen: PerRoot<string>;
  /** Browsers and screen readers also use it. Without one, the screen sets its own. */
  title?: PerRoot<RouteTitle>;
  titleAlign?: PerRoot<'left' | undefined>;
  header?: HeaderVariant;
  /** The user can only leave the screen with its own buttons. */
  preventsBack?: true;
  /**
   * Whether a menu or a button of the home screen opens this route without parameters. Browsers then also open it by
   * its address, as they do with tabs and entries of the drawer.
   */
  inMenu?: PerRoot<boolean>;
}

const titleByRoot =
  (titles: { readonly [R in Root]?: RouteTitle }) =>
  (root: Root): RouteTitle =>
    titles[root] ?? fixed('');

const onHomeTile =
  (...tiles: readonly TenantOptions['homeTiles'][]) =>
  (root: Root) =>
    root === 'T' && tiles.includes(tenant.homeTiles);

const badges = (root: Root) => (tenant.hidesBadgePeriodsIn.includes(root) ? 'BadgesByGroup' : 'BadgesByPeriod');
const goods = (root: Root) => (root === 'E' || (root === 'T' && tenant.hasExternalGoods) ? 'ExternalGoods' : 'Goods');
const login = (root: Root) => (root === 'V' ? tenant.loginScreenInV : 'LoginPhone');
const kudos = (root: Root) => fixed(root === 'T' ? tenant.kudosTitle : 'Başarının Dedikodusu');

/**
 * The full-screen routes of all three roots. "Splash" comes first because every start opens the first route. Menus,
 * links, notifications and the server rely on these names.
 */
const rows = {
  Splash: { roots: 'ETV', screen: 'Splash', title: 'application_name_1', header: 'hidden' },
  AccessUser: { roots: 'ETV', screen: 'AccessUser', title: 'navigation_access_user' },
  AllLeaderboard: { roots: 'T', screen: 'AllLeaderboard' },
  AppSelect: { roots: 'ETV', screen: 'AppSelect', title: 'app_select_title', header: 'hidden' },
  Arenas: { roots: 'TV', screen: 'Arenas', title: fixed('Arenalar') },
  Badges: { roots: 'ETV', screen: badges, title: 'my_badges', inMenu: true },
  BusinessGoalsStack: { roots: 'T', screen: 'BusinessGoals', title: 'bottom_tabs_achievements' },
  ChangePassword: {
    roots: 'ET',
    screen: 'ChangePassword',
    title: titleByRoot({ E: fixed('Şifre Değiştir'), T: 'navigation_change_password' }),
    inMenu: (root) => root === 'T' && !tenant.hidesPasswordInProfile,
  },
  ChangeScore: { roots: 'V', screen: 'ChangeScore', title: fixed('Talqora') },
  Combination: { roots: 'ET', screen: 'Combinations', title: fixed('Moda Haftası') },
  CombinationDetail: { roots: 'ET', screen: 'CombinationDetail', title: fixed('Detaylar') },
  CombinationDetailList: { roots: 'ET', screen: 'CombinationDetailList', title: fixed('Detay') },
  CombinationSearch: { roots: 'ET', screen: 'CombinationSearch', title: fixed('Arama') },
  CreateStory: { roots: 'V', screen: 'CreateStory', title: 'your_story', header: 'hidden', preventsBack: true },
  DataEntry: {
    roots: 'V',
    screen: 'DataEntry',
    title: 'floating_filed_header',
    inMenu: () => tenant.floatingButton === 'declare',
  },
  Documents: {
    roots: 'TV',
    screen: 'Documents',
    title: titleByRoot({ T: fixed('Dokümanlar'), V: 'navigation_documents' }),
  },
  DuelArenaLeaderboard: { roots: 'T', screen: 'DuelArenaLeaderboard', title: 'missions_tab_leaderboard' },
  DuelFriends: { roots: 'ETV', screen: 'DuelFriends', title: fixed('Düello') },
  DuelResult: { roots: 'ETV', screen: 'DuelResult', title: fixed('Düello Sonucu') },
  EvaluationDetail: { roots: 'T', screen: 'EvaluationDetail', title: fixed('Değerlendirmeler') },
  EvoPieDashboard: { roots: 'ETV', screen: 'EvoPieDashboard', title: 'navigation_detail' },
  EvoTrend: {
    roots: 'ETV',
    screen: 'EvoTrend',
    title: titleByRoot({ E: 'navigation_detail', T: 'navigation_detail', V: fixed('Detay') }),
    inMenu: () => tenant.hasPerformanceButton,
  },
  ExternalMarket: { roots: 'T', screen: 'ExternalMarket', title: fixed('Market') },
  FashionIcons: { roots: 'E', screen: 'FashionIconsDetail', title: fixed('Moda İkonları') },
  Feedback: {
    roots: 'ETV',
    screen: 'Feedback',
    title: titleByRoot({ E: fixed('Geri Bildirim'), T: 'navigation_feedback', V: fixed('Geri Bildirim') }),
  },
  FeedbackDetail: { roots: 'ETV', screen: 'FeedbackDetail', title: 'feedback_my' },
  FeedbackReply: { roots: 'ETV', screen: 'FeedbackReply', title: 'feedback_reply' },
  Feeds: { roots: 'ETV', screen: 'Feeds', title: 'news_feed' },
  ForgotPassword: { roots: 'ETV', screen: 'ForgotPassword', title: fixed('') },
  Forms: {
    roots: 'ET',
    screen: 'Forms',
    title: titleByRoot({ E: fixed('Quiz'), T: fixed('Oyna Kazan') }),
    inMenu: onHomeTile('campaigns', 'whispers'),
  },
  // The second app of one tenant asks its managers for advice instead of sending feedback.
  GiveAdvice: { roots: 'T', screen: 'Feedback', title: fixed('Tavsiye Ver') },
  Goods: {
    roots: 'ETV',
    screen: goods,
    title: titleByRoot({ E: fixed(''), T: 'my_goods', V: 'my_goods' }),
    // Leaves room for the balances on the right.
    titleAlign: (root) => (root === 'V' ? undefined : 'left'),
  },
  GradingPerformance: {
    roots: 'V',
    screen: 'GradingPerformance',
    title: fixed('Grading Performansı'),
    inMenu: () => tenant.floatingButton === 'grade',
  },
  Help: { roots: 'ETV', screen: 'Help', title: 'help' },
  Journey: { roots: 'T', screen: 'Journey', title: 'navigation_journey', header: 'inverted' },
  Journies: {
    roots: 'T',
    screen: 'Journies',
    title: 'navigation_journey',
    header: 'inverted',
    inMenu: () => tenant.homeBlocks.some((block) => block === 'journeys'),
  },
  Kudos: { roots: 'TV', screen: 'Kudos', title: kudos, inMenu: onHomeTile('campaigns', 'whispers', 'kudosAndBadges') },
  KudosLeaderboard: { roots: 'TV', screen: 'KudosLeaderboard', title: fixed('Liderlik Tablosu') },
  KudosResult: { roots: 'TV', screen: 'KudosResult', title: fixed('Gelen Takdirler') },
  Leaderboard: { roots: 'ETV', screen: 'MissionLeaderboard' },
  LeaderboardMissionDetail: { roots: 'T', screen: 'LeaderboardMissionDetail', title: fixed('Sahanın Yıldızları') },
  LeaderboardMissions: {
    roots: 'T',
    screen: 'LeaderboardMissions',
    title: fixed('Sahanın Yıldızları'),
    inMenu: onHomeTile('campaigns'),
  },
  LeaderboardSearch: { roots: 'ETV', screen: 'LeaderboardSearch', title: 'menu_search', header: 'hidden' },
  Licenses: { roots: 'ETV', screen: 'Licenses', title: 'licences', inMenu: () => !tenant.hidesLegal },
  Login: { roots: 'ETV', screen: login, title: 'login_header_title', header: 'hidden' },
  LoginMail: { roots: 'T', screen: 'LoginMail', title: 'login_header_title', header: 'hidden' },
  LoginSSO: { roots: 'T', screen: 'LoginSSO', title: 'login_header_title', header: 'hidden' },
  LoginUsername: { roots: 'ET', screen: 'LoginUsername', title: 'login_header_title', header: 'hidden' },
  LoginVantrel: { roots: 'T', screen: 'LoginVantrel', title: 'login_header_title', header: 'hidden' },
  Main: { roots: 'ETV', screen: 'Main', header: 'hidden' },
  Market: { roots: 'ETV', screen: (root) => (root === 'E' ? 'ExternalMarket' : 'Market'), title: fixed('Market') },
  MarketInterlink: { roots: 'T', screen: 'MarketInterlink', title: fixed('Market') },
  MissionDetail: { roots: 'ETV', screen: 'MissionDetail' },
  MonthlyPerformance: {
    roots: 'V',
    screen: 'MonthlyPerformance',
    title: fixed('Aylık Performans'),
    inMenu: () => tenant.floatingButton === 'menus',
  },
  MyFeedback: { roots: 'ETV', screen: 'MyFeedback', title: 'feedback_my' },
  MyVotes: { roots: 'ET', screen: 'MyVotes', title: fixed('Oyladıklarım') },
  NewSurvey: { roots: 'ET', screen: 'NewSurvey', title: fixed('Anket') },
  Notifications: { roots: 'ETV', screen: 'Notifications', title: 'notifications', inMenu: true },
  NotificationSettings: { roots: 'ETV', screen: 'NotificationSettings', title: 'notification_settings', inMenu: true },
  PDFView: { roots: 'TV', screen: 'PDFView', title: fixed('Detay') },
  Policies: {
    roots: 'ETV',
    screen: (root) => (root === 'V' ? 'ElectronicsPolicies' : 'Policies'),
    title: 'contracts',
    inMenu: () => !tenant.hidesPolicies,
  },
  PrizeList: { roots: 'ETV', screen: 'PrizeList', title: 'missions_tab_prizes' },
  Profile: {
    roots: 'ETV',
    screen: (root) => (root === 'T' ? 'TabbedProfile' : 'Profile'),
    title: 'my_profile',
    inMenu: true,
  },
  Puzzle: { roots: 'T', screen: 'Puzzle', title: fixed('Tılsımlı Puzzle') },
  Quiz: { roots: 'ETV', screen: 'Quiz', title: fixed('Quiz'), header: 'flat', preventsBack: true },
  QuizInfo: {
    roots: 'ETV',
    screen: 'QuizInfo',
    title: titleByRoot({ E: 'navigation_detail', T: 'navigation_detail', V: fixed('Bilgiler') }),
  },
  QuizLeaderboard: { roots: 'ETV', screen: 'QuizLeaderboard', title: fixed('Liderlik Tablosu') },
  QuizResult: { roots: 'ETV', screen: 'QuizResult', title: 'navigation_quiz_result', preventsBack: true },
  QuizRewards: { roots: 'ETV', screen: 'QuizRewards', title: 'missions_tab_prizes' },
  ResetPassword: { roots: 'ETV', screen: 'ResetPassword', title: 'login_fields_new_password', header: 'hidden' },
  ScoreTransactions: { roots: 'ETV', screen: 'ScoreTransactions', title: 'menu_my_transactions' },
  SendKudos: { roots: 'TV', screen: 'SendKudos', title: kudos },
  Settings: { roots: 'ETV', screen: 'Settings', title: 'settings' },
  ShareCombination: { roots: 'ET', screen: 'ShareCombination', title: fixed('Kombinimi Paylaş') },
  Specification: { roots: 'ET', screen: 'Specification', title: fixed('Katılım Koşulları') },
  StartDuel: { roots: 'ETV', screen: 'StartDuel', title: fixed('Düello'), inMenu: onHomeTile('campaigns') },
  StartDuelDetail: { roots: 'ETV', screen: 'StartDuelDetail', title: fixed('Düello') },
  StartQuiz: {
    roots: 'ETV',
    screen: 'StartQuiz',
    title: titleByRoot({ E: 'navigation_detail', T: fixed('Test Detay'), V: fixed('Test Detay') }),
    preventsBack: true,
  },
  StartStory: { roots: 'T', screen: 'StartStory', title: 'main_journey_title', header: 'inverted' },
  Survey: { roots: 'T', screen: 'Survey', title: fixed('Devidi'), inMenu: onHomeTile('campaigns') },
  Teammates: { roots: 'ETV', screen: 'Teammates', title: fixed('Takım') },
  Tenant: { roots: 'ET', screen: 'Tenant', title: 'application_name_1', header: 'hidden' },
  TermsConditions: { roots: 'ETV', screen: 'TermsConditions', title: 'terms_conditions' },
  Tips: { roots: 'ETV', screen: 'Tips', title: 'my_tips' },
  TransactionDetail: { roots: 'ETV', screen: 'TransactionDetail', title: 'menu_my_transactions' },
  UserCompare: { roots: 'ETV', screen: 'UserCompare', title: 'compare' },
  UserProfile: { roots: 'ETV', screen: 'UserProfile', title: 'colleague_profile', header: 'untitled' },
  ViewDuelRequest: { roots: 'ETV', screen: 'ViewDuelRequest', title: fixed('Düello') },
  Walkthrough: {
    roots: 'T',
    screen: () => tenant.walkthrough,
    title: 'walkthrough_title_1',
    header: 'hidden',
  },
  WebPage: { roots: 'ETV', screen: 'WebPage' },
  Wheel: { roots: 'T', screen: 'Wheel', title: fixed('Tılsımlı Çark') },
} as const satisfies { readonly [R in keyof ReactNavigation.RootParamList]?: Row };

export type FullScreenRoute = keyof typeof rows;

type NameIn<S> = S extends (root: Root) => infer Name ? Name : S;
/** The screens of routes and tabs. Each `feature.ts` lists the ones that it provides. */
export type ScreenName =
  Exclude<NameIn<(typeof rows)[FullScreenRoute]['screen']>, 'Main'> | 'Home' | 'Missions' | 'UserVote';

export interface Route {
  name: FullScreenRoute;
  screen: ScreenName | 'Main';
  /** Returns the title in the current language, or undefined if the screen sets its own. */
  title: () => string | undefined;
  titleAlign?: 'left';
  header: HeaderVariant;
  preventsBack: boolean;
  inMenu: () => boolean;
}

const valueFor = <V>(value: PerRoot<V>, root: Root): V =>
  typeof value === 'function' ? (value as (root: Root) => V)(root) : value;

export const textOfTitle = (title: RouteTitle): string => (typeof title === 'string' ? t(title) : title.fixed);

/** Returns the routes of a root, the initial one first. */
export function routesAt(root: Root): Route[] {
  return Object.entries<Row>(rows)
    .filter(([, { roots }]) => roots.includes(root))
    .map(([name, { screen, title, titleAlign, header = 'default', preventsBack = false, inMenu = false }]) => ({
      name: name as FullScreenRoute,
      screen: valueFor(screen, root) as Route['screen'],
      title: () => (title === undefined ? undefined : textOfTitle(valueFor(title, root))),
      titleAlign: valueFor(titleAlign, root),
      header,
      preventsBack,
      inMenu: () => valueFor(inMenu, root),
    }));
}
