/** A list that other components can scroll. */
export interface Scrollable {
  scrollTo(to: { y: number; animated?: boolean }): void;
  scrollToEnd(options?: { animated?: boolean }): void;
}

/** Keys under which the app stores data on the device. If one changes, the app no longer finds its old data. */
const storedKeys = {
  // in `secureStore`
  AccessToken: 'KEY_ACCESS_TOKEN',
  ClientCredential: 'KEY_ClIENT_CREDENTIAL',
  UserName: 'KEY_USERNAME',
  UserGsm: 'KEY_USER_GSM',

  // in `keyValueStore`
  IsUserLogin: 'KEY_IS_LOGIN',
  IsLoginWithSSO: 'KEY_IS_LOGIN_WITH_SSO',
  /** Also in `syncStore`. */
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

  // in `syncStore`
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
} as const;

const tokenRequests = {
  GrantType: 'phone_number_token',
  GrantTypeEmail: 'email_token',
  GrantTypePassword: 'password',
  GrantTypeRefresh: 'refresh_token',
  GrantTypeCredential: 'client_credentials',
  Scope: 'pexa_id pexa_ad pres offline_access',
} as const;

const actionTypes = {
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
} as const;

const serverNames = {
  /** Fields of the signed-in user that the app writes. The three switches are also stored keys. */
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

/** Reset when the user signs out. */
const sessionFlags = {
  isAdminAccount: false,
  imageChanged: false,
  imageChangedDrawer: false,
  /** The app that the user has switched to. */
  activeAppId: null as number | null,
  /** The id of the user who has signed in, also while they impersonate another. */
  signedInAs: undefined as string | undefined,
  /** The app and the user that this session has switched to. Renewing the token sends the same values. */
  acrValues: null as string | null,
  showTour: false,
};

/** Lists register themselves here when they mount. They don't belong to a session. */
const references = {
  scrollRef: null as Scrollable | null,
  /** No screen uses this yet, but other programs may. */
  leaderboardRef: null as Scrollable | null,
};

/**
 * Names that screens share, and the few flags that must be shared although each screen has a store of its own. Changes
 * cause no render: read flags on focus, in an epic or while rendering.
 */
export const systemConst = {
  ...storedKeys,
  ...tokenRequests,
  ...actionTypes,
  ...serverNames,
  ...sessionFlags,
  ...references,
};

export function resetSessionFlags(): void {
  Object.assign(systemConst, sessionFlags);
}
