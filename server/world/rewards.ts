/*
 * Keeps who holds which reward and how many are left, and answers for the catalogue, the groups,
 * the users' own rewards and purchases. `createRewards` fills the state once, and the other
 * functions read it from `world.rewards`, where `buy` alone changes it. A holding stores just the
 * reward's id, and `planOf` leads from there back to the entry in rewardSeeds.ts when a record is
 * built.
 */
import type { RewardGroup, UserReward } from '#/data/records';
import type { World } from '.';
import { Chance } from './chance';
import { day, timeText } from './clock';
import { book } from './ledger';
import type { People, Person } from './people';
import { rewardPlans, rewardRecord, rewardUId } from './rewardSeeds';
import { accountOf } from './scores';

/** One reward in somebody's hands. */
export interface Holding {
  /**
   * Taken from the length of the list, so ids stay unique only as long as no holding is removed.
   */
  id: number;
  uid: string;
  rewardUId: string;
  time: number;
  /** "ERN" held, "DST" used, "WTG" use requested */
  status: string;
  note: string | null;
  code: string;
}

export interface Rewards {
  holdings: Holding[];
  /** by reward; absent: no limit */
  stock: Map<string, number>;
}

/**
 * The ids must match `groupId` in the reward plans, or the rewards don't count for their group.
 */
const groups: RewardGroup[] = [
  { RewardGroupId: 31, Name: 'Başarı', RewardUType: 'BDG', Ordinal: 1 },
  { RewardGroupId: 32, Name: 'Ekip', RewardUType: 'BDG', Ordinal: 2 },
  { RewardGroupId: 41, Name: 'Elektronik', RewardUType: 'GDS', Ordinal: 1 },
  { RewardGroupId: 42, Name: 'Yaşam', RewardUType: 'GDS', Ordinal: 2 },
  { RewardGroupId: 43, Name: 'Harcama Puanı', RewardUType: 'XPH', Ordinal: 3 },
  { RewardGroupId: 51, Name: 'Primler', RewardUType: 'CMN', Ordinal: 1 },
];

export function createRewards(people: People, now: number): Rewards {
  const chance = new Chance('rewards');
  const holdings: Holding[] = [];
  for (const person of people.all) {
    // This user begins without rewards.
    const isNew = person.userName === 'can';
    for (let i = 0; !isNew && i < (person.uid === 'u1' ? 18 : chance.between(1, 6)); i++) {
      // Every third reward is goods, the others are badges. With 18 rewards, "u1" gets goods at 2,
      // 5, 8, 11, 14 and 17, and `i % 4` makes them ERN, DST, ERN, WTG, ERN and DST, so each
      // status occurs. The types "CMN" and "XPH" are not handed out here.
      const plan = chance.pick(
        rewardPlans.filter((one) => (i % 3 === 2 ? one.type === 'GDS' : one.type === 'BDG')),
      );
      holdings.push({
        id: holdings.length + 1,
        uid: person.uid,
        rewardUId: rewardUId(plan),
        time: now - chance.next() * 100 * day,
        status: plan.type === 'BDG' ? 'ERN' : (['ERN', 'DST', 'ERN', 'WTG'][i % 4] as string),
        note: null,
        code: codeOf(holdings.length + 1),
      });
    }
  }
  // Plans without a stock get no entry in the map, which `buy` and `catalogue` read as unlimited.
  // A stock of 0 does get one.
  return {
    holdings,
    stock: new Map(
      rewardPlans.flatMap((plan) => (plan.stock === undefined ? [] : [[rewardUId(plan), plan.stock]])),
    ),
  };
}

/**
 * Spreads consecutive ids over six digits: 1 gives "BRL-007919", and 127 gives 1005713, cut to
 * "BRL-005713". As 7919 shares no factor with 10, a code repeats only after a million ids.
 */
function codeOf(id: number): string {
  return `BRL-${String(id * 7919)
    .padStart(6, '0')
    .slice(-6)}`;
}

/**
 * Returns undefined for an unknown id; callers must handle that.
 */
export function planOf(uid: string) {
  return rewardPlans.find((plan) => rewardUId(plan) === uid);
}

/** The catalogue with what is left of it. */
export function catalogue(world: World, types: string[], groupIds: string[]) {
  // An empty list of types or groups doesn't filter. The group ids come as strings, so the plan's
  // number is converted before the comparison.
  return rewardPlans
    .filter(
      (plan) =>
        (!types.length || types.includes(plan.type)) &&
        (!groupIds.length || groupIds.includes(String(plan.groupId))),
    )
    .map((plan) => {
      // The record has the stock from the beginning, so the current number must be spread after
      // it.
      const RemainingStock = world.rewards.stock.get(rewardUId(plan));
      return { ...rewardRecord(plan), ...(RemainingStock === undefined ? {} : { RemainingStock }) };
    });
}

/**
 * The counts are those of the given user and include holdings of any status, also used ones.
 */
export function rewardGroups(world: World, types: string[], uid: string): RewardGroup[] {
  return groups
    .filter((group) => !types.length || types.includes(group.RewardUType ?? ''))
    .map((group) => ({
      ...group,
      ChildrenInfo: {
        RewardCount: holdingsOf(world, uid).filter(
          (one) => planOf(one.rewardUId)?.groupId === group.RewardGroupId,
        ).length,
      },
    }));
}

export function holdingsOf(world: World, uid: string): Holding[] {
  // `filter` makes a new array, so sorting doesn't disturb the order in the world. The newest come
  // first, and of two with the same time the one with the higher id.
  return world.rewards.holdings
    .filter((holding) => holding.uid === uid)
    .sort((a, b) => b.time - a.time || b.id - a.id);
}

export function holdingRecord(holding: Holding, count = 1): UserReward {
  const plan = planOf(holding.rewardUId);
  if (!plan) throw new Error(`Nothing is known of the reward ${holding.rewardUId}`);
  const { RewardUId, RewardUType, RewardGroupId, Name, Description, ImageUrl, ScoreInfos } =
    rewardRecord(plan);
  // Everything except badges counts as goods here, also "CMN" and "XPH".
  const isGoods = plan.type !== 'BDG';
  // The second summary is a number from 1000 to 9999 made from the id, such as 1005 for 5. Odd ids
  // never expire in practice, and even ones end 180 days after they were won, so both cases occur.
  return {
    UserRewardId: holding.id,
    RewardUId,
    RewardUType,
    RewardGroupId,
    Name,
    Description,
    ImageUrl,
    ScoreInfos,
    WinTime: timeText(holding.time),
    RewardCount: count,
    CurrentStatus: holding.status,
    CurrentStatusExplanation: holding.note,
    IsManual: isGoods && holding.status === 'ERN',
    PurchaseSummaries: isGoods
      ? [{ Value: holding.code }, { Value: String(1000 + (holding.id % 9000)) }]
      : [],
    PrizeUseEndTime: holding.id % 2 ? '9999-12-31T00:00:00' : timeText(holding.time + 180 * day),
  };
}

/** One row for each kind of reward and status. */
export function gathered(holdings: Holding[]): UserReward[] {
  // The first holding of a group supplies its id, time and code. Given the list from `holdingsOf`,
  // that is the newest one, and the rows stay in that order.
  const rows = new Map<string, { first: Holding; count: number }>();
  for (const holding of holdings) {
    const key = `${holding.rewardUId} ${holding.status}`;
    const row = rows.get(key);
    if (row) row.count++;
    else rows.set(key, { first: holding, count: 1 });
  }
  return [...rows.values()].map(({ first, count }) => holdingRecord(first, count));
}

/**
 * Adds a holding at the world's current time. It checks and charges nothing, which is up to the
 * caller.
 */
function give(world: World, uid: string, rewardUId: string, note: string | null = null): Holding {
  const id = world.rewards.holdings.length + 1;
  const holding = { id, uid, rewardUId, time: world.clock.now(), status: 'ERN', note, code: codeOf(id) };
  world.rewards.holdings.push(holding);
  return holding;
}

/** Null when it was bought, or the code of the refusal. */
export function buy(world: World, person: Person, rewardUId: string): string | null {
  // All checks come before the first change, so a refusal leaves stock and points as they were. An
  // unknown reward, one without a price and one with a `MaxCount` of 0 all give "4000".
  const plan = planOf(rewardUId);
  if (!plan?.price) return '4000';
  if (plan.more?.MaxCount === 0) return '4000';
  const left = world.rewards.stock.get(rewardUId);
  // An empty stock is reported before missing points, so a user who lacks both gets "4002".
  if (left !== undefined && left < 1) return '4002';
  if (accountOf(world.accounts, person.uid).remaining.points < plan.price) return '4001';
  // Nothing is awaited between the checks and this line, so no other request can take the last
  // piece in between. A "Telefon" lowers the stock from 2 to 1 and books -9000 points.
  if (left !== undefined) world.rewards.stock.set(rewardUId, left - 1);
  book(world, { uid: person.uid, score: 'points', amount: -plan.price, kind: 'Order', text: plan.name });
  give(world, person.uid, rewardUId);
  return null;
}
