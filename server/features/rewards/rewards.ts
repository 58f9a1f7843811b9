/*
 * Keeps what users own and what is left in stock, and changes both when rewards are given or
 * bought. rewardsOf builds this state from the seeds, and the other functions read and change the
 * same object. Points are not stored here: gains and prices go to the ledger, from which levelOf
 * and buy read them back. For output, holdings pass through holdingRecord, either one by one or
 * merged by groupRewards.
 */
import { rootFor } from '#/config/roots';
import { optionsOf } from '#/config/options';
import type {
  FormPrize,
  LeaderboardEntry,
  RewardDefinition,
  RewardGroup,
  TopicPrize,
  UserReward,
} from '#/data/records';
import { nextId } from '../../lists';
import { SeededRandom } from '../../world/SeededRandom';
import { day, timeText } from '../../world/clock';
import { book, earned, type Entry, remaining } from '../../world/ledger';
import { isNew, type Person } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { groups, levels, levelStep, successGroup, rewardPlans, rewardRecord, type RewardPlan } from './rewardSeeds';

/** A reward that a user owns. */
export interface Holding {
  /**
   * Must be unique: requests find a holding by it, and both the shop code and the password are
   * derived from it.
   */
  id: number;
  uid: string;
  rewardUId: string;
  /**
   * The moment of the gain. Sorting, expiry and the periods of badges all count from it.
   */
  time: number;
  /** "ERN" held, "DST" used, "WTG" use requested */
  status: string;
  /**
   * The explanation given with the last change of status; null if there was none.
   */
  note: string | null;
  code: string;
  /**
   * Marks the seeded presents, which the route for the latest goods leaves out.
   */
  isPresent?: true;
}

export interface Rewards {
  /**
   * In order of creation, user by user for the seeds, so not sorted by time. holdingsOf does that.
   */
  holdings: Holding[];
  /** by reward; missing: unlimited */
  stock: Map<string, number>;
}

/** Returns what the tenant's market sells. With root E these are vouchers, unless the tenant has goods of its own. */
const defaultGoods = ({ key }: World) =>
  rootFor(key) === 'E' && !optionsOf({ themeKey: key }).ownGoodsTab ? 'XPH' : 'GDS';

export const rewardsOf = featureState((world): Rewards => {
  // All draws come from this one sequence, so adding, removing or moving a draw changes the seeded
  // rewards of the users that follow.
  const random = new SeededRandom('rewards');
  const bought = defaultGoods(world);
  const holdings: Holding[] = [];
  for (const person of world.people.all) {
    if (isNew(person)) continue;
    // 'u1' has a fixed 19 rewards and makes no draw for the count.
    const count = person.uid === 'u1' ? 19 : random.between(2, 6);
    const first = random.between(0, 9);
    for (let i = 0; i < count; i++) {
      // Odd turns give badges and even turns what the market sells, so five turns give three
      // purchases and two badges.
      const type = i % 2 ? 'BDG' : bought;
      // Badges for success only come from missions.
      const isLikely = ({ price = 0, ...one }: RewardPlan) =>
        one.type === type && price <= 1000 && !one.level && one.groupId !== successGroup;
      // Take turns, so that no user has three equal rewards in a row.
      const likely = [...rewardPlans].filter(([, one]) => isLikely(one));
      // Halving i moves each type one step further per turn of its own. With first = 2 and i = 3,
      // the three likely badges give (2 + 1) % 3 = 0, the cup; at i = 5 it is index 1, the smile.
      const [rewardUId, plan] = likely[(first + (i >> 1)) % likely.length] ?? random.pick(likely);
      const holding = {
        id: holdings.length + 1,
        uid: person.uid,
        rewardUId,
        time: world.openedAt - ((i + random.next()) / count) * 100 * day,
        status: type === 'BDG' ? 'ERN' : (['ERN', 'DST', 'ERN', 'WTG'][i % 4] as string),
        note: null,
        code: codeOf(holdings.length + 1),
      };
      holdings.push(holding);
      // Both entries carry the holding's own time, so the ledger shows the purchase when it
      // happened and not at the opening.
      bookGain(world, holding, plan);
      if (plan.price) bookPrice(world, holding, plan);
    }
  }
  const [first] = world.people.all;
  if (first) {
    // Presents skip the ledger: they cost nothing and bring no points. 'films' is valid for 60
    // days and was given 80 days before, so it has expired by the opening.
    for (const { rewardUId, daysAgo, status } of presents) {
      const id = holdings.length + 1;
      const time = world.openedAt - daysAgo * day;
      holdings.push({ id, uid: first.uid, rewardUId, time, status, note: null, code: codeOf(id), isPresent: true });
    }
  }
  // Rewards without a stock get no entry, which buy reads as unlimited. The seeded purchases don't
  // lower these numbers.
  const stock = [...rewardPlans].flatMap(([uid, plan]): [string, number][] =>
    plan.stock === undefined ? [] : [[uid, plan.stock]],
  );
  return { holdings, stock: new Map(stock) };
});

/** Presents for the first user, to show each case: two equal ones, a used one and an expired one. */
const presents = [
  { rewardUId: 'groceries', daysAgo: 20, status: 'ERN' },
  { rewardUId: 'groceries', daysAgo: 12, status: 'ERN' },
  { rewardUId: 'fuel', daysAgo: 40, status: 'DST' },
  { rewardUId: 'films', daysAgo: 80, status: 'ERN' },
];

/**
 * Gives six digits: id 1 becomes BRL-007919, and id 127 gives 1005713, of which the last six
 * remain, BRL-005713. As 7919 shares no factor with 10, codes don't repeat for ids below one
 * million.
 */
function codeOf(id: number): string {
  return `BRL-${String(id * 7919)
    .padStart(6, '0')
    .slice(-6)}`;
}

/**
 * Counts from 1 and stops at the number of levels: 6500 earned points give floor(2.17) + 1 = 3,
 * gold, and 9000 or more give 4. It reads the earned points, whereas buy checks the remaining
 * ones.
 */
export function levelOf(world: World, uid: string): number {
  return Math.min(levels.length, Math.floor(earned(world, uid).points / levelStep) + 1);
}

/**
 * Without soldFor the limit is Infinity, so the sale never ends. For 'concert' it ends seven days
 * after the opening, with that exact moment still included.
 */
const isSold = ({ openedAt, clock }: World, { soldFor = Infinity }: RewardPlan) =>
  clock.now() <= openedAt + soldFor * day;

/** Returns the rewards on sale, with their remaining stock. */
export function rewardsOnSale(world: World, types: string[], groupIds: string[]): RewardDefinition[] {
  // An empty list of types or groups means no filter. The live stock replaces the plan's, and
  // rewards that have sold out stay in the list with 0.
  return [...rewardPlans]
    .filter(
      ([, plan]) =>
        isSold(world, plan) &&
        (!types.length || types.includes(plan.type)) &&
        (!groupIds.length || groupIds.includes(String(plan.groupId))),
    )
    .map(([uid, plan]) => rewardRecord(uid, { ...plan, stock: rewardsOf(world).stock.get(uid) }));
}

export function rewardGroups(world: World, types: string[], uid: string): RewardGroup[] {
  // Counts the holdings of this user in every status, used ones too. Groups without any stay in
  // the result with a count of 0.
  const held = holdingsOf(world, uid).map((holding) => rewardPlans.get(holding.rewardUId)?.groupId);
  return groups
    .filter((group) => !types.length || types.includes(group.RewardUType ?? ''))
    .map((group) => ({
      ...group,
      ChildrenInfo: { RewardCount: held.filter((groupId) => groupId === group.RewardGroupId).length },
    }));
}

export function holdingsOf(world: World, uid: string): Holding[] {
  // The filter makes a new array, so sorting leaves the shared one alone. The holdings in it are
  // still the shared objects, and changing one changes the state. Newest come first; at equal
  // times the higher id wins.
  return rewardsOf(world)
    .holdings.filter((holding) => holding.uid === uid)
    .sort((a, b) => b.time - a.time || b.id - a.id);
}

/**
 * Without validFor the end is Infinity, so isExpired is false at any time. A reward still counts
 * as valid at the exact moment of its end.
 */
function endOf({ rewardUId, time }: Holding): number {
  return time + (rewardPlans.get(rewardUId)?.validFor ?? Infinity) * day;
}

export const isExpired = (world: World, holding: Holding) => endOf(holding) < world.clock.now();

function codesOf({ id, code }: Holding, plan: RewardPlan): { Value: string }[] {
  if (!plan.code) return [];
  // The password has four digits, from 1000 to 9999: id 25 gives 1025, and id 9000 starts again at
  // 1000.
  return [{ Value: code }, ...(plan.code === 'withPassword' ? [{ Value: String(1000 + (id % 9000)) }] : [])];
}

export function holdingRecord(holding: Holding, count = 1): UserReward {
  const plan = rewardPlans.get(holding.rewardUId);
  // Callers have to drop holdings with unknown rewards first, as ownedRewards does; a single one
  // would otherwise fail the whole list.
  if (!plan) throw new Error(`Unknown reward: ${holding.rewardUId}`);
  const { RewardUId, RewardUType, Name, Description, ImageUrl, ScoreInfos } = rewardRecord(holding.rewardUId, plan);
  const isGoods = plan.type !== 'BDG';
  return {
    UserRewardId: holding.id,
    RewardUId,
    RewardUType,
    RewardGroupId: plan.groupId,
    Name,
    Description,
    ImageUrl,
    ScoreInfos,
    WinTime: timeText(holding.time),
    RewardCount: count,
    CurrentStatus: holding.status,
    CurrentStatusExplanation: holding.note,
    IsManual: isGoods && holding.status === 'ERN',
    PurchaseSummaries: codesOf(holding, plan),
    PrizeUseEndTime: plan.validFor ? timeText(endOf(holding)) : '9999-12-31T00:00:00',
  };
}

/** Returns one row for each reward and status, with their number. */
export function groupRewards(holdings: Holding[]): UserReward[] {
  // The first holding of each pair supplies the id, time and codes of the row. With the order of
  // holdingsOf that is the newest: of two held 'groceries' from 20 and 12 days ago, the row shows
  // the later one with a count of 2. A used one gets its own row.
  const rows = new Map<string, { first: Holding; count: number }>();
  for (const holding of holdings) {
    const key = `${holding.rewardUId} ${holding.status}`;
    const row = rows.get(key);
    if (row) row.count++;
    else rows.set(key, { first: holding, count: 1 });
  }
  return [...rows.values()].map(({ first, count }) => holdingRecord(first, count));
}

/** Gives the user a reward, and the points that come with a badge. */
export function give(world: World, uid: string, rewardUId: string, time = world.clock.now()): Holding {
  const { holdings } = rewardsOf(world);
  const id = nextId(holdings);
  const holding = { id, uid, rewardUId, time, status: 'ERN', note: null, code: codeOf(id) };
  holdings.push(holding);
  const plan = rewardPlans.get(rewardUId);
  // An unknown reward is stored all the same, but without points.
  if (plan) bookGain(world, holding, plan);
  return holding;
}

/** Gives the prizes of a quiz or contest to the users whose rank wins them. */
export function payWinners(
  world: World,
  ranking: LeaderboardEntry[],
  prizes: (FormPrize | TopicPrize)[],
  { name, ...entry }: Pick<Entry, 'kind' | 'time'> & { name: string },
): void {
  const text = localized(`${name} ödülü`, `Prize: ${name}`);
  for (const { Rank = 0, Party } of ranking) {
    const uid = Party?.PartyUId ?? '';
    // Both limits are included, and a missing MaxLevel means no lower end to the ranks: with 1 to
    // 3, rank 2 wins and rank 4 doesn't. A user gets every prize whose range fits.
    const won = prizes.filter(({ MinLevel, MaxLevel }) => Rank >= (MinLevel ?? 1) && Rank <= (MaxLevel ?? Infinity));
    for (const { PrizeValue: amount, ScoreType, Reward } of won) {
      if (amount && ScoreType === scoreTypes.points) book(world, { ...entry, uid, score: 'points', amount, text });
      else if (Reward) give(world, uid, Reward.RewardUId, entry.time);
    }
  }
}

/**
 * Looks at the first score of the plan only. Goods have no ScoreInfos, so nothing is booked for
 * them.
 */
function bookGain(world: World, { uid, time }: Holding, { name, more }: RewardPlan): void {
  const amount = more?.ScoreInfos?.[0]?.Value;
  if (amount) book(world, { uid, score: 'points', amount, kind: 'Reward', text: name, time });
}

function bookPrice(world: World, { uid, time }: Holding, { name, price = 0 }: RewardPlan): void {
  book(world, { uid, score: 'points', amount: -price, kind: 'Order', text: name, time });
}

/** Returns null on success, or else the code of the refusal. */
export function buy(world: World, person: Person, rewardUId: string): string | null {
  const plan = rewardPlans.get(rewardUId);
  // Covers unknown ids too, as well as badges and bonuses, which have no price.
  if (!plan?.price) return '4000';
  if (plan.more?.MaxCount === 0 || !isSold(world, plan)) return '4000';
  // The level must match exactly; a higher one doesn't qualify. The plans with a level ask for 4,
  // the highest.
  if (plan.level && plan.level !== levelOf(world, person.uid)) return '4000';
  const left = rewardsOf(world).stock.get(rewardUId);
  // Comes before the check of the balance, so a user who is short of points still learns that the
  // reward is sold out.
  if (left !== undefined && left < 1) return '4002';
  if (remaining(world, person.uid).points < plan.price) return '4001';
  // Nothing changes until all checks have passed. Buying the last 'speaker' sets its stock to 0,
  // adds the holding and books -1100 points; the next buyer gets '4002'.
  if (left !== undefined) rewardsOf(world).stock.set(rewardUId, left - 1);
  bookPrice(world, give(world, person.uid, rewardUId), plan);
  return null;
}
