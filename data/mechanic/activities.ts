import { del, get, getList, getPage, post, asQuery, wholePayload } from '../core/calls';
import { defineDomain, actionOnly, setter } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { Activity, ActivityAggregate, ActivityDeclaration, ActivityGroup } from '../records';
import type { ActivityPartyTransaction, ActivityTransaction, Id, PagedResult, Period, Result } from '../records';

interface TotalsQuery extends Period {
  ActivityUId?: string | null;
}
interface CatalogQuery {
  query?: string;
  PageNumber?: number | null;
  PageSize?: number;
  /** "ParentActivity" */
  Expand?: string;
  type?: string;
}
interface DashboardQuery {
  periodValue?: Id;
  beginTime?: string;
  endTime?: string;
}

// `core/calls.ts` explains the notation of query strings.
const totals = 'beginTime=BeginTime! endTime=EndTime! activityUId=ActivityUId';
const dashboard = 'periodValue beginTime endTime';

const activitiesOfUser = getList<{ UserUId: string }, ActivityGroup>('/api/Users/{UserUId}/Activities/Param');
const activitiesOfUserByKey = getList<{ UserUId: string; referenceKey?: string }, ActivityGroup>(
  '/api/Users/{UserUId}/Activities/Param/{referenceKey}',
);

export const api = {
  /** The payload is "ActivityPerformance", or "ActivityTeamPerformance" for a team. */
  getActivitiesByParam: getList<string, ActivityGroup>('/api/Users/Current/Activities/Param/{}'),
  getUserActivitiesByParam: asQuery((payload: { UserUId: string; referenceKey?: string }) =>
    (payload.referenceKey ? activitiesOfUserByKey : activitiesOfUser)(payload),
  ),
  getCurrentUserActivityDetails: providesTags(
    getList<TotalsQuery, ActivityAggregate>('/api/Users/Current/Activities/Aggregated', totals),
    'transactions',
  ),
  getUserActivityDetails: getList<TotalsQuery & { UserUId: string }, ActivityAggregate>(
    '/api/Users/{UserUId}/Activities/Aggregated',
    totals,
  ),
  getCurrentUserActivityCatalog: getPage<CatalogQuery | void, Activity>(
    '/api/Users/Current/Activities/Catalog',
    'query pageNumber=PageNumber~ pageSize=PageSize expand=Expand type',
  ),
  saveUserActivityTransaction: invalidatesTags(
    post<ActivityDeclaration, Result<ActivityTransaction>>('/api/Users/Current/ActivityTransactions', wholePayload),
    'sales',
    'transactions',
  ),
  saveUserActivityPartyTransaction: invalidatesTags(
    post<ActivityPartyTransaction, Result>('/api/Users/Current/ActivityPartyTransactions', wholePayload),
    'sales',
    'transactions',
  ),
  deleteUserActivityTransaction: invalidatesTags(
    del<Id, unknown>('/api/Users/Current/ActivityTransactions', 'activityTransactionId={}!'),
    'sales',
  ),

  // No screen uses the rest of this list yet.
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
};

const domain = defineDomain(
  'MYMECHANIC',
  {
    LoadCurrentUserActivityCatalog: api.getCurrentUserActivityCatalog,
    loadActivityGroupsByParam: api.getActivitiesByParam,
    loadUserActivityGroupsByParam: api.getUserActivitiesByParam,
    saveUserActivityTransaction: api.saveUserActivityTransaction,
    saveUserActivityPartyTransaction: api.saveUserActivityPartyTransaction,
    deleteUserActivityTransaction: api.deleteUserActivityTransaction,
    loadCurrentUserActivityDetails: api.getCurrentUserActivityDetails,
    loadUserActivityDetails: api.getUserActivityDetails,

    // No screen uses the rest of this list yet.
    loadCurrentRecognitions: api.getCurrentRecognitions,
    loadRecognitionActivities: api.getRecognitionActivities,
    loadTopUserRecognition: actionOnly(),
    loadUserActivitiesByType: api.getActivityGroupsWithTypes,
    loadSearchActivityPreview: actionOnly(),
    LoadActivitiesActivityTransactionDashboard: api.getActivitiesActivityTransactionDashboard,
    LoadActivityTransactionDashboard: api.getActivityTransactionDashboard,
  },
  {
    setIncludeDeclared: setter<boolean>(),

    // No screen uses the rest of this list yet.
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
  },
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: { setActiveOrderTyeLeaderboard: 'SetActiveOrderTypeLeaderboard' },
    types: {
      // Unlike in the other types, the capital I has a dot.
      LoadCurrentUserActivityCatalog: 'MYMECHAN\u0130C/LOADCURRENTUSERACTIVITYCATALOG',
      LoadActivityGroupsByParam: 'MYMECHANIC/ACTIVITYGROUPSBYPARAM',
      LoadUserActivityGroupsByParam: 'MYMECHANIC/USERACTIVITYGROUPSBYPARAM',
      SetActivityIsBasis: 'MYMECHANIC/SETACTIVVITYISBASIS',
    },
    epicNames: { LoadCurrentUserActivityCatalog: 'loadCurrentUserActivityCatalog' },
  },
);
export const { actions, epics } = domain;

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

const a = actions;

export const slices = {
  activityGroupsByParam: reducer<ActivityGroup[] | null>(
    [],
    a.loadActivityGroupsByParam,
    a.loadUserActivityGroupsByParam,
  ),
  activityCatalog: reducer<PagedResult<Activity> | null>(
    null,
    on(handle_successPaged, a.LoadCurrentUserActivityCatalog),
  ),
  userActivityDetails: reducer<ActivityAggregate[] | null>(
    null,
    a.loadCurrentUserActivityDetails,
    a.loadUserActivityDetails,
  ),
  /** Whether totals include declared activities that are not approved yet. */
  includeDeclared: reducer<boolean | null>(true, a.setIncludeDeclared),

  // No screen uses the rest of this list yet.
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
};
