import type { NavigationProp, RouteProp } from '@react-navigation/native';
import type { Form } from '../../data/records';
import type {
  LeaderboardMissionDetailParams,
  MissionDetailParams,
  PrizeListParams,
} from '../screens/mission-detail/params';

/** A screen's own file holds the type of its parameters; until a screen has one, anything goes. */
type Params = object | undefined;

export interface SplashParams {
  /** Starts again as another person or in another application. */
  acr_values?: string;
}
export interface MainParams {
  /** The server's verdict on this version of the application. */
  versionCode?: number | string | null;
}
export interface TenantParams extends MainParams {
  appInfo?: { ImageUrl?: string };
}
export interface WalkthroughParams extends MainParams {
  /** Introduces this application and then opens it. */
  appId?: string | number | null;
}
export interface QuizParams {
  /** From a link, which knows nothing but the form's id. */
  FormId?: string;
  formDetail?: Partial<Form>;
  formPartyStats?: readonly object[];
}
export interface StartQuizParams {
  formId?: string | number;
  formUType?: string;
}
export interface ViewDuelRequestParams {
  Form: Form;
}

/** Full-screen routes and what they are opened with. */
export interface RouteParams {
  Splash: SplashParams | undefined;
  AccessUser: Params;
  AllLeaderboard: Params;
  AppSelect: MainParams | undefined;
  Arenas: Params;
  Badges: Params;
  BusinessGoalsStack: Params;
  ChangePassword: Params;
  ChangeScore: Params;
  Combination: Params;
  CombinationDetail: Params;
  CombinationDetailList: Params;
  CombinationSearch: Params;
  CreateStory: Params;
  DataEntry: Params;
  Documents: Params;
  DuelArenaLeaderboard: Params;
  DuelFriends: Params;
  DuelResult: Params;
  EvaluationDetail: Params;
  EvoPieDashboard: Params;
  EvoTrend: Params;
  ExternalMarket: Params;
  FashionIcons: Params;
  Feedback: Params;
  FeedbackDetail: Params;
  FeedbackReply: Params;
  Feeds: Params;
  ForgotPassword: Params;
  Forms: Params;
  GiveAdvice: Params;
  Goods: Params;
  GradingPerformance: Params;
  Help: Params;
  Journey: Params;
  Journies: Params;
  Kudos: Params;
  KudosLeaderboard: Params;
  KudosResult: Params;
  Leaderboard: Params;
  LeaderboardMissionDetail: LeaderboardMissionDetailParams | undefined;
  LeaderboardMissions: Params;
  LeaderboardSearch: Params;
  Licenses: Params;
  Login: MainParams | undefined;
  LoginMail: MainParams | undefined;
  LoginSSO: Params;
  LoginUsername: MainParams | undefined;
  LoginVantrel: MainParams | undefined;
  Main: MainParams | undefined;
  Market: Params;
  MarketInterlink: Params;
  MissionDetail: MissionDetailParams | undefined;
  MonthlyPerformance: Params;
  MyFeedback: Params;
  MyVotes: Params;
  NewSurvey: Params;
  Notifications: Params;
  NotificationSettings: Params;
  PDFView: Params;
  Policies: Params;
  PrizeList: PrizeListParams | undefined;
  Profile: Params;
  Puzzle: Params;
  Quiz: QuizParams;
  QuizInfo: Params;
  QuizLeaderboard: Params;
  QuizResult: Params;
  QuizRewards: Params;
  ResetPassword: Params;
  ScoreTransactions: Params;
  SendKudos: Params;
  Settings: Params;
  ShareCombination: Params;
  Specification: Params;
  StartDuel: Params;
  StartDuelDetail: Params;
  StartQuiz: StartQuizParams;
  StartStory: Params;
  Survey: Params;
  Teammates: Params;
  Tenant: TenantParams;
  TermsConditions: Params;
  Tips: Params;
  TransactionDetail: Params;
  UserCompare: Params;
  UserProfile: Params;
  ViewDuelRequest: ViewDuelRequestParams;
  Walkthrough: WalkthroughParams | undefined;
  WebPage: Params;
  Wheel: Params;
}

/** The tabs of "Main". */
export interface TabParams {
  Missions: Params;
  BusinessGoals: Params;
  Index: MainParams | undefined;
  Market: Params;
  UserVote: Params;
  Forms: Params;
  Duels: Params;
  Feeds: Params;
  Kudos: Params;
  Profile: Params;
  Transaction: Params;
}

// Mapped types, because the navigation library refuses interfaces as lists of routes.
export type RouteList = { [R in keyof RouteParams]: RouteParams[R] };
type Opened = RouteList & { [R in Exclude<keyof TabParams, keyof RouteParams>]: TabParams[R] };

/** What the navigator gives a screen. */
export interface ScreenProps<R extends keyof Opened> {
  navigation: NavigationProp<Opened, R>;
  route: RouteProp<Opened, R>;
}

// Types `useNavigation` and the navigation container everywhere, also where the shell is not imported.
declare global {
  // eslint-disable-next-line @typescript-eslint/no-namespace -- the form that the navigation library looks for
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- an interface can be extended, a type not
    interface RootParamList extends Opened {}
  }
}
