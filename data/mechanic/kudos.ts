/*
 * Declares the requests for kudos, makes actions and epics of them, and keeps the responses in
 * slices. Paged responses pass through `handle_successKudos`, which appends the rows unless the
 * page is number 1. Sending a kudos invalidates the tag "kudos", which several of the loading
 * requests provide. The check for duplicates when sending uses `lastKudos`, the same request that
 * fills the list of everyone's latest kudos.
 */
import { map } from 'rxjs';
import { getList, getPage, post, asQuery, wholePayload } from '../core/calls';
import { defineDomain } from '../core/domain';
import { invalidatesTags, providesTags } from '../core/tags';
import { withDuplicateCheck } from '../core/withDuplicateCheck';
import { withRestartWarning } from '../core/withRestartWarning';
import { isSameId } from '../core/values/isSameId';
import { on, reducer } from '../core/reducers';
import { tokenClaims } from '../core/tokenClaims';
import type {
  DateTimeText,
  KudosCondition,
  KudosPerformance,
  LeaderboardEntry,
  PagedResult,
  Party,
  Result,
  RewardDefinition,
  UserReward,
} from '../records';
import { handle_successKudos } from './handlers';

interface KudosQuery {
  /**
   * Part of the path when loading the possible receivers, but a query parameter when loading the
   * latest kudos.
   */
  RewardUId: string;
  PageNumber?: number;
  PageSize?: number;
  Query?: string;
}
/**
 * `TargetUserUId` fills the path, and the whole object is the payload of the request. All three
 * fields also serve to recognise the kudos afterwards: `RewardUId` narrows the search, and
 * `isSent` compares the other two.
 */
interface Kudos {
  TargetUserUId: string;
  RewardUId: string;
  Explanation: string;
}

// `core/calls.ts` explains the notation of query strings.
const pages = 'pageNumber=PageNumber pageSize=PageSize';
const kudosUsers = getPage<KudosQuery & { Expand?: string }, Party>(
  '/api/Users/Current/Kudos/{RewardUId}',
  `${pages} query=Query expand=Expand`,
);

/**
 * `isSent` compares the ids inside `ReferenceParty` and `Party`, so both have to stay expanded
 * here, or a kudos that was sent could not be recognised.
 */
const lastKudos = providesTags(
  getPage<KudosQuery | void, UserReward>(
    '/api/Users/Kudos/Last',
    `? rewardUId=RewardUId! expand:ReferenceParty,Party ${pages} query=Query`,
  ),
  'kudos',
);

/** Finds the kudos that the user has sent. */
const isSent = (kudos: Kudos, sentAt: number) => (one: UserReward) =>
  isSameId(one.ReferenceParty?.PartyUId, tokenClaims()?.sub) &&
  isSameId(one.Party?.PartyUId, kudos.TargetUserUId) &&
  one.CurrentStatusExplanation === kudos.Explanation &&
  // The server's times have no milliseconds.
  Date.parse(one.WinTime ?? '') > sentAt - 2000;

/**
 * The lookup in `saveUserKudosRequest` answers with an object if the kudos is already there and
 * with null if not. Server times are cut to whole seconds, which is why `isSent` allows two
 * seconds: a kudos sent at 10:00:00.700 and stored as 10:00:00 lies 700 ms before `sentAt` and
 * still counts.
 */
export const api = {
  /** The kudos titles that the user can send. */
  getCurrentUserKudos: getPage<{ PageNumber?: number; PageSize?: number } | void, RewardDefinition>(
    '/api/Users/Current/Kudos',
    `${pages} expand:EarnedRewardCount`,
  ),
  saveUserKudosRequest: invalidatesTags(
    withRestartWarning(
      withDuplicateCheck(post<Kudos, Result>('/api/Users/{TargetUserUId}/Kudos', wholePayload), (kudos, sentAt) =>
        lastKudos({ RewardUId: kudos.RewardUId }).pipe(
          map(({ Data }) => (Data.some(isSent(kudos, sentAt)) ? {} : null)),
        ),
      ),
    ),
    'kudos',
  ),
  getKudosPerformance: providesTags(
    getList<{ PeriodValue: DateTimeText; RewardUId?: string } | void, KudosPerformance>(
      '/api/Rewards/Kudos/Performance',
      '? beginTime=PeriodValue! rewardUId=RewardUId',
    ),
    'kudos',
  ),
  /** The colleagues who can receive a kudos title. */
  getKudosUsers: asQuery((payload: (KudosQuery & { Expand?: string }) | void) =>
    kudosUsers(payload || { RewardUId: '' }),
  ),
  getKudosUsersLast: getPage<KudosQuery | void, UserReward>(
    '/api/Users/Current/Kudos/Last',
    `? rewardUId=RewardUId! expand:ReferenceParty ${pages} query=Query`,
  ),
  getKudosAllUsersLast: lastKudos,
  getKudosLeaderboard: providesTags(
    getList<string, LeaderboardEntry>('/api/Users/Current/Kudos/Leaderboard', 'rewardUId={}!'),
    'kudos',
  ),
  getKudosConditions: providesTags(getList<void, KudosCondition>('/api/Users/Current/KudosConditions'), 'kudos'),
};

/**
 * `loadUserLastKudos` and `loadCurrentUserLastKudos` are easy to mix up: they call different paths
 * and fill different slices.
 */
export const { consts, actions, epics } = defineDomain(
  'MYMECHANIC',
  {
    loadCurrentUserKudos: api.getCurrentUserKudos,
    saveKudosShare: api.saveUserKudosRequest,
    loadKudosPerformance: api.getKudosPerformance,
    loadKudosUsers: api.getKudosUsers,
    loadKudosConditions: api.getKudosConditions,
    loadKudosLeaderboard: api.getKudosLeaderboard,
    /** Loads the kudos of all users. */
    loadUserLastKudos: api.getKudosAllUsersLast,
    loadCurrentUserLastKudos: api.getKudosUsersLast,
  },
  {},
);

const a = actions;
type KudosPage = PagedResult<UserReward> | null;

/**
 * Each paged slice holds one list, whatever title or search it was loaded for. Start with page 1
 * after changing the query: a response with page 2 would be appended to the rows of the previous
 * one.
 */
export const slices = {
  kudosRewards: reducer<PagedResult<RewardDefinition> | null>(null, on(handle_successKudos, a.loadCurrentUserKudos)),
  kudosPerformance: reducer<KudosPerformance[] | null>(null, a.loadKudosPerformance),
  kudosUsers: reducer<PagedResult<Party> | null>(null, on(handle_successKudos, a.loadKudosUsers)),
  kudosUsersLast: reducer<KudosPage>(null, on(handle_successKudos, a.loadCurrentUserLastKudos)),
  kudosAllUsersLast: reducer<KudosPage>(null, on(handle_successKudos, a.loadUserLastKudos)),
  kudosLeaderboard: reducer<LeaderboardEntry[] | null>(null, a.loadKudosLeaderboard),
  kudosConditions: reducer<KudosCondition[] | null>(null, a.loadKudosConditions),
};
