// No screen uses these yet, but other programs may.
import { of } from 'rxjs';
import { settings } from '#/config/settings';
import type { ActionRecord } from '../core/actions';
import type { Call } from '../core/calls';
import { asQuery, get, getList, getPage, patch, post, wholePayload, withOptions } from '../core/calls';
import { actionOnly, defineDomain, setter } from '../core/domain';
import { handle_successPaged, handle_successPagedList, on, onKeyed, reducer } from '../core/reducers';
import { providesTags } from '../core/tags';
import type {
  Activity,
  ActivityTransaction,
  BusinessGoalPeriod,
  DuelInvitation,
  Evaluation,
  Form,
  FormGroup,
  FormPartyStat,
  FormQuestion,
  FormStatSummary,
  GroupedPageEntry,
  Id,
  LeaderboardEntry,
  ManuelTransaction,
  Mission,
  MissionBehaviour,
  MissionGroup,
  MissionPrizeScore,
  OrderTransaction,
  PagedResult,
  PeriodBadges,
  QuestionUserAnswer,
  Result,
  RewardDefinition,
  RewardGroup,
  RewardLevel,
  RewardTransaction,
  ScoreInfo,
  SurveyStatistic,
  TrendPoint,
  UserReward,
} from '../records';
import {
  handle_successActivityTransactions,
  handle_successForms,
  handle_successMissions,
  handle_successRewards,
} from './handlers';
import { orCurrentUser } from './orCurrentUser';
import * as evaluations from './evaluations';
import * as forms from './forms';
import * as formStatistics from './formStatistics';
import * as kudos from './kudos';
import * as missions from './missions';
import * as rewards from './rewards';
import * as transactions from './transactions';

/**
 * Filter shared by the two dashboard calls in `api`. Each field is optional and both calls also
 * accept no payload, so an unfiltered request is a normal case. The field names have to equal the
 * words in the `dashboard` string below, because a word without an equals sign names both the
 * query parameter and the payload field. The call for
 * `/api/Activities/ActivityTransactions/Dashboard` adds `activityUId` and `parentGroupUId` both to
 * this type and to its query string, and a further filter needs the same two edits.
 */
interface DashboardQuery {
  periodValue?: Id;
  beginTime?: string;
  endTime?: string;
}
/**
 * `FormId` is required because it fills the `{FormId}` placeholder in the path of both survey
 * statistics calls. The other two fields travel in the query string through `surveyQuery`. For
 * example, `FormId` 7 with `QuestionId` 3 asks for `/api/Forms/7/SurveyStatistics` with
 * `questionId=3`, and the variant for the current user puts the same 7 into its own path.
 */
interface SurveyQuery {
  FormId: Id;
  QuestionId?: Id;
  Expand?: string;
}
/**
 * `missionId` goes into the path, and the other three fields go into the query string of both task
 * trend calls. The call for the current user takes this type as it is, while the manager's call
 * adds `partyUId`, which fills the user's place in the path. The two query strings name the same
 * three parameters in a different order, so a field added here has to be added to both.
 */
interface TrendQuery {
  missionId: Id;
  missionNodeId?: Id;
  periodType?: string;
  periodCount?: number;
}
/**
 * `teamId` is required because both variants of the request need it: the team's request has it in
 * the path, and the member's request sends it as `managedPartyUId`. `userUId` is optional and its
 * presence selects the variant, so a caller that wants the whole team leaves it out.
 */
interface UsageRequestsQuery {
  teamId: string;
  userUId?: string;
}

// `core/calls.ts` explains the notation of query strings.
const dashboard = 'periodValue beginTime endTime';
/**
 * The name before each equals sign is the query parameter the server receives, and the name after
 * it is the payload field it is read from. With `QuestionId` 12 the parameter becomes
 * `questionId=12`. The mapping is needed because the fields start with a capital and the
 * parameters do not. `FormId` is missing here on purpose of the path, which already carries it.
 * Both survey calls share this string, so a change affects the statistics of the form and those of
 * the current user alike.
 */
const surveyQuery = 'questionId=QuestionId expand=Expand';

/** Loads the usage requests of a team, or of one member. */
function usageRequests(kind: 'Badges' | 'Goods'): Call<UsageRequestsQuery, UserReward[]> {
  // `${kind}` is replaced at once by the template literal, whereas `{userUId}` has no dollar sign
  // and stays in the text as a placeholder for the payload. With `Badges` the path is
  // `/api/Users/{userUId}/Badges/UsageRequest` until a payload supplies the user. Writing
  // `${userUId}` instead would refer to a variable that does not exist here. The team is passed in
  // the query string, since this path has no place for it.
  const ofMember = getList<UsageRequestsQuery, UserReward>(
    `/api/Users/{userUId}/${kind}/UsageRequest`,
    'managedPartyUId=teamId!',
  );
  // The team is part of the path here, so no query string is given. Both calls are built once for
  // each `kind`, when `api` is created, and are then reused for every payload. For `Goods` the
  // path template is `/api/Teams/{teamId}/Goods/UsageRequest`.
  const ofTeam = getList<UsageRequestsQuery, UserReward>(`/api/Teams/{teamId}/${kind}/UsageRequest`);
  // The variant is chosen anew for each payload. The test is for truthiness, so an empty `userUId`
  // counts as absent and selects the team, just like undefined. For `Badges`, team T1 with user U5
  // goes to `/api/Users/U5/Badges/UsageRequest` with `managedPartyUId=T1`, while team T1 alone
  // goes to `/api/Teams/T1/Badges/UsageRequest`. Both variants return a list of `UserReward`, so
  // the reducer that stores the result need not know which one ran.
  return asQuery((payload) => (payload.userUId ? ofMember : ofTeam)(payload));
}

/**
 * Building this table sends nothing; each entry is a call that waits for its payload. The first
 * type argument is the payload and the second the response, and a payload type that includes void
 * may be left out. An empty pair of braces takes the payload itself, so `getCurrentUserLastForm`
 * with 42 asks for `/api/Users/Current/FormDefinitions/42/LastForm`. Braces with a name take that
 * field of an object payload. Responses typed unknown have no record type here, so their readers
 * must check the shape themselves. The domain below links actions to these calls and to calls of
 * the neighbouring modules.
 */
export const api = {
  getActivityGroupsWithTypes: get<void, unknown>('/api/Activities/Groups'),
  getTopActivityPreview: get<{ topActivityCount?: number } | void, unknown>(
    '/api/MyMechanic/ActivityPreview',
    'topActivityCount',
  ),
  getRecognitionActivities: get<void, unknown>('/api/GetRecognitionActivities'),
  getCurrentRecognitions: get<void, unknown>('/api/GetCurrentUserRecognitions'),
  getActivitiesActivityTransactionDashboard: get<
    (DashboardQuery & { activityUId?: string; parentGroupUId?: string }) | void,
    unknown
  >('/api/Activities/ActivityTransactions/Dashboard', `${dashboard} activityUId parentGroupUId`),
  getActivityTransactionDashboard: get<DashboardQuery | void, unknown>(
    '/api/ActivityTransactions/Dashboard',
    dashboard,
  ),

  getCurrentUserEvaluationsParamName: getList<string, Evaluation>('/api/Users/Current/Evaluations/{}'),
  getCurrentUserEvaluationCancellationRate: get<void, unknown>('/api/Users/Current/Evaluations/CancellationRate'),
  getCurrentUserActivityPartiesTrend: getList<evaluations.ActivityTrendQuery, TrendPoint>(
    '/api/Users/Current/ActivityParties/{activityUId}/Trend',
    evaluations.trend,
  ),
  getCurrentUserActivityPartiesLeaderboard: getList<evaluations.ActivityLeaderboardQuery, LeaderboardEntry>(
    '/api/Users/Current/ActivityParties/{activityUId}/Leaderboard',
    evaluations.leaderboard,
  ),

  getFormGroups: getList<string, FormGroup>('/api/FormGroups', 'formUType={}!'),
  getCurrentUserLastForm: get<Id, Form>('/api/Users/Current/FormDefinitions/{}/LastForm'),
  getSurveyStatistics: getList<SurveyQuery, SurveyStatistic>('/api/Forms/{FormId}/SurveyStatistics', surveyQuery),
  getCurrentUserSurveyStatistics: getList<SurveyQuery, SurveyStatistic>(
    '/api/Users/Current/Forms/{FormId}/SurveyStatistics',
    surveyQuery,
  ),

  getDuelInvitations: providesTags(getList<void, DuelInvitation>('/api/Duel/Invitations'), 'duels'),
  createDuelForm: post<object, Result>('/api/Duel/Invitations', wholePayload),
  joinDuelPool: post<object, Result<FormPartyStat[]>>('/api/Duel/Pools/Join', wholePayload),
  getCurrentUserFormStatSummaries: getList<{ FormUType?: string } | void, FormStatSummary>(
    '/api/Users/Current/FormStatSummary',
    'formUType=FormUType',
  ),
  getCurrentUserLevelFormStatAverage: get<Id, unknown>('/api/Users/Current/AverageLevelFormStat', 'scoreTypeId={}!'),
  getTeammateUserFormStatSummaries: getList<formStatistics.TeammateQuery & { FormUType?: string }, FormStatSummary>(
    '/api/Teammates/{UserUId}/FormStatSummary',
    'formUType=FormUType',
  ),
  getCurrentUserChapterSummaries: get<Id, unknown>('/api/Users/Current/Chapters/CompletionStats', 'storyId={}!'),
  getTeammateUserChapterSummaries: get<formStatistics.TeammateQuery & { storyId: Id }, unknown>(
    '/api/Teammates/{UserUId}/Chapters/CompletionStats',
    'storyId!',
  ),

  getMissionGroups: getList<string, MissionGroup>('/api/MissionGroups', 'missionUType={}! expand:DefinitionCount'),
  getCurrentUserAchievements: getPage<missions.MissionsQuery | void, Mission>(
    '/api/Users/Current/Achievements',
    missions.missionsQuery,
  ),
  getCurrentUserHomeMissionDetail: get<missions.MissionQuery, Mission>(
    '/api/Users/Current/Missions/{id}',
    'expand=Expand',
  ),
  getMissionRelationParties: get<{ managedPartyUId: string; missionId: Id; level?: Id; partyUType?: string }, unknown>(
    '/api/Teams/{managedPartyUId}/Missions/{missionId}',
    'level partyUType',
  ),
  getCurrentUserTaskTrends: get<TrendQuery, unknown>(
    '/api/Users/Current/Missions/{missionId}/TaskTrends',
    'missionNodeId periodType periodCount',
  ),
  getCurrentManagerUserTaskTrends: get<TrendQuery & { partyUId: string }, unknown>(
    '/api/Users/{partyUId}/Missions/{missionId}/TaskTrends',
    'missionNodeId periodCount periodType',
  ),
  getMissionTaskLeaderboard: getList<missions.TaskQuery, LeaderboardEntry>(
    '/api/Missions/{missionId}/TaskLeaderboard',
    'missionNodeId=nodeId! missionTaskId=taskId!',
  ),
  getMissionRelationNodeLeaderboard: get<missions.NodeQuery & { managedPartyUId?: string }, unknown>(
    '/api/Missions/{missionId}/NodeLeaderboard/OrganizationType',
    'missionNodeId=nodeId! managedPartyUId',
  ),
  getMissionRelationTaskValues: get<missions.NodeQuery & { referencePartyUId?: string }, unknown>(
    '/api/Missions/{missionId}/TaskValues',
    'missionNodeId=nodeId! referencePartyUId',
  ),

  getCommissionGroups: getList<void, RewardGroup>('/api/RewardGroups/Commission', 'expand:ChildrenInfo'),
  getPartyRemainingBalance: getList<string, ScoreInfo>('/api/Parties/{}/RemainingBalance'),
  confirmUserRewardRequest: patch<rewards.UsageRequest, Result>('/api/UserRewards/ConfirmRequest', wholePayload),
  cancelUserRewardRequest: patch<rewards.UsageRequest, Result>('/api/UserRewards/CancelRequest', wholePayload),
  getBadgeUsageRequest: usageRequests('Badges'),
  getGoodsUsageRequest: usageRequests('Goods'),
  getCurrentUserBadgeRequests: getList<void, UserReward>('/api/Users/Current/Badges/UsageRequest'),
  getCurrentUserGoodsRequests: getList<void, UserReward>('/api/Users/Current/Goods/UsageRequest'),
  getCurrentUserFavoriteRewards: getPage<(rewards.Paging & { type: string; groupId?: Id }) | void, RewardDefinition>(
    '/api/Users/Current/Rewards/Favourite',
    `? rewardUType=type! rewardGroupId=groupId ${rewards.pages}`,
  ),
  getUserCommissionsByGroup: orCurrentUser(
    getPage<rewards.GoodsQuery, UserReward>('/api/Users/{UserUId}/Commission', rewards.goodsQuery),
  ),
  getUserRewardScores: get<Id, unknown>('/api/Users/Current/UserReward/{}/Scores'),
  getUserRewardPeriodScores: get<{ reward: Id; user: string; periodValue: Id }, unknown>(
    '/api/Users/{user}/Rewards/{reward}/Scores',
    'periodValue!',
  ),
  getCurrentUserRewardPeriodScores: get<{ reward: Id; periodValue: Id }, unknown>(
    '/api/Users/Current/Rewards/{reward}/Scores',
    'periodValue!',
  ),

  getCompaniesRemainingBalance: getList<string, ScoreInfo>('/api/Companies/{}/RemainingBalance'),
};

/**
 * The codes come from the settings, so that they agree with the period ids used elsewhere in the
 * configuration, and they are read once, when the module loads. The names are Turkish for daily,
 * weekly and monthly. `loadCurrentUserBusinessGoals` hands out this same array each time, so code
 * that receives it must copy it before sorting or changing it; otherwise the change would show up
 * in later loads too.
 */
const businessGoalPeriods: BusinessGoalPeriod[] = [
  { Code: settings.dayPeriodId, Name: 'Günlük' },
  { Code: settings.weekPeriodId, Name: 'Haftalık' },
  { Code: settings.monthPeriodId, Name: 'Aylık' },
];

/** Makes the first group of the response the active one. */
const activateFirst = {
  // Destructuring takes the first group, which is undefined for an empty response. In that case no
  // action follows and the id that was active before stays in `activeCommissionGroupId`. For
  // groups with the ids 4 and 9, the setter is triggered with 4, and this happens again after each
  // load, replacing a choice made in between. The response has to be an array, as destructuring
  // null would throw. `actions` is declared further down, which works because this body runs only
  // after the module has loaded.
  thenDispatch: ([first]: RewardGroup[]): ActionRecord[] =>
    first ? [actions.setActiveCommissionGroupId.trigger(first.RewardGroupId)] : [],
};

/**
 * The first table maps action names to calls, the second holds plain setters, and the last one
 * overrides derived names. An `actionOnly` entry has no call linked to it here, though `slices`
 * may still store its result. The keys under `types` are constant names, not action names:
 * `loadCurrentUserEvaluationCancellationRate` is first given the constant
 * `LoadCurrentUserEvaluationCancellationRates`, and its type string is then found under that
 * constant. Keep the type strings letter for letter, because an action is recognised by exact
 * comparison. `loadUserInventory` and `loadCurrentUserInventory` share one call and differ only as
 * actions.
 */
const domain = defineDomain(
  'MYMECHANIC',
  {
    loadCurrentRecognitions: api.getCurrentRecognitions,
    loadRecognitionActivities: api.getRecognitionActivities,
    loadTopUserRecognition: actionOnly(),
    loadUserActivitiesByType: api.getActivityGroupsWithTypes,
    loadSearchActivityPreview: actionOnly(),
    LoadActivitiesActivityTransactionDashboard: api.getActivitiesActivityTransactionDashboard,
    LoadActivityTransactionDashboard: api.getActivityTransactionDashboard,

    /** Loads evaluations by their name. `loadCurrentUserParamEvaluations` loads those of the chart. */
    loadCurrentUserEvaluationsParam: api.getCurrentUserEvaluationsParamName,
    loadCurrentUserEvaluationCancellationRate: api.getCurrentUserEvaluationCancellationRate,
    loadCurrentUserActivityPartiesTrend: api.getCurrentUserActivityPartiesTrend,
    loadTeammateUserActivityTypeTrend: evaluations.api.getTeammateUserActivityTypeTrend,
    loadCurrentUserActivityPartiesLeaderboard: api.getCurrentUserActivityPartiesLeaderboard,
    loadTeammateUserActivityTypeLeaderboard: actionOnly<
      evaluations.ActivityLeaderboardQuery & { userUId: string },
      LeaderboardEntry[]
    >(),

    loadFormGroups: api.getFormGroups,
    loadSurveyStatistics: api.getSurveyStatistics,
    loadCurrentUserSurveyStatistics: api.getCurrentUserSurveyStatistics,
    loadCurrentUserLastForm: api.getCurrentUserLastForm,

    loadDuelRequests: formStatistics.api.getDuelRequests,
    loadDuelInvitations: api.getDuelInvitations,
    createDuelForm: api.createDuelForm,
    joinDuelPool: api.joinDuelPool,
    loadCurrentUserFormStatSummaries: api.getCurrentUserFormStatSummaries,
    loadTeammateUserFormStatSummaries: api.getTeammateUserFormStatSummaries,
    loadCurrentUserLevelFormStatAverage: api.getCurrentUserLevelFormStatAverage,
    loadCurrentUserChapterSummaries: api.getCurrentUserChapterSummaries,
    loadTeammateUserChapterSummaries: api.getTeammateUserChapterSummaries,

    loadRecognitionRankingList: actionOnly<unknown, unknown[]>(),

    loadMissionGroups: api.getMissionGroups,
    loadMissionBehaviours: missions.api.getMissionBehaviours,
    loadCurrentUserAchievements: api.getCurrentUserAchievements,
    loadMissionInfo: missions.api.getCurrentUserMissionDetail,
    // No request is sent, because the periods are fixed. `of` emits the array as soon as it is
    // subscribed to and then completes, so the entry has the same observable form as a real call
    // and its result reaches the `userBusinessGoals` slice in the way a server response would.
    // Returning the bare array would break that form.
    loadCurrentUserBusinessGoals: () => of(businessGoalPeriods),
    loadCurrentUserHomeMissionDetail: api.getCurrentUserHomeMissionDetail,
    loadCurrentUserTaskTrends: api.getCurrentUserTaskTrends,
    loadCurrentManagerUserTaskTrends: api.getCurrentManagerUserTaskTrends,
    loadMissionRelationParties: api.getMissionRelationParties,
    loadCurrentUserMissionTaskLeaderboard: actionOnly<missions.TaskQuery, LeaderboardEntry[]>(),
    loadMissionTaskLeaderboard: actionOnly<missions.TaskQuery, LeaderboardEntry[]>(),

    loadCommissionGroups: withOptions(api.getCommissionGroups, activateFirst),
    loadUserInventory: rewards.api.getUserInventory,
    loadCurrentUserInventory: rewards.api.getUserInventory,
    loadPartyRemainingBalance: api.getPartyRemainingBalance,
    loadCurrentLastUserBadgesByGroup: actionOnly<unknown, PeriodBadges[]>(),
    loadLastUserBadgesByGroup: actionOnly<unknown, PeriodBadges[]>(),
    confirmUserRewardRequest: api.confirmUserRewardRequest,
    cancelUserRewardRequest: api.cancelUserRewardRequest,
    loadBadgeUsageRequests: api.getBadgeUsageRequest,
    loadCurrentUserBadgeRequests: api.getCurrentUserBadgeRequests,
    loadGoodsUsageRequests: api.getGoodsUsageRequest,
    loadCurrentUserGoodsRequests: api.getCurrentUserGoodsRequests,
    loadTeammateUserRewardLevelParam: rewards.api.getTeammatesRewardLevelParam,
    loadUserGoods: rewards.api.getUserGoodsByGroup,
    loadCurrentUserFavouriteRewards: api.getCurrentUserFavoriteRewards,
    loadCurrentUserComissions: api.getUserCommissionsByGroup,

    loadUserFundrixTransactions: actionOnly<transactions.OrdersQuery, PagedResult<OrderTransaction>>(),
    LoadCompaniesRemainingBalance: api.getCompaniesRemainingBalance,
  },
  {
    setActiveActivitySpecialty: setter<string | null>(),
    setActiveActivityParentUId: setter<string | null>(),
    setActiveActivityUId: setter<string | null>(),
    setActivityUId: setter<string | null>(),
    setActivityIsBasis: setter<boolean>(),
    setActiveActivity: setter<Activity | null>(),
    setDeclaredParentActivityUId: setter<string | null>(),
    setDeclaredActivityUId: setter<string | null>(),
    setActivityTransactionResult: setter<unknown>(),
    setActiveOrderTyeLeaderboard: setter<string | null>(),
    setSummaryType: setter<number>(),

    setActiveParamEvaluationTypeId: setter<Id | null>(),
    setActiveParamEvaluationUId: setter<string | null>(),

    setActiveFormId: setter<Id | null>(),
    setUsableLifelines: setter<Record<string, number> | null>(),
    setShowDailyForms: setter<boolean>(),
    setRejoinForm: setter<boolean>(),
    setActiveQuestionId: setter<Id | null>(),
    setActiveQuestionOptionIds: setter<Id[]>(),
    setUserAnswer: setter<QuestionUserAnswer | null>(),

    setActiveChapterId: setter<Id | null>(),

    setActiveHomeMissionId: setter<Id | null>(),
    setActiveMission: setter<Mission | null>(),
    setIsTeamLeaderboard: setter<boolean>(),
    setTeamPartyUIdLeaderboard: setter<string | null>(),
    setCurrentUserMissions: setter<GroupedPageEntry<Mission>[]>(),
    setMissionList: setter<unknown>(),
    setActiveRelationPartyUId: setter<string | null>(),

    setActiveGoodsGroupIds: setter<Id[]>(),
    setActiveCommissionGroupId: setter<Id | null>(),
    setActiveUserCommissionStatus: setter<string | null>(),
    setActiveRewardUId: setter<string | null>(),

    setActiveTrendIndex: setter<number>(),
    setPageNumber: setter<number | null>(),
    setPageSize: setter<number | null>(),
    setActiveTrend: setter<boolean>(),
    setScoreTrendActive: setter<boolean>(),
    setActiveParamScoreId: setter<Id | null>(),
    setMinValue: setter<number | null>(),
    setMaxValue: setter<number | null>(),
  },
  {
    constants: {
      setActiveOrderTyeLeaderboard: 'SetActiveOrderTypeLeaderboard',
      loadCurrentUserEvaluationCancellationRate: 'LoadCurrentUserEvaluationCancellationRates',
      loadFormGroups: 'loadFormGroups',
      setTeamPartyUIdLeaderboard: 'SetActiveTeamPartyUId',
      setMissionList: 'ResetMissionList',
      loadCurrentUserComissions: 'LoadCurrentUserCommissions',
    },
    types: {
      SetActivityIsBasis: 'MYMECHANIC/SETACTIVVITYISBASIS',
      LoadCurrentUserEvaluationCancellationRates: 'MYMECHANIC/LOADCURRRENTUSEREVALUATIONCANCELLATIONRATES',
      LoadCommissionGroups: 'MYMECHNIC/LOADCOMMISSIONGROUPS',
      LoadCurrentUserBadgeRequests: 'MYMECHANIC/LOADCURENTUSERBADGEREQUESTS',
      LoadCurrentUserGoodsRequests: 'MYMECHANIC/LOADCURENTUSERGOODSREQUESTS',
      SetActiveUserCommissionStatus: 'MYMECHANIC/SETACTIVEUSERCOMMISSIONSSTATUS',
      SetPageNumber: 'MYMECHACNIC/SETPAGENUMBER',
      SetPageSize: 'MYMECHACNIC/SETPAGESIZE',
      LoadCompaniesRemainingBalance: 'MYMECHANIC/LOADCOMPANYREMAININGBALANCE',
    },
    epicNames: { loadCurrentUserComissions: 'loadCurrentUserCommissions' },
  },
);
/**
 * `consts` is left out of this destructuring because it is extended below before it is exported.
 * The callback in `activateFirst` reads `actions` from here, so nothing may call it before this
 * line has run. One epic has a name that differs from its action: through `epicNames`, the epic of
 * `loadCurrentUserComissions` is called `loadCurrentUserCommissions`, while the action keeps its
 * own spelling.
 */
export const { actions, epics } = domain;

/**
 * The constants of the domain are spread first, so an entry written by hand below would silently
 * replace a generated one with the same name. Check for such a clash before adding a line. The
 * additions are plain strings without a trigger. `LoadActivityGroupsWithTypes`, for instance, does
 * not belong to `loadUserActivitiesByType`, although that action uses the call
 * `getActivityGroupsWithTypes`.
 */
export const consts = {
  ...domain.consts,
  // Types without an action.
  LoadActivityGroupsWithTypes: 'MYMECHANIC/LOADACTIVITYGROUPSWITHTYPES',
  LoadTopActivityPreview: 'MYMECHANIC/LOADTOPACTIVITYPREVIEW',
  SetActiveActivityTypeId: 'MYMECHANIC/SETACTIVEACTIVITYTYPEID',
  SetShowActivityType: 'MYMECHANIC/SETSHOWACTIVITYTYPE',
  SetActiveActivityGroupName: 'MYMECHANIC/SETACTIVEACTIVITYGROUPNAME',
  LoadCurrentUserFundrixTransaction: 'MYMECHANIC/LOADCURRENTUSERFUNDRIXTRANSACTION',
};

/**
 * Short alias that keeps the table below readable: a source that starts with `a.` belongs to this
 * domain, and one that starts with a module name, such as `missions.actions`, belongs to a
 * neighbouring domain. It must be set before `slices`, whose entries read the actions while the
 * module loads.
 */
const a = actions;
/**
 * Null is the start value of most lists below and means that nothing has been stored yet, which
 * differs from an empty array, the result of a response without entries. The difference is lost
 * where a slice starts with an empty array, as `userActivityTypeTrend` does, so a reader of that
 * slice cannot tell a pending load from an empty one. Readers have to handle null in either case,
 * since the type permits it.
 */
type List<T> = T[] | null;
/**
 * Keeps the whole paged result, not just its entries, so that fields such as `HasNext` remain
 * available to decide whether another page can be requested. Null means that no page has been
 * stored. Where only the entries matter, a slice uses `List` together with
 * `handle_successPagedList`, as `userInventory` does.
 */
type Page<T> = PagedResult<T> | null;

/**
 * Each entry gives the start value and then the actions whose results it stores; `on` and
 * `onKeyed` put a special handler in front of a group of actions. One action may feed several
 * slices: `loadCurrentUserMissions` updates `userMissionsWithGroups`, `missionPageInfo` and
 * `userMissions`, so a change to its response touches all three. Several actions may also share a
 * slice, and then the latest result counts whatever its source. Names do not always match:
 * `setDeclaredParentActivityUId` writes `declaredActivityUId`, whereas `setDeclaredActivityUId`
 * writes `declaredActUId`. Follow the action in the entry, not the name of the slice.
 */
export const slices = {
  recognitionActivities: reducer<unknown>(null, a.loadRecognitionActivities),
  userRecognitions: reducer<unknown>(null, a.loadCurrentRecognitions),
  topUserRecognition: reducer<unknown>(null, a.loadTopUserRecognition),
  userActivities: reducer<unknown>(null, a.loadUserActivitiesByType),
  activitiesTransactionGroupDashboard: reducer<unknown>(null, a.LoadActivitiesActivityTransactionDashboard),
  transactionGroupDashboard: reducer<unknown>(null, a.LoadActivityTransactionDashboard),
  activityTransactionResult: reducer<unknown>(null, a.setActivityTransactionResult),
  /** What the performance screens show: "SCORE", "EVALUATION" or the code of an activity group. */
  activeActivitySpecialty: reducer<string | null>('', a.setActiveActivitySpecialty),
  activeActivityParentUId: reducer<string | number | null>(0, a.setActiveActivityParentUId),
  activeActivityUId: reducer<string | null>(null, a.setActiveActivityUId, a.setActivityUId),
  activeActivity: reducer<Activity | null>(null, a.setActiveActivity),
  activityIsBasis: reducer<boolean | null>(false, a.setActivityIsBasis),
  /** The parent activity. `declaredActUId` is the activity itself. */
  declaredActivityUId: reducer<string | null>(null, a.setDeclaredParentActivityUId),
  declaredActUId: reducer<string | null>(null, a.setDeclaredActivityUId),
  activeOrderTypeLeaderboard: reducer<string | null>('asc', a.setActiveOrderTyeLeaderboard),
  /** 0 activities, 1 missions, 2 rewards, 3 scores, 4 orders or card payments, 5 quizzes; -1 none. */
  activeSummaryType: reducer<number | null>(-1, a.setSummaryType),

  userEvaluationsParam: reducer<List<Evaluation>>(null, a.loadCurrentUserEvaluationsParam),
  evaluationCancallationRate: reducer<unknown>(null, a.loadCurrentUserEvaluationCancellationRate),
  activeEvaluationTypeId: reducer<Id | null>(null, a.setActiveParamEvaluationTypeId),
  activeEvaluationUId: reducer<string | null>(null, a.setActiveParamEvaluationUId),
  userActivityTeamTrend: reducer<List<TrendPoint>>(null, evaluations.actions.loadManagerActivityTeamTrend),
  // Activities, evaluations and scores share one chart and one ranking, so each response replaces the last one.
  userActivityTypeTrend: reducer<List<TrendPoint>>(
    [],
    a.loadCurrentUserActivityPartiesTrend,
    evaluations.actions.loadCurrentUserActivityTypeTrend,
    a.loadTeammateUserActivityTypeTrend,
    evaluations.actions.loadUserActivityTypeTrend,
    evaluations.actions.loadCurrentUserEvaluationTrend,
    evaluations.actions.loadUserEvaluationTrend,
    transactions.actions.loadCurrentUserScoreTypeTrend,
    transactions.actions.loadUserScoreTypeTrend,
    evaluations.actions.loadManagerActivityTeamTrend,
  ),
  userActivityTypeLeaderboard: reducer<LeaderboardEntry[] | null>(
    [],
    a.loadCurrentUserActivityPartiesLeaderboard,
    evaluations.actions.loadCurrentUserActivityTypeLeaderboard,
    a.loadTeammateUserActivityTypeLeaderboard,
    evaluations.actions.loadUserActivityTypeLeaderboard,
    evaluations.actions.loadCurrentUserEvaluationLeaderboard,
    transactions.actions.loadTeamLeaderboard,
  ),
  paramEvaluations: reducer<List<Evaluation>>(null, evaluations.actions.loadCurrentUserParamEvaluations),

  surveyStatistics: reducer<SurveyStatistic[] | null>(null, a.loadSurveyStatistics),
  surveyStatisticsCurrentUser: reducer<SurveyStatistic[] | null>(null, a.loadCurrentUserSurveyStatistics),
  formsPageInfo: reducer<PagedResult<Form> | null>(null, forms.actions.loadCurrentUserForms),
  userFormGroups: reducer<FormGroup[] | null>(null, forms.actions.loadCurrentUserFormGroups),
  formQuestions: reducer<FormQuestion[] | null>(null, forms.actions.loadFormQuestions, forms.actions.setFormQuestions),
  showDailyForms: reducer(false, a.setShowDailyForms),
  activeFormId: reducer<Id | null>(null, a.setActiveFormId),
  activeQuestionId: reducer<Id | null>(null, a.setActiveQuestionId),
  activeQuestionOptionIds: reducer<Id[]>([], a.setActiveQuestionOptionIds),
  /** How often each kind of lifeline may still be used. */
  usableLifelines: reducer<Record<string, number> | null>(null, a.setUsableLifelines),
  rejoinForm: reducer(false, a.setRejoinForm),
  userForms: reducer<GroupedPageEntry<Form>[] | null>(
    [],
    onKeyed(handle_successForms, forms.actions.loadCurrentUserForms, forms.actions.loadCurrentUserFormGroups),
  ),
  lastForm: reducer<Form | null>(null, forms.actions.loadLastForm, a.loadCurrentUserLastForm),
  formGroups: reducer<FormGroup[] | null>(null, a.loadFormGroups),
  activeQuestionIndex: reducer(-1, forms.actions.setActiveQuestionIndex),
  formPartyStats: reducer<FormPartyStat[] | null>(null, forms.actions.loadFormPartyStats),
  userFormsPrizeScores: reducer<forms.PrizeScores | null>(
    [] as forms.PrizeScores,
    forms.actions.loadCurrentUserFormsPrizeScores,
    forms.actions.loadUserFormsPrizeScores,
  ),

  duelRequests: reducer<DuelInvitation[] | null>(null, a.loadDuelRequests),
  duelInvitations: reducer<DuelInvitation[] | null>(null, a.loadDuelInvitations),
  userFormStatSum: reducer<FormStatSummary[] | null>(
    null,
    a.loadCurrentUserFormStatSummaries,
    a.loadTeammateUserFormStatSummaries,
  ),
  activeChapterId: reducer<Id | null>(null, a.setActiveChapterId),
  userAverageLevelFormStat: reducer<unknown>(null, a.loadCurrentUserLevelFormStatAverage),
  chapterSummary: reducer<unknown>(null, a.loadCurrentUserChapterSummaries, a.loadTeammateUserChapterSummaries),

  saveKudosResult: reducer<Result | null>(null, kudos.actions.saveKudosShare),
  recognitionRankingList: reducer<unknown[] | null>(null, a.loadRecognitionRankingList),

  activeHomeMissionId: reducer<Id | null>('', a.setActiveHomeMissionId),
  missionBehaviours: reducer<MissionBehaviour[] | null>(null, a.loadMissionBehaviours),
  isTeamLeaderboard: reducer(false, a.setIsTeamLeaderboard),
  activeTeamPartyUId: reducer<string | null>(null, a.setTeamPartyUIdLeaderboard),
  userMissionsWithGroups: reducer<List<GroupedPageEntry<Mission>>>(
    [],
    onKeyed(
      handle_successMissions,
      missions.actions.loadCurrentUserMissions,
      missions.actions.loadUserMissions,
      missions.actions.loadCurrentManagerUserMissions,
      missions.actions.loadUserMissionGroups,
    ),
  ),
  missionPageInfo: reducer<PagedResult<Mission> | null>(
    null,
    missions.actions.loadCurrentUserMissions,
    missions.actions.loadUserMissions,
    missions.actions.loadCurrentManagerUserMissions,
  ),
  multipleParamsMission: reducer<Mission[] | null>(
    null,
    missions.actions.loadMissionMultipleParams,
    missions.actions.loadUserMissionsExpandParam,
  ),
  userBusinessGoals: reducer<BusinessGoalPeriod[] | null>(null, a.loadCurrentUserBusinessGoals),
  userHomeMissionDetail: reducer<Mission | null>(null, a.loadCurrentUserHomeMissionDetail),
  taskTrends: reducer<unknown>(null, a.loadCurrentManagerUserTaskTrends, a.loadCurrentUserTaskTrends),
  missionRelationParties: reducer<unknown>(null, a.loadMissionRelationParties),
  activeRelationPartyUId: reducer<string | null>(null, a.setActiveRelationPartyUId),
  missionTeamLeaderboard: reducer<List<LeaderboardEntry>>(null, missions.actions.loadMissionTeamNodeLeaderboard),
  missionLeaderboard: reducer<List<LeaderboardEntry>>(
    null,
    missions.actions.loadMissionLeaderboard,
    missions.actions.loadCurrentUserMissionLeaderboard,
  ),
  missionTaskLeaderboard: reducer<List<LeaderboardEntry>>(null, a.loadMissionTaskLeaderboard),
  missionGroups: reducer<MissionGroup[] | null>(null, a.loadMissionGroups),
  activePerformanceMissionId: reducer<Id | null>('', missions.actions.setActivePerformanceMissionId),
  activeMission: reducer<Mission | null>(null, a.setActiveMission),
  userMissions: reducer<List<GroupedPageEntry<Mission>>>(
    [],
    onKeyed(
      handle_successMissions,
      missions.actions.loadCurrentUserMissions,
      a.loadCurrentUserAchievements,
      missions.actions.loadCurrentUserViewMissions,
      missions.actions.loadUserMissions,
      missions.actions.loadCurrentManagerUserMissions,
      a.loadMissionGroups,
    ),
    a.setCurrentUserMissions,
  ),
  missionInfo: reducer<Mission | null>(null, a.loadMissionInfo),

  commissionGroups: reducer<List<RewardGroup>>(null, a.loadCommissionGroups),
  activeRewardGroupId: reducer<Id | null>(null, rewards.actions.setActiveRewardGroupId),
  activeGoodsGroupIds: reducer<Id[] | null>([], a.setActiveGoodsGroupIds),
  activeCommissionGroupId: reducer<Id | null>(null, a.setActiveCommissionGroupId),
  partyRewardList: reducer<Page<UserReward>>(
    null,
    on(handle_successPaged, rewards.actions.loadCurrentUserRewardsByRewardUId),
  ),
  partyBadges: reducer<Page<UserReward>>(null, on(handle_successPaged, rewards.actions.loadPartyBadges)),
  userInventory: reducer<List<UserReward>>(
    null,
    on(handle_successPagedList, a.loadCurrentUserInventory, a.loadUserInventory),
  ),
  lastUserBadgesByGroup: reducer<PeriodBadges[] | null>(
    [],
    a.loadCurrentLastUserBadgesByGroup,
    a.loadLastUserBadgesByGroup,
  ),
  teammateRewardLevel: reducer<RewardLevel | null>(null, a.loadTeammateUserRewardLevelParam),
  activeCommissionStatus: reducer<string | null>(null, a.setActiveUserCommissionStatus),
  /** The latest page, for its `HasNext`. */
  lastUserGoodsPage: reducer<Page<UserReward>>(
    null,
    rewards.actions.loadCurrentUserGoodsLast,
    rewards.actions.loadUserGoodsLast,
  ),
  favoriteRewards: reducer<PagedResult<RewardDefinition> | null>(
    null,
    on(handle_successPaged, a.loadCurrentUserFavouriteRewards),
  ),
  userCommissions: reducer<List<UserReward>>(null, on(handle_successPagedList, a.loadCurrentUserComissions)),
  badgeUsageRequests: reducer<List<UserReward>>(null, a.loadBadgeUsageRequests),
  userBadgesRequests: reducer<List<UserReward>>(null, a.loadCurrentUserBadgeRequests),
  goodsUsageRequests: reducer<List<UserReward>>(null, a.loadGoodsUsageRequests),
  userGoodsRequests: reducer<List<UserReward>>(null, a.loadCurrentUserGoodsRequests),
  badgeGroups: reducer<List<RewardGroup>>(null, rewards.actions.loadBadgeGroups),
  activeRewardUId: reducer<string | null>(null, a.setActiveRewardUId),
  userGoods: reducer<GroupedPageEntry<UserReward, Id>[] | null>(
    [],
    onKeyed(
      handle_successRewards,
      rewards.actions.loadCurrentUserGoods,
      a.loadUserGoods,
      rewards.actions.loadGoodsGroups,
    ),
  ),

  pageNumber: reducer<number | null>(null, a.setPageNumber),
  pageSize: reducer<number | null>(null, a.setPageSize),
  companiesRemainingBalance: reducer<List<ScoreInfo>>(
    null,
    a.LoadCompaniesRemainingBalance,
    a.loadPartyRemainingBalance,
  ),
  teamLeaderboard: reducer<LeaderboardEntry[] | null>(null, transactions.actions.loadTeamLeaderboard),
  activeTrend: reducer<boolean | null>(true, a.setActiveTrend),
  activeUnitScore: reducer<boolean | null>(false, a.setScoreTrendActive),
  activeParamScoreId: reducer<Id | null>(null, a.setActiveParamScoreId),
  minValue: reducer<number | null>(null, a.setMinValue),
  maxValue: reducer<number | null>(null, a.setMaxValue),
  // Only rewards, scores and activities append further pages. The other lists hold the latest page.
  userRewardTransactions: reducer<Page<RewardTransaction>>(
    null,
    on(
      handle_successPaged,
      transactions.actions.loadCurrentUserRewardTransactions,
      transactions.actions.loadUserRewardTransactions,
      transactions.actions.loadUserScoreAggregated,
    ),
  ),
  userLastTransactions: reducer<Page<ActivityTransaction>>(
    null,
    on(
      handle_successActivityTransactions,
      transactions.actions.loadCurrentUserLastTransactions,
      transactions.actions.loadUserLastTransactions,
    ),
  ),
  userMissionTransactions: reducer<Page<MissionPrizeScore>>(
    null,
    transactions.actions.loadCurrentUserMissionTransactions,
    transactions.actions.loadUserMissionTransactions,
  ),
  userExternalTransactions: reducer<Page<ManuelTransaction>>(
    null,
    transactions.actions.loadCurrentUserExternalTransactions,
    transactions.actions.loadUserExternalTransactions,
  ),
  userOrderTransactions: reducer<Page<OrderTransaction>>(null, transactions.actions.loadCurrentUserOrderTransactions),
  userFundrixTransactions: reducer<Page<OrderTransaction>>(
    null,
    transactions.actions.loadCurrentUserFundrixTransactions,
    a.loadUserFundrixTransactions,
  ),
  /** The index of the selected point in the trend, or -1. */
  activeTrendIndex: reducer<number | null>(0, a.setActiveTrendIndex),
  paramScores: reducer<List<ScoreInfo>>(null, transactions.actions.loadCurrentUserParamScores),
};
