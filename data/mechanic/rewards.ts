import type { ActionRecord } from '../core/actions';
import type { Call } from '../core/calls';
import { wrapCall, withOptions, get, getOrNull, getList, getPage, patch, asQuery, wholePayload } from '../core/calls';
import { defineDomain, actionOnly, setter } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { withRestartWarning } from '../core/withRestartWarning';
import { handle_successPaged, handle_successPagedList, on, reducer } from '../core/reducers';
import type {
  Id,
  PagedResult,
  PeriodBadges,
  Result,
  RewardDefinition,
  RewardGroup,
  RewardLevel,
  UserReward,
} from '../records';
import { handle_successMarketGroups } from './handlers';
import { rewardNames } from './irregularNames';
import { orCurrentUser } from './orCurrentUser';

export interface Paging {
  PageNumber?: number;
  PageSize?: number;
}
interface RewardsQuery extends Paging {
  GroupId?: Id | null;
  Query?: string;
  RewardUType?: string;
  IncludeInvisible?: boolean;
  /** "ERN", "DST", "WTG", joined by commas */
  Status?: string;
}
interface UserQuery {
  UserUId: string;
}
interface PeriodGroupQuery {
  GroupId: Id;
  PeriodCode: Id;
}
export interface GoodsQuery {
  UserUId?: string;
  GroupId: Id;
  Status?: string;
}
interface StoreQuery extends Paging {
  groupIds?: Id[] | null;
  groupId?: Id | null;
  Expand?: string;
  Query?: string;
  orderBy?: string;
  scoreTypeId?: Id;
  minCost?: number;
  maxCost?: number;
}
/** Asks for the use of a reward that the user has, or takes that back. */
export interface UsageRequest {
  UserRewardId: Id;
  StatusExplanation?: string | null;
  Status?: string;
}

type Rewards = PagedResult<UserReward>;

// `core/calls.ts` explains the notation of query strings.
export const pages = 'pageNumber=PageNumber pageSize=PageSize';
const inGroup = 'pageNumber=PageNumber groupId=GroupId pageSize=PageSize query=Query';
const rewards = `${inGroup} rewardUType=RewardUType includeInvisible=IncludeInvisible statuses=Status`;
const teammateBadges = `${inGroup} includeExpired=IncludeExpired includeInvisible=IncludeInvisible
  relationPartyUType=RelationPartyUType statuses=Status`;
const latest = '? pageNumber=PageNumber! pageSize=PageSize';
const periodGroupQuery = 'groupId=GroupId! periodId=PeriodCode!';
export const goodsQuery = 'groupId=GroupId! status=Status';

/** Requests page 1 if the payload has no page number. */
const fromFirstPage = <P extends Paging | void, A>(call: Call<P, A>): Call<P, A> =>
  wrapCall(call, (payload: P) => call(payload && { ...payload, PageNumber: payload.PageNumber || 1 }));

const store = getPage<StoreQuery | void, RewardDefinition>(
  '/api/Rewards/Store',
  'groupIds groupId pageNumber=PageNumber expand=Expand query=Query orderBy scoreTypeId minCost maxCost',
  { headers: { Version: '1.0' } },
);

export const api = {
  getRewardGroups: getList<{ RewardUType?: string; IncludeInvisible?: boolean; Expand?: string } | void, RewardGroup>(
    '/api/RewardGroups',
    'rewardUType=RewardUType includeInvisible=IncludeInvisible~ expand=Expand',
  ),
  getBadgeGroups: getList<{ Expand?: string } | void, RewardGroup>('/api/RewardGroups/Badge', 'expand=Expand'),
  getGoodsGroups: providesTags(getList<void, RewardGroup>('/api/RewardGroups/Goods', 'expand:ChildrenInfo'), 'goods'),
  getStoreGroups: getList<{ IncludeInvisible?: boolean; RewardUTypes?: string } | void, RewardGroup>(
    '/api/RewardGroups/Store',
    'includeInvisible=IncludeInvisible~ rewardUTypes=RewardUTypes',
  ),
  getCurrentUserRewards: providesTags(
    getPage<RewardsQuery | void, UserReward>('/api/Users/Current/Rewards', rewards),
    'goods',
  ),
  getCurrentUserRewardsByRewardUId: getPage<
    Paging & { RewardUId: string; Status?: string; IncludeExpired?: boolean },
    UserReward
  >('/api/Users/Current/UserReward/{RewardUId}', `${pages} statuses=Status includeExpired=IncludeExpired`),
  savePurchaseGoods: invalidatesTags(
    withRestartWarning(patch<string, Result>('/api/Rewards/{}/Purchase')),
    'balance',
    'goods',
  ),
  getUserInventory: orCurrentUser(
    getPage<(Paging & { UserUId?: string; Query?: string; RewardUType?: string }) | void, UserReward>(
      '/api/Users/{UserUId}/PartyReward/Inventory',
      `${pages} query=Query rewardUType=RewardUType`,
    ),
  ),
  getCurrentLastUserBadges: fromFirstPage(getPage<Paging | void, UserReward>('/api/Users/Current/Badges/Last', latest)),
  getUserLastBadges: fromFirstPage(getPage<Paging & UserQuery, UserReward>('/api/Users/{UserUId}/Badges/Last', latest)),
  getTeammateLastUserBadges: getPage<UserQuery, UserReward>(
    '/api/Teammates/{UserUId}/Badges/Last',
    'pageSize:5 relationPartyUType:ALL',
  ),
  getTeammateUserBadges: getPage<
    Omit<RewardsQuery, 'RewardUType'> & UserQuery & { IncludeExpired?: boolean; RelationPartyUType?: string },
    UserReward
  >('/api/Teammates/{UserUId}/Badges', teammateBadges),
  getCurrentUserPeriodBadgesByGroup: getList<PeriodGroupQuery, PeriodBadges>(
    '/api/Users/Current/Badges/Periodical',
    periodGroupQuery,
  ),
  getUserPeriodBadgesByGroup: getList<PeriodGroupQuery & UserQuery, PeriodBadges>(
    '/api/Users/{UserUId}/Badges/Periodical',
    periodGroupQuery,
  ),
  getTeammatesUserPeriodBadgesByGroup: getList<PeriodGroupQuery & UserQuery, PeriodBadges>(
    '/api/Teammates/{UserUId}/Badges/Periodical',
    periodGroupQuery,
  ),
  useRequestUserReward: invalidatesTags(
    patch<UsageRequest, Result>('/api/Rewards/UsageRequest', wholePayload),
    'goods',
  ),
  changeUserRewardRequest: invalidatesTags(
    patch<UsageRequest, Result>('/api/Rewards/ChangeUsage', wholePayload),
    'goods',
  ),
  /** The payload is a key, such as "SegmentInfo" for the level that is shown beside a name. */
  getCurrentUserRewardLevelParam: getOrNull<string, RewardLevel>('/api/Rewards/Level/Param/{}'),
  getTeammatesRewardLevelParam: get<{ userUId: string; referenceKey: string }, RewardLevel>(
    '/api/Teammates/{userUId}/Rewards/Level/Param/{referenceKey}',
  ),
  getUserGoodsByGroup: providesTags(
    orCurrentUser(getPage<GoodsQuery, UserReward>('/api/Users/{UserUId}/Goods', goodsQuery)),
    'goods',
  ),
  getCurrentLastUserGoods: providesTags(
    fromFirstPage(
      getPage<(Paging & { Status?: string }) | void, UserReward>(
        '/api/Users/Current/Goods/Last',
        `${latest} status=Status`,
      ),
    ),
    'goods',
  ),
  getUserLastGoods: fromFirstPage(
    getPage<Paging & UserQuery & { Status?: string }, UserReward>(
      '/api/Users/{UserUId}/Goods/Last',
      `${latest} status=Status`,
    ),
  ),
  /** The server expects a single group in `groupId`, and only several groups in `groupIds`. */
  getGoodsStore: asQuery((payload: StoreQuery | void) => {
    if (!payload) return store();
    const { groupIds, groupId, ...filters } = payload;
    const isList = !!groupIds && groupIds.length > 1;
    return store(isList ? { ...filters, groupIds } : { ...filters, groupId: groupIds?.[0] ?? groupId });
  }),
  getPartyBadges: getPage<RewardsQuery & UserQuery, UserReward>('/api/Parties/{UserUId}/Badges', rewards),
  getUserBadgesByGroup: getList<UserQuery & { GroupId: Id }, PeriodBadges>(
    '/api/GetUserBadgesByGroup/{UserUId}',
    'groupId=GroupId!',
  ),
};

/** Makes the first group of the response the active one. */
const activateFirst = (setter: 'setActiveRewardGroupId' | 'setActiveGoodsGroupId') => ({
  thenDispatch: (groups: RewardGroup[]): ActionRecord[] => {
    const [first] = groups;
    return first ? [actions[setter].trigger(first.RewardGroupId)] : [];
  },
});

const domain = defineDomain(
  'MYMECHANIC',
  {
    loadRewardGroups: withOptions(api.getRewardGroups, activateFirst('setActiveRewardGroupId')),
    loadBadgeGroups: api.getBadgeGroups,
    loadGoodsGroups: withOptions(api.getGoodsGroups, activateFirst('setActiveGoodsGroupId')),
    loadStoreGroups: withOptions(api.getStoreGroups, activateFirst('setActiveGoodsGroupId')),
    loadCurrentUserRewards: api.getCurrentUserRewards,
    loadCurrentUserRewardsByRewardUId: api.getCurrentUserRewardsByRewardUId,
    savePurchaseGoods: api.savePurchaseGoods,
    loadCurrentLastUserBadges: api.getCurrentLastUserBadges,
    loadLastUserBadges: api.getUserLastBadges,
    loadTeammateLastUserBadges: api.getTeammateLastUserBadges,
    loadTeammateUserBadges: api.getTeammateUserBadges,
    loadCurrentUserPeriodBadgesByGroup: api.getCurrentUserPeriodBadgesByGroup,
    loadUserPeriodBadgesByGroup: api.getUserPeriodBadgesByGroup,
    loadTeammatesUserPeriodBadgesByGroup: api.getTeammatesUserPeriodBadgesByGroup,
    useRequestUserReward: api.useRequestUserReward,
    changeUserRewardRequest: api.changeUserRewardRequest,
    loadCurrentUserRewardLevelParam: api.getCurrentUserRewardLevelParam,
    loadCurrentUserGoods: api.getUserGoodsByGroup,
    loadCurrentUserGoodsLast: api.getCurrentLastUserGoods,
    loadUserGoodsLast: api.getUserLastGoods,
    loadGoodsStore: api.getGoodsStore,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadPartyBadges: api.getPartyBadges,
    loadUserBadgesByGroup: api.getUserBadgesByGroup,
    loadCurrentUserBadgesByGroup: actionOnly<Id, PeriodBadges[]>(),
  },
  {
    setActiveRewardGroupId: setter<Id | null>(),
    setActiveBadgeGroupId: setter<Id | null>(),
    setActiveGoodsGroupId: setter<Id | null>(),
    setActiveRewardUType: setter<string | null>(),
    setActiveUserGoodsStatus: setter<string | null>(),
  },
  rewardNames,
);
export const { consts, actions } = domain;
const a = actions;

export const { epics } = domain;

type Groups = RewardGroup[] | null;
type Page = Rewards | null;
type List = UserReward[] | null;

export const slices = {
  rewardGroups: reducer<Groups>(null, a.loadRewardGroups),
  goodsGroups: reducer<Groups>(null, on(handle_successMarketGroups, a.loadGoodsGroups, a.loadStoreGroups)),
  activeBadgeGroupId: reducer<Id | null>(null, a.setActiveBadgeGroupId),
  activeGoodsGroupId: reducer<Id | null>(null, a.setActiveGoodsGroupId),
  activeRewardUType: reducer<string | null>(null, a.setActiveRewardUType),
  userRewards: reducer<Page>(null, on(handle_successPaged, a.loadCurrentUserRewards, a.loadTeammateUserBadges)),
  lastUserBadges: reducer<List>(
    null,
    on(
      handle_successPagedList,
      a.loadCurrentLastUserBadges,
      a.loadTeammateLastUserBadges,
      a.loadLastUserBadges,
      a.loadPartyBadges,
      a.loadTeammateUserBadges,
    ),
  ),
  userBadgesByGroup: reducer<PeriodBadges[] | null>(
    [],
    a.loadCurrentUserPeriodBadgesByGroup,
    a.loadCurrentUserBadgesByGroup,
    a.loadUserPeriodBadgesByGroup,
    a.loadUserBadgesByGroup,
    a.loadTeammatesUserPeriodBadgesByGroup,
  ),
  userRewardLevel: reducer<RewardLevel | null>(null, a.loadCurrentUserRewardLevelParam),
  activeGoodsStatus: reducer<string | null>(null, a.setActiveUserGoodsStatus),
  lastUserGoods: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserGoodsLast, a.loadUserGoodsLast)),
  userGoodsList: reducer<List>(null, on(handle_successPagedList, a.loadCurrentUserGoods)),
  storeGoods: reducer<PagedResult<RewardDefinition> | null>(null, on(handle_successPaged, a.loadGoodsStore)),
};
