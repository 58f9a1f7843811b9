import type { RewardDefinition, RewardGroup, UserReward } from '#/data/records';
import { nextId } from '../../lists';
import { Chance } from '../../world/chance';
import { day, timeText } from '../../world/clock';
import { book, remaining } from '../../world/ledger';
import type { Person } from '../../world/people';
import { part, type World } from '../../world/World';
import { groups, rewardPlans, rewardRecord, type RewardPlan } from './rewardSeeds';

/** One reward in somebody's hands. */
export interface Holding {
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

export const rewardsOf = part((world): Rewards => {
  const chance = new Chance('rewards');
  const holdings: Holding[] = [];
  for (const person of world.people.all) {
    const isNew = person.userName === 'can';
    for (let i = 0; !isNew && i < (person.uid === 'u1' ? 18 : chance.between(1, 6)); i++) {
      const type = i % 3 === 2 ? 'GDS' : 'BDG';
      const isLikely = ({ price = 0, ...one }: RewardPlan) => one.type === type && price <= 1000;
      const [rewardUId, plan] = chance.pick([...rewardPlans].filter(([, one]) => isLikely(one)));
      const holding = {
        id: holdings.length + 1,
        uid: person.uid,
        rewardUId,
        time: world.openedAt - chance.next() * 100 * day,
        status: type === 'BDG' ? 'ERN' : (['ERN', 'DST', 'ERN', 'WTG'][i % 4] as string),
        note: null,
        code: codeOf(holdings.length + 1),
      };
      holdings.push(holding);
      bookGain(world, holding, plan);
      if (plan.price) bookPrice(world, holding, plan);
    }
  }
  const stock = [...rewardPlans].flatMap(([uid, plan]): [string, number][] =>
    plan.stock === undefined ? [] : [[uid, plan.stock]],
  );
  return { holdings, stock: new Map(stock) };
});

function codeOf(id: number): string {
  return `BRL-${String(id * 7919)
    .padStart(6, '0')
    .slice(-6)}`;
}

/** The catalogue with what is left of it. */
export function catalogue(world: World, types: string[], groupIds: string[]): RewardDefinition[] {
  return [...rewardPlans]
    .filter(
      ([, plan]) =>
        (!types.length || types.includes(plan.type)) && (!groupIds.length || groupIds.includes(String(plan.groupId))),
    )
    .map(([uid, plan]) => rewardRecord(uid, { ...plan, stock: rewardsOf(world).stock.get(uid) }));
}

export function rewardGroups(world: World, types: string[], uid: string): RewardGroup[] {
  const held = holdingsOf(world, uid).map((holding) => rewardPlans.get(holding.rewardUId)?.groupId);
  return groups
    .filter((group) => !types.length || types.includes(group.RewardUType ?? ''))
    .map((group) => ({
      ...group,
      ChildrenInfo: { RewardCount: held.filter((groupId) => groupId === group.RewardGroupId).length },
    }));
}

export function holdingsOf(world: World, uid: string): Holding[] {
  return rewardsOf(world)
    .holdings.filter((holding) => holding.uid === uid)
    .sort((a, b) => b.time - a.time || b.id - a.id);
}

export function holdingRecord(holding: Holding, count = 1): UserReward {
  const plan = rewardPlans.get(holding.rewardUId);
  if (!plan) throw new Error(`Nothing is known of the reward ${holding.rewardUId}`);
  const { RewardUId, RewardUType, RewardGroupId, Name, Description, ImageUrl, ScoreInfos } = rewardRecord(
    holding.rewardUId,
    plan,
  );
  const isGoods = plan.type !== 'BDG';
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
    PurchaseSummaries: isGoods ? [{ Value: holding.code }, { Value: String(1000 + (holding.id % 9000)) }] : [],
    PrizeUseEndTime: holding.id % 2 ? '9999-12-31T00:00:00' : timeText(holding.time + 180 * day),
  };
}

/** One row for each kind of reward and status. */
export function gathered(holdings: Holding[]): UserReward[] {
  const rows = new Map<string, { first: Holding; count: number }>();
  for (const holding of holdings) {
    const key = `${holding.rewardUId} ${holding.status}`;
    const row = rows.get(key);
    if (row) row.count++;
    else rows.set(key, { first: holding, count: 1 });
  }
  return [...rows.values()].map(({ first, count }) => holdingRecord(first, count));
}

/** Puts a reward into somebody's hands. Badges bring points along. */
export function give(world: World, uid: string, rewardUId: string, time = world.clock.now()): Holding {
  const { holdings } = rewardsOf(world);
  const id = nextId(holdings);
  const holding = { id, uid, rewardUId, time, status: 'ERN', note: null, code: codeOf(id) };
  holdings.push(holding);
  const plan = rewardPlans.get(rewardUId);
  if (plan) bookGain(world, holding, plan);
  return holding;
}

function bookGain(world: World, { uid, time }: Holding, { name, more }: RewardPlan): void {
  const amount = more?.ScoreInfos?.[0]?.Value;
  if (amount) book(world, { uid, score: 'points', amount, kind: 'Reward', text: name, time });
}

function bookPrice(world: World, { uid, time }: Holding, { name, price = 0 }: RewardPlan): void {
  book(world, { uid, score: 'points', amount: -price, kind: 'Order', text: name, time });
}

/** Null when it was bought, or the code of the refusal. */
export function buy(world: World, person: Person, rewardUId: string): string | null {
  const plan = rewardPlans.get(rewardUId);
  if (!plan?.price) return '4000';
  if (plan.more?.MaxCount === 0) return '4000';
  const left = rewardsOf(world).stock.get(rewardUId);
  if (left !== undefined && left < 1) return '4002';
  if (remaining(world, person.uid).points < plan.price) return '4001';
  if (left !== undefined) rewardsOf(world).stock.set(rewardUId, left - 1);
  bookPrice(world, give(world, person.uid, rewardUId), plan);
  return null;
}
