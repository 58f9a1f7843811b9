import type { Call } from '../core/calls';
import { getList, getOrNull, getPage, post, postForPage, asQuery, wholePayload } from '../core/calls';
import { defineDomain } from '../core/domain';
import { providesTags } from '../core/tags';
import { on, reducer } from '../core/reducers';
import type {
  ActivityTransaction,
  FundrixCard,
  Id,
  LeaderboardEntry,
  ManuelTransaction,
  ManuelTransactionAggregate,
  MissionAggregate,
  MissionPrizeScore,
  OrderTransaction,
  OrderTransactionAggregate,
  PagedResult,
  Period,
  Result,
  RewardAggregate,
  RewardTransaction,
  ScoreInfo,
  ScoreTransaction,
  TrendPoint,
} from '../records';
import { handle_successActivityTransactions } from './handlers';
import { transactionNames } from './irregularNames';
import { orCurrentUser } from './orCurrentUser';

interface UserQuery {
  UserUId: string;
}
interface PeriodPage extends Period {
  PageNumber?: number;
  PageSize?: number;
}
interface LastTransactionsQuery extends Partial<PeriodPage> {
  ActivityUId?: string | null;
  /** "DEC", "TRF", "CMP", "CNL", joined by commas */
  Status?: string;
}
interface AggregateQuery extends Period {
  /** Despite its name, the type of reward or mission. */
  ActivityUId?: string | null;
}
interface HistoryQuery extends PeriodPage {
  Type?: string | null;
  /** True: only those with points. False: only those without. */
  HasScore?: boolean | string | null;
}
interface HistoryOfType extends HistoryQuery {
  Type: string;
}
export interface OrdersQuery extends PeriodPage {
  UserUId?: string | null;
}
interface TrendQuery {
  scoreTypeId: Id;
  periodCode: Id;
  periodCount?: number;
}

// `core/calls.ts` explains the notation of query strings.
const period = 'beginTime=BeginTime! endTime=EndTime!';
const periodPage = `${period} pageNumber=PageNumber pageSize=PageSize`;
const lastTransactions = `? activityUId=ActivityUId statuses=Status beginTime=BeginTime endTime=EndTime
  pageNumber=PageNumber pageSize=PageSize expand:Scores,FieldValues`;
const rewardTotals = `${period} rewardUType=ActivityUId`;
const missionTotals = `${period} missionUType=ActivityUId`;
const rewardScores = `${periodPage} rewardUType=Type hasScore=HasScore~`;
const trend = 'periodId=periodCode! periodCount';

interface TeamLeaderboardQuery {
  activityUId: string;
  periodCode: Id;
  includeManager?: boolean;
  calculateBy?: string;
  teamUId?: string | null;
  /** Only the teams' leaders. */
  justTeamLeader?: boolean;
}
const teamLeaderboard = (path: string): Call<TeamLeaderboardQuery, LeaderboardEntry[]> =>
  getList(
    `${path}/{activityUId}/Leaderboard`,
    'periodValue=periodCode! includeManager calculateBy managedPartyUId=teamUId',
  );
const leadersLeaderboard = teamLeaderboard('/api/Teams/Activities');
const membersLeaderboard = teamLeaderboard('/api/Users/Teams/Activities');

const paramScores = getList<string, ScoreInfo>('/api/Users/Current/Scores/Param/{}');

export const api = {
  getCurrentUserLastActivities: providesTags(
    postForPage<LastTransactionsQuery | void, ActivityTransaction>(
      '/api/Users/Current/ActivityTransactions/Last',
      lastTransactions,
    ),
    'transactions',
  ),
  getUserLastActivities: postForPage<LastTransactionsQuery & UserQuery, ActivityTransaction>(
    '/api/Users/{UserUId}/ActivityTransactions/Last',
    lastTransactions,
  ),
  getAggregatedManuelTransaction: getList<Period, ManuelTransactionAggregate>(
    '/api/Users/Current/ManuelTransaction/Aggregated',
    period,
  ),
  getUserAggregatedManuelTransaction: getList<Period & UserQuery, ManuelTransactionAggregate>(
    '/api/Users/{UserUId}/ManuelTransaction/Aggregated',
    period,
  ),
  getAggregatedOrderTransaction: providesTags(
    getList<Period, OrderTransactionAggregate>('/api/Users/Current/OrderTransactions/Aggregated', period),
    'balance',
  ),
  getUserAggregatedOrderTransaction: getList<Period & UserQuery, OrderTransactionAggregate>(
    '/api/Users/{UserUId}/OrderTransactions/Aggregated',
    period,
  ),
  getAggregatedRewards: getList<AggregateQuery, RewardAggregate>('/api/Users/Current/Rewards/Aggregated', rewardTotals),
  getRewardsAggregated: getList<AggregateQuery, RewardAggregate>('/api/Users/Current/AggregatedRewards', rewardTotals),
  getUserRewardsAggregated: getList<AggregateQuery & UserQuery, RewardAggregate>(
    '/api/Users/{UserUId}/AggregatedRewards',
    rewardTotals,
  ),
  getUserAggregatedRewards: getList<AggregateQuery & UserQuery, RewardAggregate>(
    '/api/Users/{UserUId}/Rewards/Aggregated',
    rewardTotals,
  ),
  getAggregatedMissions: getList<AggregateQuery, MissionAggregate>(
    '/api/Users/Current/Missions/Aggregated',
    missionTotals,
  ),
  getUserAggregatedMissions: getList<AggregateQuery & UserQuery, MissionAggregate>(
    '/api/Users/{UserUId}/Missions/Aggregated',
    missionTotals,
  ),
  getCurrentUserRewardTransaction: getPage<HistoryQuery, RewardTransaction>(
    '/api/Users/Current/Rewards/Scores',
    rewardScores,
  ),
  getUserRewardTransaction: getPage<HistoryQuery & UserQuery, RewardTransaction>(
    '/api/Users/{UserUId}/Rewards/Scores',
    rewardScores,
  ),
  getUserScoreAggregated: getPage<HistoryQuery & { rootTransactionType?: string }, RewardTransaction>(
    '/api/Users/Current/Rewards/Scores/Aggregated',
    `${rewardScores} rootTransactionType`,
  ),
  getCurrentUserMissionTransaction: getPage<HistoryQuery, MissionPrizeScore>(
    '/api/Users/Current/Missions/PrizeScores',
    `${periodPage} missionUType=Type`,
  ),
  getUserMissionTransaction: getPage<HistoryQuery & UserQuery, MissionPrizeScore>(
    '/api/Users/{UserUId}/Missions/PrizeScores',
    `${periodPage} missionUType=Type`,
  ),
  getCurrentUserExternalTransaction: getPage<HistoryOfType, ManuelTransaction>(
    '/api/Users/Current/ManuelTransaction/{Type}',
    `${periodPage} hasScore=HasScore~`,
  ),
  getUserExternalTransaction: getPage<HistoryOfType & UserQuery, ManuelTransaction>(
    '/api/Users/{UserUId}/ManuelTransaction/{Type}',
    `${periodPage} hasScore=HasScore~`,
  ),
  getCurrentUserScoreTransaction: providesTags(
    getPage<PeriodPage, ScoreTransaction>('/api/Users/Current/ScoreTransactions', periodPage),
    'balance',
  ),
  getUserScoreTransaction: getPage<PeriodPage & UserQuery, ScoreTransaction>(
    '/api/Users/{UserUId}/ScoreTransactions',
    periodPage,
  ),
  /** `Type` is "BRELLIUM" for orders in this app, and "TALQORA" for those in the sister app. */
  getCurrentUserOrderTransactions: providesTags(
    orCurrentUser(
      getPage<OrdersQuery & { Type: string }, OrderTransaction>(
        '/api/Users/{UserUId}/OrderTransactions/{Type}',
        periodPage,
      ),
    ),
    'balance',
  ),
  getCurrentUserFundrixTransactions: orCurrentUser(
    getPage<OrdersQuery & { ResultCode?: string }, OrderTransaction>(
      '/api/Users/{UserUId}/OrderTransactions/Fundrix',
      `${periodPage} resultCode=ResultCode`,
    ),
  ),
  getCurrentRemainingUserBalanceInfos: providesTags(
    getList<void, ScoreInfo>('/api/Users/Current/RemainingBalance'),
    'balance',
  ),
  getTeammateRemainingUserBalanceInfos: getList<UserQuery, ScoreInfo>('/api/Teammates/{UserUId}/RemainingBalance'),
  getRemainingUserBalanceInfos: getList<UserQuery, ScoreInfo>('/api/Users/{UserUId}/RemainingBalance'),
  getCurrentEarnedUserBalanceInfos: providesTags(
    getList<boolean | void, ScoreInfo>('/api/Users/Current/EarnedBalance', 'includeUndefined={}'),
    'balance',
  ),
  getEarnedUserBalanceInfos: getList<UserQuery, ScoreInfo>('/api/Users/{UserUId}/EarnedBalance'),
  getTeamLeaderboard: asQuery((payload: TeamLeaderboardQuery) =>
    (payload.justTeamLeader ? leadersLeaderboard : membersLeaderboard)(payload),
  ),
  /** Without a key, the server returns all score types. */
  getCurrentUserParamScores: providesTags(
    asQuery((key: string | void) => paramScores(key || '')),
    'balance',
  ),
  getCurrentUserScoreTypeTrend: getList<TrendQuery, TrendPoint>('/api/Users/Current/Scores/{scoreTypeId}/Trend', trend),
  getUserScoreTypeTrend: getList<TrendQuery & { userUId: string }, TrendPoint>(
    '/api/Users/{userUId}/Scores/{scoreTypeId}/Trend',
    trend,
  ),
  getCurrentUserScoreTypeLeaderboard: getList<
    { scoreTypeId: Id; periodCode: Id; includeManager?: boolean; orderType?: string | null; partyType?: string },
    LeaderboardEntry
  >(
    '/api/Users/Current/Scores/{scoreTypeId}/Leaderboard',
    'periodValue=periodCode! includeManager orderType partyType',
  ),
  getCurrentUserFundrixCard: getOrNull<void, FundrixCard>('/api/Fundrix/UserCard'),
  saveFundrixUsercard: post<FundrixCard, Result>('/api/Fundrix/UserCard', wholePayload),
};

export const { consts, actions, epics } = defineDomain(
  'MYMECHANIC',
  {
    loadAggregatedManuelTransaction: api.getAggregatedManuelTransaction,
    loadUserAggregatedManuelTransaction: api.getUserAggregatedManuelTransaction,
    loadAggregatedOrderTransaction: api.getAggregatedOrderTransaction,
    loadUserAggregatedOrderTransaction: api.getUserAggregatedOrderTransaction,
    loadAggregatedRewards: api.getAggregatedRewards,
    loadUserAggregatedRewards: api.getUserAggregatedRewards,
    loadGoodsAggregated: api.getRewardsAggregated,
    loadUserGoodsAggregated: api.getUserRewardsAggregated,
    loadAggregatedMissions: api.getAggregatedMissions,
    loadUserAggregatedMissions: api.getUserAggregatedMissions,
    loadCurrentUserLastTransactions: api.getCurrentUserLastActivities,
    loadUserLastTransactions: api.getUserLastActivities,
    loadCurrentUserRewardTransactions: api.getCurrentUserRewardTransaction,
    loadUserRewardTransactions: api.getUserRewardTransaction,
    loadUserScoreAggregated: api.getUserScoreAggregated,
    loadCurrentUserMissionTransactions: api.getCurrentUserMissionTransaction,
    loadUserMissionTransactions: api.getUserMissionTransaction,
    loadCurrentUserExternalTransactions: api.getCurrentUserExternalTransaction,
    loadUserExternalTransactions: api.getUserExternalTransaction,
    loadCurrentUserScoreTransactions: api.getCurrentUserScoreTransaction,
    loadUserScoreTransactions: api.getUserScoreTransaction,
    loadCurrentUserOrderTransactions: api.getCurrentUserOrderTransactions,
    loadCurrentUserFundrixTransactions: api.getCurrentUserFundrixTransactions,
    loadCurrentRemainingUserBalanceInfos: api.getCurrentRemainingUserBalanceInfos,
    loadTeammateRemainingUserBalanceInfos: api.getTeammateRemainingUserBalanceInfos,
    loadRemainingUserBalanceInfos: api.getRemainingUserBalanceInfos,
    loadCurrentEarnedUserBalanceInfos: api.getCurrentEarnedUserBalanceInfos,
    loadEarnedUserBalanceInfos: api.getEarnedUserBalanceInfos,
    loadTeamLeaderboard: api.getTeamLeaderboard,
    loadCurrentUserParamScores: api.getCurrentUserParamScores,
    loadCurrentUserScoreTypeTrend: api.getCurrentUserScoreTypeTrend,
    loadUserScoreTypeTrend: api.getUserScoreTypeTrend,
    loadCurrentUserScoreTypeLeaderboard: api.getCurrentUserScoreTypeLeaderboard,
    LoadCurrentUserFundrixCard: api.getCurrentUserFundrixCard,
    saveFundrixUserCard: api.saveFundrixUsercard,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadRewardsAggregated: api.getRewardsAggregated,
    loadUserRewardsAggregated: api.getUserRewardsAggregated,
  },
  {},
  transactionNames,
);

const a = actions;
type Page<T> = PagedResult<T> | null;
type Balances = ScoreInfo[] | null;

export const slices = {
  aggregatedManuelTransation: reducer<ManuelTransactionAggregate[] | null>(
    null,
    a.loadAggregatedManuelTransaction,
    a.loadUserAggregatedManuelTransaction,
  ),
  aggregatedOrderTransation: reducer<OrderTransactionAggregate[] | null>(
    null,
    a.loadAggregatedOrderTransaction,
    a.loadUserAggregatedOrderTransaction,
  ),
  aggregatedRewards: reducer<RewardAggregate[] | null>(
    null,
    a.loadAggregatedRewards,
    a.loadUserAggregatedRewards,
    a.loadRewardsAggregated,
    a.loadUserRewardsAggregated,
  ),
  aggregatedGoods: reducer<RewardAggregate[] | null>(null, a.loadGoodsAggregated, a.loadUserGoodsAggregated),
  aggregatedMissions: reducer<MissionAggregate[] | null>(null, a.loadAggregatedMissions, a.loadUserAggregatedMissions),
  userScoreTransactions: reducer<Page<ScoreTransaction>>(
    null,
    on(handle_successActivityTransactions, a.loadCurrentUserScoreTransactions, a.loadUserScoreTransactions),
  ),
  remainingUserBalanceInfos: reducer<Balances>(
    null,
    a.loadCurrentRemainingUserBalanceInfos,
    a.loadTeammateRemainingUserBalanceInfos,
    a.loadRemainingUserBalanceInfos,
  ),
  earnedUserBalanceInfos: reducer<Balances>(null, a.loadCurrentEarnedUserBalanceInfos, a.loadEarnedUserBalanceInfos),
  currentUserFundrixCard: reducer<FundrixCard | null>(null, a.LoadCurrentUserFundrixCard),
};
