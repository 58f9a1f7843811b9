import { lastValueFrom, of, toArray } from 'rxjs';
import { describe, expect, it } from 'vitest';
import { mockFetch } from '../core/mockFetch';
import { myMechanicAction, myMechanicApi, myMechanicEpic } from '.';

describe('loading the groups of the market', () => {
  const { loadStoreGroups: load, setActiveGoodsGroupId } = myMechanicAction;
  const meta = { name: 'currentInfo' };
  const groups = [{ RewardGroupId: 7 }, { RewardGroupId: 3 }];

  it.each([
    ['activates the first group', groups, [load.success(groups, meta), setActiveGoodsGroupId.trigger(7, meta)]],
    ['keeps the active group if there are none', [], [load.success([], meta)]],
    ['fails without a list', {}, [expect.objectContaining(load.failure(expect.any(String), meta))]],
  ])('%s', async (_rule, response, expected) => {
    mockFetch(200, JSON.stringify(response));
    const run$ = myMechanicEpic.loadStoreGroups(of(load.trigger(null, meta)), { value: null });
    const [request, ...rest] = await lastValueFrom(run$.pipe(toArray()));
    expect(request?.type).toBe(load.RequestType);
    expect(rest).toEqual([...expected, load.fulfill(meta)]);
  });
});

describe('calls for rewards, balances and statistics', () => {
  const period = { BeginTime: '2024-01-01T00:00:00', EndTime: '2024-02-01T00:00:00' };
  const inPeriod = 'beginTime=2024-01-01T00:00:00&endTime=2024-02-01T00:00:00';
  const figure = { activityUId: '501', periodCode: 12, topActivityCount: 3 };

  it.each([
    [
      'several groups of goods',
      () => myMechanicApi.getGoodsStore({ groupIds: [7, 9], groupId: 5, PageNumber: 1 }),
      'Rewards/Store?groupIds=7,9&pageNumber=1',
    ],
    [
      'a list of one group',
      () => myMechanicApi.getGoodsStore({ groupIds: [7], groupId: 5 }),
      'Rewards/Store?groupId=7',
    ],
    ['a single group', () => myMechanicApi.getGoodsStore({ groupIds: [], groupId: 5 }), 'Rewards/Store?groupId=5'],
    [
      'the latest badges, from the first page',
      () => myMechanicApi.getCurrentLastUserBadges({ PageSize: 6 }),
      'Users/Current/Badges/Last?pageNumber=1&pageSize=6',
    ],
    [
      "the user's own inventory",
      () => myMechanicApi.getUserInventory({ RewardUType: 'SYM' }),
      'Users/Current/PartyReward/Inventory?rewardUType=SYM',
    ],
    [
      "another user's orders",
      () => myMechanicApi.getCurrentUserOrderTransactions({ ...period, Type: 'BRELLIUM', UserUId: 'u' }),
      `Users/u/OrderTransactions/BRELLIUM?${inPeriod}`,
    ],
    ["a team's requests", () => myMechanicApi.getGoodsUsageRequest({ teamId: 't' }), 'Teams/t/Goods/UsageRequest'],
    [
      "a team member's requests",
      () => myMechanicApi.getGoodsUsageRequest({ teamId: 't', userUId: 'u' }),
      'Users/u/Goods/UsageRequest?managedPartyUId=t',
    ],
    ['every score type', () => myMechanicApi.getCurrentUserParamScores(), 'Users/Current/Scores/Param/'],
    [
      "the user's rank in an evaluation",
      () => myMechanicApi.getCurrentUserEvaluationLeaderboard({ evaluationUId: '9', periodCode: 12 }),
      'Users/Current/Evaluations/9/Leaderboard?periodValue=12',
    ],
    [
      "a trend of the user's teams",
      () => myMechanicApi.getManagerActivityTeamTrend(figure),
      'Users/Teams/Activities/501/Trend?topActivityCount=3&periodId=12',
    ],
    [
      'a trend of the team leaders',
      () => myMechanicApi.getManagerActivityTeamTrend({ ...figure, justTeamLeader: true, teamUId: '77' }),
      'Teams/Activities/501/Trend?topActivityCount=3&periodId=12&managedPartyUId=77',
    ],
    [
      'a dashboard with a query string',
      () => myMechanicApi.getCurrentUserEvaluationDashboard('a=1&b=2'),
      'Users/Current/Evaluations/Dashboards?a=1&b=2',
    ],
  ])('requests %s', (_name, call, expected) => {
    const sent = mockFetch();
    call();
    expect(sent[0]?.url.split('/api/')[1]).toBe(expected);
  });
});
