/*
 * Loads performance evaluations, dashboards, trends and leaderboards, for the signed-in user, for
 * another user or for a manager's teams. Three of the results are kept in slices; trends and
 * leaderboards have no slice here. Several of the user's own loads carry the tag 'sales', which
 * the saves in `activities.ts` invalidate, so they belong to the data that a new transaction makes
 * out of date. Shared pieces of query strings keep the names of the period parameters the same
 * across similar calls.
 */
import type { Call } from '../core/calls';
import { getList, asQuery } from '../core/calls';
import { defineDomain } from '../core/domain';
import { providesTags } from '../core/tags';
import type { ActionRecord } from '../core/actions';
import { on, reducer } from '../core/reducers';
import type {
  Evaluation,
  EvaluationDashboardItem,
  Id,
  LeaderboardEntry,
  PerformanceEvaluation,
  TrendPoint,
} from '../records';
import { evaluationNames } from './irregularNames';

interface UserQuery {
  userUId: string;
}
/**
 * `evaluationUId` fills the path, while the period fields go into the query string through
 * `trend`.
 */
interface EvaluationTrendQuery {
  evaluationUId: string;
  periodCode: Id;
  periodCount?: number;
}
interface EvaluationLeaderboardQuery {
  evaluationUId: string;
  periodCode: Id;
  /**
   * Null, missing or empty means the signed-in user, because `getCurrentUserEvaluationLeaderboard`
   * then puts 'Current' into the path.
   */
  userUId?: string | null;
  includeManager?: boolean;
  /** "asc", "desc" */
  orderType?: string | null;
  partyType?: string;
}
export interface ActivityTrendQuery {
  activityUId: string;
  periodCode: Id;
  periodCount?: number;
}
/**
 * `topActivityCount` is required here because `topTrend` always names it.
 */
interface TopActivityTrendQuery extends ActivityTrendQuery {
  topActivityCount: number;
}
/**
 * `teamUId` reaches the server as `managedPartyUId`. `justTeamLeader` is not sent at all: it
 * selects which of two paths is requested.
 */
interface TeamTrendQuery extends TopActivityTrendQuery {
  calculateBy?: string;
  teamUId?: string | null;
  /** Only the teams' leaders. */
  justTeamLeader?: boolean;
}
export interface ActivityLeaderboardQuery {
  activityUId: string;
  periodCode: Id;
  includeManager?: boolean;
}

// `core/calls.ts` explains the notation of query strings.
export const trend = 'periodId=periodCode! periodCount';
/**
 * Expands to 'topActivityCount! periodId=periodCode! periodCount', so a change to `trend` also
 * changes the calls for top activities and teams.
 */
const topTrend = `topActivityCount! ${trend}`;
/**
 * Leaderboards take the period as `periodValue`, but trends take it as `periodId`. Both come from
 * the field `periodCode`, so the two strings can't be swapped.
 */
export const leaderboard = 'periodValue=periodCode! includeManager';

const evaluationLeaderboard = getList<EvaluationLeaderboardQuery, LeaderboardEntry>(
  '/api/Users/{userUId}/Evaluations/{evaluationUId}/Leaderboard',
  `${leaderboard} orderType partyType`,
);
const teamTrend = (path: string): Call<TeamTrendQuery, TrendPoint[]> =>
  getList(`${path}/{activityUId}/Trend`, `${topTrend} calculateBy managedPartyUId=teamUId`);
/**
 * With the activity a1 this requests /api/Teams/Activities/a1/Trend, and `membersTrend` requests
 * /api/Users/Teams/Activities/a1/Trend. The query string is the same for both, so
 * `getManagerActivityTeamTrend` can hand its payload to either one.
 */
const leadersTrend = teamTrend('/api/Teams/Activities');
const membersTrend = teamTrend('/api/Users/Teams/Activities');

/**
 * Calls that choose or build their path at run time are plain functions, and `asQuery` marks them
 * as loads, which `data/loads.test.ts` expects of actions whose names start with 'load'. The
 * dashboard call adds the question mark itself: the payload 'a=1' gives Dashboards?a=1, and an
 * empty or missing payload gives the bare path. So pass the query string without a leading
 * question mark, and encode its values beforehand.
 */
export const api = {
  getCurrentUserEvaluationsParam: providesTags(
    getList<void, Evaluation>('/api/Users/Current/Evaluations/Chart'),
    'sales',
  ),
  getCurrentUserEvaluationHistory: providesTags(
    getList<void, Evaluation>('/api/Users/Current/Evaluations/EvaluationHistory'),
    'sales',
  ),
  getCurrentUserEvaluations: providesTags(
    getList<void, PerformanceEvaluation>('/api/Users/Current/Evaluations/Performance'),
    'sales',
  ),
  getUserEvaluations: getList<string, PerformanceEvaluation>('/api/Users/{}/Evaluations/Performance'),
  /** The payload is a query string and is sent unchanged. */
  getCurrentUserEvaluationDashboard: providesTags(
    asQuery((query: string | void) =>
      getList<void, EvaluationDashboardItem>(`/api/Users/Current/Evaluations/Dashboards${query ? `?${query}` : ''}`)(),
    ),
    'sales',
  ),
  getUserEvaluationDashboard: getList<string, EvaluationDashboardItem>('/api/Users/{}/Evaluations/Dashboards'),
  getCurrentUserEvaluationTrend: getList<EvaluationTrendQuery, TrendPoint>(
    '/api/Users/Current/Evaluations/{evaluationUId}/Trend',
    trend,
  ),
  getUserEvaluationTrend: getList<EvaluationTrendQuery & UserQuery, TrendPoint>(
    '/api/Users/{userUId}/Evaluations/{evaluationUId}/Trend',
    trend,
  ),
  getCurrentUserEvaluationLeaderboard: asQuery((payload: EvaluationLeaderboardQuery) =>
    evaluationLeaderboard({ ...payload, userUId: payload.userUId || 'Current' }),
  ),
  getCurrentUserActivityTypeTrend: providesTags(
    getList<ActivityTrendQuery, TrendPoint>('/api/Users/Current/Activities/{activityUId}/Trend', trend),
    'sales',
  ),
  getUserActivityTypeTrend: getList<TopActivityTrendQuery & UserQuery, TrendPoint>(
    '/api/Users/{userUId}/Activities/{activityUId}/Trend',
    topTrend,
  ),
  getManagerActivityTeamTrend: asQuery((payload: TeamTrendQuery) =>
    (payload.justTeamLeader ? leadersTrend : membersTrend)(payload),
  ),
  getCurrentUserActivityTypeLeaderboard: providesTags(
    getList<ActivityLeaderboardQuery, LeaderboardEntry>(
      '/api/Users/Current/Activities/{activityUId}/Leaderboard',
      leaderboard,
    ),
    'sales',
  ),
  getUserActivityTypeLeaderboard: getList<
    ActivityLeaderboardQuery & UserQuery & { managedPartyUId?: string | null },
    LeaderboardEntry
  >(
    '/api/Users/{userUId}/Activities/{activityUId}/Leaderboard',
    'periodValue=periodCode! managedPartyUId includeManager',
  ),
  getTeammateUserActivityTypeTrend: getList<TopActivityTrendQuery & UserQuery, TrendPoint>(
    '/api/Teammates/{userUId}/Activities/{activityUId}/Trend',
    topTrend,
  ),
};

/**
 * Action names differ from the names in `api`: `loadCurrentUserParamEvaluations`, for example,
 * runs `getCurrentUserEvaluationsParam`. There are no setters, so the third argument is empty.
 */
export const { consts, actions, epics } = defineDomain(
  'MYMECHANIC',
  {
    loadCurrentUserParamEvaluations: api.getCurrentUserEvaluationsParam,
    loadCurrentUserEvaluations: api.getCurrentUserEvaluations,
    loadUserEvaluations: api.getUserEvaluations,
    loadCurrentUserEvaluationDashboard: api.getCurrentUserEvaluationDashboard,
    loadUserEvaluationDashboard: api.getUserEvaluationDashboard,
    loadCurrentUserEvaluationHistory: api.getCurrentUserEvaluationHistory,
    loadCurrentUserEvaluationTrend: api.getCurrentUserEvaluationTrend,
    loadUserEvaluationTrend: api.getUserEvaluationTrend,
    loadCurrentUserEvaluationLeaderboard: api.getCurrentUserEvaluationLeaderboard,
    loadCurrentUserActivityTypeTrend: api.getCurrentUserActivityTypeTrend,
    loadUserActivityTypeTrend: api.getUserActivityTypeTrend,
    loadManagerActivityTeamTrend: api.getManagerActivityTeamTrend,
    loadCurrentUserActivityTypeLeaderboard: api.getCurrentUserActivityTypeLeaderboard,
    loadUserActivityTypeLeaderboard: api.getUserActivityTypeLeaderboard,
  },
  {},
  evaluationNames,
);

const a = actions;
/**
 * Null is the value of the history before its first load.
 */
type Evaluations = Evaluation[] | null;
type Groups = EvaluationDashboardItem[] | null;

/** Leaves out groups without their main evaluation, which names them on every screen. */
const completeGroups = (_state: Groups, { payload }: ActionRecord<Groups>): Groups =>
  payload?.filter(({ RootEvaluation }) => !!RootEvaluation) ?? null;

/**
 * The user's own evaluations and another user's share a slice, and so do the dashboards. The
 * dashboard starts as an empty array but becomes null if the payload is null, so readers must
 * handle both. `completeGroups` is attached to both dashboard loads, so neither can bring in a
 * group without its root.
 */
export const slices = {
  userEvaluations: reducer<PerformanceEvaluation[] | null>(null, a.loadCurrentUserEvaluations, a.loadUserEvaluations),
  evaluationDashboard: reducer<Groups>(
    [],
    on(completeGroups, a.loadCurrentUserEvaluationDashboard, a.loadUserEvaluationDashboard),
  ),
  evaluationHistory: reducer<Evaluations>(null, a.loadCurrentUserEvaluationHistory),
};
