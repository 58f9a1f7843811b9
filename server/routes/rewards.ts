/*
 * Covers what people own and can buy: balances, reward groups, the store, purchases and the
 * rewards they hold. Lists of held rewards start from held, which joins each holding with its plan
 * and applies the query; they then go out either one by one through holdingRecord or combined
 * through gathered. Purchases and changes of use answer through result, which turns a code into
 * the error envelope. Balances come from world.accounts, and points given away are booked to the
 * ledger.
 */
import { holds, page } from '../paging';
import type { Call, Routes } from '../router';
import { accountOf, balances } from '../world/scores';
import { timeText } from '../world/clock';
import { book } from '../world/ledger';
import { lastPeriods } from '../world/periods';
import {
  buy,
  catalogue,
  gathered,
  holdingRecord,
  holdingsOf,
  planOf,
  rewardGroups,
  type Holding,
} from '../world/rewards';
import { personOf } from './subject';

/**
 * Message texts for the codes that result is given; a code missing here is shown as its own text.
 */
const refusals: Record<string, string> = {
  '4000': 'Ödül satın alınamıyor.',
  '4001': 'Yeterli bakiye bulunmuyor.',
  '4002': 'Yeterli stok bulunmuyor.',
};

/**
 * null stands for success. The same code drives all three fields, so they cannot contradict each
 * other.
 */
function result(code: string | null) {
  return {
    IsError: code !== null,
    ErrorCode: code,
    ErrorMessages: code === null ? [] : [refusals[code] ?? code],
  };
}

/** Somebody's rewards, narrowed by what the query names. */
function held(call: Call, type = ''): Holding[] {
  // Works for the person in the path or, without one, for the caller. Holdings whose plan cannot
  // be found are dropped, since type, group and name are read from the plan.
  const { query, world } = call;
  // A type fixed by the route wins over the query, so the badge routes show badges whatever
  // rewardUType asks for.
  const types = type ? [type] : query.list('rewardUType');
  // The query may use either spelling, and both lists are joined.
  const statuses = [...query.list('statuses'), ...query.list('status')];
  const groupId = query.text('groupId');
  return holdingsOf(world, personOf(call).uid).filter((holding) => {
    const plan = planOf(holding.rewardUId);
    return (
      plan &&
      (!types.length || types.includes(plan.type)) &&
      (!groupId || String(plan.groupId) === groupId) &&
      (!statuses.length || statuses.includes(holding.status)) &&
      holds(plan.name, query.text('query'))
    );
  });
}

/**
 * Makes a handler that lists each holding on its own, whereas the next one hands the same
 * selection to gathered first.
 */
const last = (type: string) => (call: Call) =>
  page(
    held(call, type).map((holding) => holdingRecord(holding)),
    call.query,
  );
const inGroups = (type: string) => (call: Call) => page(gathered(held(call, type)), call.query);

/** Marks a reward as used, asked for or held again. */
function changeUse(call: Call, usual: string) {
  const { UserRewardId, StatusExplanation, Status } = call.body as Record<string, string>;
  // Searching within held limits the change to rewards of the person concerned. Both ids are
  // compared as text because the body may carry a number.
  const holding = held(call).find((one) => String(one.id) === String(UserRewardId));
  if (!holding) return result('4000');
  // Changes the holding itself and not a copy. A Status in the body wins over the route's usual
  // one, and a missing explanation clears the earlier note.
  holding.status = Status || usual;
  holding.note = StatusExplanation ?? null;
  return result(null);
}

export const rewards: Routes = {
  'GET /api/{Users/Current,Users/{user},Teammates/{user}}/RemainingBalance': (call) =>
    balances(accountOf(call.world.accounts, personOf(call).uid).remaining),
  'GET /api/{Users/Current,Users/{user}}/EarnedBalance': (call) =>
    balances(accountOf(call.world.accounts, personOf(call).uid).earned),

  'GET /api/RewardGroups': ({ world, me, query }) => rewardGroups(world, query.list('rewardUType'), me.uid),
  'GET /api/RewardGroups/Badge': ({ world, me }) => rewardGroups(world, ['BDG'], me.uid),
  'GET /api/RewardGroups/Goods': ({ world, me }) => rewardGroups(world, ['GDS'], me.uid),
  'GET /api/RewardGroups/Commission': ({ world, me }) => rewardGroups(world, ['CMN'], me.uid),
  'GET /api/RewardGroups/Store'({ world, me, query }) {
    // Without any type asked for, the store shows the 'GDS' groups.
    const types = query.list('rewardUTypes');
    return rewardGroups(world, types.length ? types : ['GDS'], me.uid);
  },
  'GET /api/Rewards/Store'(call) {
    const { query, world } = call;
    const low = query.number('minCost');
    // Both a missing maximum and 0 mean no upper limit.
    const high = query.number('maxCost') || Infinity;
    const goods = catalogue(
      world,
      ['GDS', 'XPH'],
      [...query.list('groupIds'), ...query.list('groupId')],
    ).filter((reward) => {
      // The first cost stands for the price. A reward without costs counts as 0 and disappears as
      // soon as minCost is above that.
      const price = reward.RewardCosts?.[0]?.Score ?? 0;
      return holds(reward.Name, query.text('query')) && price >= low && price <= high;
    });
    return page(goods, query);
  },
  'PATCH /api/Rewards/{id}/Purchase': ({ world, me, params }) => result(buy(world, me, params.id ?? '')),
  'PATCH /api/Rewards/UsageRequest': (call) => changeUse(call, 'DST'),
  'PATCH /api/Rewards/ChangeUsage': (call) => changeUse(call, 'ERN'),

  'GET /api/Users/Current/Rewards': (call) => page(gathered(held(call)), call.query),
  'GET /api/Teammates/{user}/Badges': inGroups('BDG'),
  'GET /api/Users/Current/UserReward/{id}': (call) =>
    page(
      held(call)
        .filter((one) => one.rewardUId === call.params.id)
        .map((holding) => holdingRecord(holding)),
      call.query,
    ),
  'GET /api/{Users/Current,Users/{user},Teammates/{user}}/Badges/Last': last('BDG'),
  'GET /api/{Users/Current,Users/{user}}/Goods/Last': last('GDS'),
  'GET /api/{Users/Current,Users/{user}}/Goods': inGroups('GDS'),
  'GET /api/{Users/Current,Users/{user}}/Commission': inGroups('CMN'),
  'GET /api/{Users/Current,Users/{user}}/PartyReward/Inventory': (call) =>
    page(
      gathered(held(call)).map((reward) => ({ ...reward, ChildrenInfo: { Count: reward.RewardCount } })),
      call.query,
    ),
  'GET /api/{Users/Current,Users/{user},Teammates/{user}}/Badges/Periodical'(call) {
    // Badges are fetched once and then shared out over the periods.
    const badges = held(call, 'BDG');
    return lastPeriods(call.world.clock.now(), call.query.text('periodId'), 6).flatMap(({ begin, end }) => {
      // The begin belongs to the period and the end does not, so a badge won exactly at the end is
      // not counted in it.
      const own = badges.filter((holding) => holding.time >= begin && holding.time < end);
      // Periods without badges are left out, so fewer than the six asked for may come back.
      return own.length
        ? [{ BeginTime: timeText(begin), EndTime: timeText(end), PartyRewards: gathered(own) }]
        : [];
    });
  },
  'GET /api/{Rewards,Teammates/{user}/Rewards}/Level/Param/{key}'(call) {
    const { points } = accountOf(call.world.accounts, personOf(call).uid).earned;
    // Each 1500 earned points raise the level by one, up to 4. With 3200 points it is 1 + 2 = 3,
    // 'Altın'; from 4500 on it stays at 4. The level minus one is the index into the names, so the
    // cap must match their number.
    const Level = Math.min(4, 1 + Math.floor(points / 1500));
    const Name = ['Bronz', 'Gümüş', 'Altın', 'Platin'][Level - 1] as string;
    return {
      Level,
      Name,
      Description: `${Name} segment`,
      ImageUrl: `/pictures/rewards/${encodeURIComponent(`${Name} Segment`)}.svg`,
    };
  },

  // Points go to the sister product and are not seen again here.
  'POST /api/Talqora/Instructions'({ world, me, body }) {
    // A missing body or Point becomes NaN, which the integer check below turns away.
    const Point = Number((body as { Point?: unknown } | null)?.Point);
    const refuse = (ErrorCode: string) => ({ IsError: true, ErrorCode, ErrorMessages: [] });
    // The checks run from form to limit to balance, and the first that fails decides the code.
    // Exactly 10,000 still passes the limit, as does spending the whole balance.
    if (!Number.isInteger(Point) || Point < 1) return refuse('9001');
    if (Point > 10_000) return refuse('2009');
    if (Point > accountOf(world.accounts, me.uid).remaining.points) return refuse('2001');
    // Booked after all checks have passed, with a negative amount because the points leave the
    // account.
    book(world, { uid: me.uid, score: 'points', amount: -Point, kind: 'Order', text: 'Talqora dönüşümü' });
    return { IsError: false, ErrorCode: null, ErrorMessages: [] };
  },
};
