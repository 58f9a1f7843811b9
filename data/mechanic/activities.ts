/*
 * Loads activity groups, totals and the catalog for the signed-in user or for a given user, and
 * declares, saves and deletes activity transactions. Calls in `api` become actions through
 * `defineDomain`, and the slices keep what the loads return. Both saves invalidate the tags
 * 'sales' and 'transactions'. The user's own totals carry 'transactions', while the loads in
 * `evaluations.ts` that depend on sales carry 'sales', so a save here also concerns values kept
 * there.
 */
import { del, getList, getPage, post, asQuery, wholePayload } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { withRestartWarning } from '../core/withRestartWarning';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type {
  Activity,
  ActivityAggregate,
  ActivityDeclaration,
  ActivityGroup,
  ActivityPartyTransaction,
  ActivityTransaction,
  Id,
  PagedResult,
  Period,
  Result,
} from '../records';
import { activityNames } from './irregularNames';

/**
 * `Period` supplies `BeginTime` and `EndTime`, which `totals` renames to `beginTime` and `endTime`
 * for the server.
 */
interface TotalsQuery extends Period {
  ActivityUId?: string | null;
}
/**
 * The spelling of the fields matters: `query` and `type` go out under their own names, the others
 * are mapped to camel case in the query string.
 */
interface CatalogQuery {
  query?: string;
  PageNumber?: number | null;
  PageSize?: number;
  /** "ParentActivity" */
  Expand?: string;
  type?: string;
}

// `core/calls.ts` explains the notation of query strings.
const totals = 'beginTime=BeginTime! endTime=EndTime! activityUId=ActivityUId';

/**
 * Without a reference key the path ends at Param, for example /api/Users/u1/Activities/Param.
 */
const activitiesOfUser = getList<{ UserUId: string }, ActivityGroup>('/api/Users/{UserUId}/Activities/Param');
/**
 * The key is one more path segment, so it needs a call of its own. `getUserActivitiesByParam`
 * picks this one for a non-empty `referenceKey`; an empty text counts as no key.
 */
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
    withRestartWarning(
      post<ActivityPartyTransaction, Result>('/api/Users/Current/ActivityPartyTransactions', wholePayload),
    ),
    'sales',
    'transactions',
  ),
  deleteUserActivityTransaction: invalidatesTags(
    del<Id, unknown>('/api/Users/Current/ActivityTransactions', 'activityTransactionId={}!'),
    'sales',
  ),
};

/**
 * The prefix MYMECHANIC is also used by the evaluations, the form statistics and the forms, so
 * pick action names that none of them has.
 */
export const { consts, actions, epics } = defineDomain(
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
  },
  {
    setIncludeDeclared: setter<boolean>(),
  },
  activityNames,
);

const a = actions;

/**
 * The user's own data and another user's data share one slice, so a screen that shows both needs
 * two places in its store.
 */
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
};
