/*
 * Answers the calls for balances, the store, owned rewards, levels and the conversion of points.
 * Lists start in ownedRewards, which applies the query to the holdings of the call's person; they
 * then become records, one per holding or grouped, and are paged at the end. The person is the
 * user whose data is asked for, and may differ from `me`, who makes the call and whose points are
 * spent. The routes that change a reward's use write to the shared holdings, so later lists show
 * the new status.
 */
import type { RewardGroup, UserReward } from '#/data/records';
import { own } from '../../access';
import { done, refused } from '../../answers';
import { id, number, withBody, text } from '../../checks';
import { matchesSearch, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { timeText } from '../../world/clock';
import { book, earned, remaining } from '../../world/ledger';
import { lastPeriods } from '../../world/periods';
import { balances } from '../../world/scores';
import { localized } from '../../world/texts';
import {
  buy,
  rewardsOnSale,
  groupRewards,
  type Holding,
  holdingRecord,
  holdingsOf,
  isExpired,
  levelOf,
  rewardGroups,
} from './rewards';
import { levels, rewardPicture, rewardPlans } from './rewardSeeds';

/**
 * The keys are the codes that buy and changeUse return. A new code needs a text here, or result
 * passes undefined as the message.
 */
const refusals: Record<string, string> = {
  '4000': localized('Ödül satın alınamıyor.', 'This reward cannot be bought.'),
  '4001': localized('Yeterli bakiye bulunmuyor.', 'The balance is too low.'),
  '4002': localized('Yeterli stok bulunmuyor.', 'It is out of stock.'),
  '4005': localized('Ödülün kullanım süresi dolmuş.', 'The reward can no longer be used.'),
};

/**
 * Follows the convention of buy, where null means success.
 */
const result = (code: string | null) => (code === null ? done() : refused(code, refusals[code]));

/** Returns the user's rewards, filtered by the query. */
function ownedRewards(call: Call, ...only: string[]): Holding[] {
  const { query, world, person } = call;
  // Types set by the route win over those in the query, so a route for badges can't be made to
  // list goods.
  const types = only.length ? only : query.list('rewardUType');
  // Reads the filter under both names and joins the values, so a holding passes if its status is
  // in either list.
  const statuses = [...query.list('statuses'), ...query.list('status')];
  const groupId = query.text('groupId');
  return holdingsOf(world, person.uid).filter((holding) => {
    // Holdings whose reward isn't in the catalogue drop out here, which keeps holdingRecord from
    // throwing later.
    const plan = rewardPlans.get(holding.rewardUId);
    return (
      plan &&
      (!types.length || types.includes(plan.type)) &&
      (!groupId || String(plan.groupId) === groupId) &&
      (!statuses.length || statuses.includes(holding.status)) &&
      matchesSearch(plan.name, query.text('query'))
    );
  });
}

/** Hides the codes of vouchers from other users, who could redeem them. */
function withoutCodes({ me, person, query }: Call, rewards: UserReward[]) {
  // Pages first, so codes are removed from the rows of this page alone and the other fields of the
  // answer pass through.
  const { Data, ...more } = page(rewards, query);
  return { ...more, Data: me === person ? Data : Data.map((reward) => ({ ...reward, PurchaseSummaries: [] })) };
}

/**
 * Gives one row per holding, so equal rewards show up several times with a RewardCount of 1.
 */
const listRewards = (call: Call, holdings: Holding[]) =>
  withoutCodes(
    call,
    holdings.map((holding) => holdingRecord(holding)),
  );
const listGroupedRewards = (types: string[]) => (call: Call) =>
  withoutCodes(call, groupRewards(ownedRewards(call, ...types)));

/** Goods and vouchers. Some markets only sell vouchers. */
const goodsTypes = ['GDS', 'XPH'];

const countIn = ({ ChildrenInfo }: RewardGroup) => ChildrenInfo?.RewardCount ?? 0;

/**
 * The fields that both changes of use accept in the body.
 */
const use = { UserRewardId: id, StatusExplanation: text, Status: text };

/** Sets a reward to used, requested or unused. */
const changeUse = (usual: string) =>
  withBody(use, (call) => {
    // Without a Status in the body, the default of the route applies: 'DST' for UsageRequest and
    // 'ERN' for ChangeUsage.
    const { UserRewardId, StatusExplanation = null, Status = usual } = call.body;
    // Searches the person's own holdings, so the id of another user's reward ends in '4000' like
    // an unknown one.
    const holding = ownedRewards(call).find((one) => String(one.id) === UserRewardId);
    if (!holding || !['ERN', 'DST', 'WTG'].includes(Status)) return result('4000');
    // Stops a held reward from being used or requested after its end. Setting a status back to
    // 'ERN' stays possible. The 'films' present, 80 days old with 60 days of validity, gives
    // '4005'.
    if (Status !== 'ERN' && holding.status === 'ERN' && isExpired(call.world, holding)) return result('4005');
    holding.status = Status;
    // Replaces the old note in any case; without an explanation it becomes null.
    holding.note = StatusExplanation;
    return done();
  });

export const routes: Routes = {
  'GET /api/{Users/Current,Users/{user},Parties/{user},Teammates/{colleague}}/RemainingBalance': ({ world, person }) =>
    balances(remaining(world, person.uid)),
  'GET /api/Users/{Current,{colleague}}/EarnedBalance': ({ world, person }) => balances(earned(world, person.uid)),

  'GET /api/RewardGroups': ({ world, me, query }) => rewardGroups(world, query.list('rewardUType'), me.uid),
  'GET /api/RewardGroups/Badge': ({ world, me }) => rewardGroups(world, ['BDG'], me.uid),
  // The screen with the user's goods selects the first group, which shouldn't be empty.
  'GET /api/RewardGroups/Goods': ({ world, me }) =>
    rewardGroups(world, goodsTypes, me.uid).sort((a, b) => countIn(b) - countIn(a)),
  'GET /api/RewardGroups/Commission': ({ world, me }) => rewardGroups(world, ['CMN'], me.uid),
  'GET /api/RewardGroups/Store'({ world, me, query }) {
    // Without types it shows the goods groups. Badge groups are removed even when asked for, since
    // badges have no price: 'BDG' with 'XPH' gives groups 43 and 44.
    const types = query.list('rewardUTypes');
    const asked = rewardGroups(world, types.length ? types : ['GDS'], me.uid);
    return asked.filter(({ RewardUType }) => RewardUType !== 'BDG');
  },
  'GET /api/Rewards/Store'(call) {
    const { query, world } = call;
    const low = query.number('minCost');
    // A missing or zero maxCost means no upper limit.
    const high = query.number('maxCost') || Infinity;
    const goods = rewardsOnSale(world, goodsTypes, [...query.list('groupIds'), ...query.list('groupId')]).filter(
      (reward) => {
        const price = reward.RewardCosts?.[0]?.Score ?? 0;
        // Both ends of the range are included: 400 to 500 finds the cinema ticket at 500 and the
        // films at 450.
        return matchesSearch(reward.Name, query.text('query')) && price >= low && price <= high;
      },
    );
    // Pages after the price and the search have been applied, so that the pages hold matching
    // rewards only.
    return page(goods, query);
  },
  'PATCH /api/Rewards/{id}/Purchase': ({ world, me, params }) => result(buy(world, me, params.id ?? '')),
  'PATCH /api/Rewards/UsageRequest': changeUse('DST'),
  'PATCH /api/Rewards/ChangeUsage': changeUse('ERN'),

  'GET /api/Users/Current/Rewards': (call) => page(groupRewards(ownedRewards(call)), call.query),
  'GET /api/Teammates/{colleague}/Badges': listGroupedRewards(['BDG']),
  'GET /api/Users/Current/UserReward/{id}': (call) =>
    page(
      ownedRewards(call)
        .filter((one) => one.rewardUId === call.params.id)
        .map((holding) => holdingRecord(holding)),
      call.query,
    ),
  'GET /api/{Users/Current,{Users,Teammates}/{colleague}}/Badges/Last': (call) =>
    listRewards(call, ownedRewards(call, 'BDG')),
  'GET /api/Parties/{colleague}/Badges': listGroupedRewards(['BDG']),
  'GET /api/Users/{Current,{colleague}}/Goods/Last': (call) =>
    listRewards(
      call,
      ownedRewards(call, ...goodsTypes).filter(({ isPresent }) => !isPresent),
    ),
  [`GET /api/${own}/Goods`]: listGroupedRewards(goodsTypes),
  [`GET /api/${own}/Commission`]: listGroupedRewards(['CMN']),
  // Shown beside names in rankings, where colleagues only see badges.
  'GET /api/Users/{Current,{colleague}}/PartyReward/Inventory'(call) {
    // Groups by reward and status, so a reward can appear twice if one is held and another used.
    const symbols = groupRewards(ownedRewards(call)).filter(
      (reward) => call.person === call.me || reward.RewardUType === 'BDG',
    );
    // Picks the fields by name, so codes and notes don't get into this list, and moves the number
    // to ChildrenInfo.Count.
    return page(
      symbols.map(({ UserRewardId, RewardUId, RewardUType, Name, Description, ImageUrl, RewardCount }) => ({
        ...{ UserRewardId, RewardUId, RewardUType, Name, Description, ImageUrl },
        ChildrenInfo: { Count: RewardCount },
      })),
      call.query,
    );
  },
  'GET /api/{Users/Current,{Users,Teammates}/{colleague}}/Badges/Periodical'(call) {
    const badges = ownedRewards(call, 'BDG');
    return lastPeriods(call.world.clock.now(), call.query.text('periodId'), 6).flatMap(({ begin, end }) => {
      // The end is not part of the period: a badge won at that very moment doesn't count in it.
      // EndTime is therefore set 1000 before the end.
      const own = badges.filter((holding) => holding.time >= begin && holding.time < end);
      // Periods without badges are left out, so the answer may have fewer than the six periods
      // asked for.
      return own.length
        ? [{ BeginTime: timeText(begin), EndTime: timeText(end - 1000), PartyRewards: groupRewards(own) }]
        : [];
    });
  },
  'GET /api/{Rewards,Teammates/{colleague}/Rewards}/Level/Param/{key}'({ world, person }) {
    const Level = levelOf(world, person.uid);
    // Levels count from 1 and the array from 0: level 3 takes index 2, gold, with the picture
    // /pictures/rewards/gold.svg.
    const [uid, name] = levels[Level - 1] ?? levels[0];
    return {
      Level,
      Name: name,
      Description: `${name} segment`,
      ImageUrl: rewardPicture(uid),
    };
  },

  // Moves points to the sister product, which this back end doesn't simulate.
  'POST /api/Talqora/Instructions': withBody({ Point: number }, ({ world, me, body: { Point = 0 } }) => {
    // A missing amount counts as 0 and is refused as well. Negative ones must stop here, because
    // booking -Point would add points to the balance.
    if (Point <= 0) return refused('9001');
    if (Point > 10_000) return refused('2009');
    // Runs after the fixed limits. The whole balance may be moved, and exactly 10,000 points are
    // accepted.
    if (Point > remaining(world, me.uid).points) return refused('2001');
    const text = localized('Talqora dönüşümü', 'Conversion to Talqora');
    book(world, { uid: me.uid, score: 'points', amount: -Point, kind: 'Order', text, channel: 'TALQORA' });
    return done();
  }),
};
