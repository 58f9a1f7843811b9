/** What the drawer, the home screens and the leaderboards move a list with. */
export interface Scrollable {
  scrollTo(to: { y: number; animated?: boolean }): void;
  scrollToEnd(options?: { animated?: boolean }): void;
}

/** Names that this application writes to the device and to the server. Stored data depends on them. */
const names = {
  // secure store
  AccessToken: 'KEY_ACCESS_TOKEN',
  ClientCredential: 'KEY_ClIENT_CREDENTIAL',
  UserName: 'KEY_USERNAME',
  UserGsm: 'KEY_USER_GSM',

  // asynchronous key-value store
  IsUserLogin: 'KEY_IS_LOGIN',
  IsLoginWithSSO: 'KEY_IS_LOGIN_WITH_SSO',
  /** Also in the synchronous store. */
  hasUnreadNotification: 'SYSTEM/HASUNREADNOTIFICATION',
  IsShowDevidiDescription: 'SYSTEM/ISSHOWDEVIDITOOLTIP',
  DevidiFormId: 'SYSTEM/DEVIDIFORMID',
  IsShowPolicy: 'SYSTEM/IsShowPolicy',
  IsUserJourneyVisit: 'SYSTEM/ISUSERJOURNEYVISIT',
  MostValuableParties: 'SYSTEM/MOSTVALUABLEPARTYCOUNT',
  MostValuableMonth: 'SYSTEM/MOSTVALUABLEPARTYMONTH',
  showTropy: 'SYSTEM/SHOWTROPY',
  /** Also the type of an action. */
  IsClickOnBestButton: 'SYSTEM/ISCLICKONBESTBUTTON',
  IsShowAnimation: 'SYSTEM/ISSHOWANIMATION',
  notificationList: 'notificationList',

  // synchronous key-value store
  IsShowTooltip: 'SYSTEM/ISSHOWTOOLTIP',
  missions: 'missions',
  lastTransactionTime: 'SYSTEM/LASTTRANSACTIONTIME',
  challengetopics: 'challengetopics',
  businessgoals: 'businessgoals',
  businessgoalsmission: 'businessgoalsmission',
  businessgoalsowner: 'businessgoalsowner',
  unreadFeedbackList: 'unreadFeedbackList',
  feedbacklist: 'feedbacklist',
  feedbacklist_read: 'feedbacklist_read',
  specificaions: 'specificaions',

  // token requests
  GrantType: 'phone_number_token',
  GrantTypeEmail: 'email_token',
  GrantTypePassword: 'password',
  GrantTypeRefresh: 'refresh_token',
  GrantTypeCredential: 'client_credentials',
  Scope: 'pexa_id pexa_ad pres offline_access',

  // types of the application's own actions
  StartClientCredential: 'SYSTEM/STARTCLIENTCREDENTIAL',
  SetMenuItems: 'SYSTEM/SETMENUITEMS',
  SetShowTooltip: 'SYSTEM/SETSHOWTOOLTIP',
  setActiveLeaderboard: 'SYSTEM/SETACTIVELEADERBOARD',
  IsShowBestTable: 'SYSTEM/ISSHOWBESTTABLE',
  ErrorMessage: 'SYSTEM/ERRORMESSAGE',
  ActiveTour: 'SYSTEM/ACTIVETOUR',
  ActiveFilter: 'SYSTEM/ACTIVEFILTER',
  Query: 'SYSTEM/QUERY',
  ShowCardDetail: 'SYSTEM/SHOWCARDDETAIL',
  CardDetail: 'SYSTEM/CARDDETAIL',
  ActivePointStatus: 'SYSTEM/ACTIVEPOINTSTATUS',
  ActiveRegion: 'SYSTEM/ACTIVEREGION',
  ActiveCity: 'SYSTEM/ACTIVECITY',
  ActiveParamActivity: 'SYSTEM/ACTIVEPARAMACTIVITY',
  ActiveRegionPartyUId: 'SYSTEM/ACTIVEREGIONPARTYUID',
  ActiveCityPartyUId: 'SYSTEM/ACTIVECITYPARTYUID',
  LoadCurrentUserCategories: 'SYSTEM/LOADCURRENTUSERCATEGORIES',
  ActivePeriodDefinationId: 'SYSTEM/ACTIVEPERIODDEFINATIONID',
  LoadCurrentUserManagers: 'SYSTEM/LOADCURRENTUSERCMANAGERS',
  SetActiveManager: 'SYSTEM/SETACTIVEMANAGER',
  SetActiveTransactionValues: 'SYSTEM/SETACTIVITYTRANSACTIONVALUES',
  ConversationText: 'SYSTEM/CONVERSATIONTEXT',
  ShowTeamMembers: 'SYSTEM/SHOWTEAMMEMBERS',
  ActiveSheetButton: 'SYSTEM/ACTIVESHEETBUTTON',

  /** Fields of the signed-in user that this application writes; the three switches are also stored keys. */
  UserFields: {
    MissionNotification: 'MissionNotification',
    SystemNotification: 'SystemNotification',
    RewardNotification: 'RewardNotification',
    ThirdPartyToken: 'ThirdPartyToken',
    Token: 'Token',
    Device: 'Device',
    Android: 'Android',
    iOS: 'iOS',
  },
  versionInfo: { UnsupportedVersion: 100001, OptionalVersion: 1000002 },
} as const;

/** What belongs to the person who is signed in. */
const sessionFlags = {
  isAdminAccount: false,
  imageChanged: false,
  imageChangedDrawer: false,
  /** The application that the person has switched to. */
  activeAppId: null as number | null,
  /** Who has signed in, also while they act as somebody else. */
  signedInAs: undefined as string | undefined,
  /** What the session was started with: another application, another person. Its token is renewed with the same. */
  acrValues: null as string | null,
  /** The guided tour may start. */
  showTour: false,
};

/** No session owns them; lists put themselves in when they mount. */
const references = {
  scrollRef: null as Scrollable | null,
  leaderboardRef: null as Scrollable | null,
};

/**
 * Names that screens share, and the few flags that they must share although each has a store of its own. Nothing
 * tells when a flag changes: read it on focus, in a pipeline or while drawing.
 */
export const systemConst = { ...names, ...sessionFlags, ...references };

/** The next person on this device starts without the flags of the last one. */
export function resetSessionFlags(): void {
  Object.assign(systemConst, sessionFlags);
}
