import type { MissionPrize } from '#/data/records';
import { book } from '../../world/ledger';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { sendMessage } from '../messages/messages';
import { give } from '../rewards/rewards';
import { type Sale, soldBy } from '../transactions/sales';
import { countsFor } from './countsFor';
import { missionsOf } from './missionSeeds';
import { beginNextRound } from './nextRound';
import { allLevels, countedTasks, type Figure, type LevelPlan, type MissionPlan, statusOf } from './plans';
import { figureOf, openMissions, ranking, referenceParty, targetOf } from './ranking';

/** A prize without ranks is for all users who complete the level. */
const isForAll = (prize: MissionPrize) => !prize.MinLevel && !prize.MaxLevel;

/** Returns how much of a level is completed, from 0 to 1: as much as of the task that is furthest behind. */
function shareDone(
  world: World,
  plan: MissionPlan,
  level: LevelPlan,
  party: string,
  count: (figure: Figure) => number,
): number {
  const shares = countedTasks(level).map((task) => {
    const figure = figureOf(world, task, party);
    return figure ? count(figure) / (targetOf(world, plan, task, party) || 1) : 0;
  });
  return shares.length ? Math.min(...shares) : 0;
}

/** Returns the level's prizes, with what the party would win if the mission ended now. */
export function prizeRecords(world: World, plan: MissionPlan, level: LevelPlan, party: string): MissionPrize[] {
  const row = ranking(world, plan, level).find((entry) => entry.Party?.PartyUId === party);
  const hasTarget = level.kind !== 'LTS' && level.kind !== 'RAT';
  const winner =
    (rank = -1, share: number) =>
    (prize: MissionPrize) =>
      isForAll(prize)
        ? share >= (hasTarget ? 1 : 0.01)
        : rank > 0 && rank >= (prize.MinLevel || 1) && rank <= (prize.MaxLevel || Infinity);
  const wins = winner(
    row?.Rank,
    shareDone(world, plan, level, party, ({ earned, declared }) => earned + declared),
  );
  const hasWon = winner(
    row?.EarnedRank,
    shareDone(world, plan, level, party, ({ earned }) => earned),
  );
  return (level.prizes ?? []).map((prize) => {
    const amounts = { Value: wins(prize) ? prize.PrizeValue : 0, EarnedValue: hasWon(prize) ? prize.PrizeValue : 0 };
    const { Icon, Abbreviation, Name } = prize.ScoreType ?? {};
    const value = { Id: 1, ...amounts, ValueInfoType: 'SCR', Icon, Abbreviation, Name };
    return {
      ...prize,
      Stat: {
        WinState: wins(prize),
        EarnedWinState: hasWon(prize),
        ValueInfos: prize.PrizeType === 'SCR' ? [value] : [],
      },
    };
  });
}

/** Returns the points of a prize. `MLT` multiplies the points collected in the level, `RAT` pays for each unit. */
function pointsFor(
  world: World,
  { PrizeMechanism, PrizeValue = 0 }: MissionPrize,
  { tasks }: LevelPlan,
  uid: string,
): number {
  const collected = () => (tasks[0] && figureOf(world, tasks[0], uid)?.earned) ?? 0;
  if (PrizeMechanism === 'MLT') return Math.round((PrizeValue - 1) * collected());
  return PrizeMechanism === 'RAT' ? Math.round(PrizeValue * collected()) : PrizeValue;
}

/** by level, prize and user */
const paidOf = featureState(() => new Set<string>());

/** Gives the user the prizes that they have won in a level, each only once. */
function pay(
  world: World,
  plan: MissionPlan,
  level: LevelPlan,
  uid: string,
  isDue: (prize: MissionPrize) => boolean,
  time = Math.min(plan.end, world.clock.now()),
): void {
  const won: string[] = [];
  for (const prize of prizeRecords(world, plan, level, referenceParty(world, plan, uid))) {
    const key = `${level.id} ${prize.MissionPrizeId} ${uid}`;
    if (!isDue(prize) || !prize.Stat?.EarnedWinState || paidOf(world).has(key)) continue;
    paidOf(world).add(key);
    const amount = prize.PrizeType === 'SCR' ? pointsFor(world, prize, level, uid) : 0;
    if (amount) {
      const text = localized(`${plan.name} ödülü`, `Prize: ${plan.name}`);
      book(world, { uid, score: 'points', amount, kind: 'Mission', missionId: plan.id, text, time });
      won.push(localized(`${amount} puan`, `${amount} points`));
    } else if (prize.Reward) {
      give(world, uid, prize.Reward.RewardUId, time);
      won.push(prize.Reward.Name ?? '');
    }
  }
  // Prizes from before the start of the back end are no news.
  if (!won.length || time <= world.openedAt) return;
  const name = localized('Ödül kazandın', "You've earned a prize");
  sendMessage(world, { kind: 'notification', uid, name, text: `${plan.name}: ${won.join(', ')}` });
}

/** Missions that are canceled or await approval pay nothing. */
const isPaying = (plan: MissionPlan, now: number) => ['CON', 'FIN', 'END'].includes(statusOf(plan, now));

/** Selects the prizes that are paid as soon as a level is completed. Others are paid when the mission ends. */
const isPaidAtOnce = (level: LevelPlan) => (prize: MissionPrize) =>
  isForAll(prize) && !['LTS', 'RAT', 'REC'].includes(level.kind);

/** Returns the points that the user would still get if the mission ended now. */
export function pendingPoints(world: World, plan: MissionPlan, uid: string): number {
  const due = allLevels(plan).flatMap((level) =>
    prizeRecords(world, plan, level, referenceParty(world, plan, uid))
      .filter((prize) => prize.PrizeType === 'SCR' && prize.Stat?.WinState && !isPaidAtOnce(level)(prize))
      .map((prize) => pointsFor(world, prize, level, uid)),
  );
  return due.reduce((sum, amount) => sum + amount, 0);
}

/** Runs `act` and pays the prizes of the levels that it completes. */
export function payCompletedLevels(world: World, uid: string, act: () => void): void {
  const levels = openMissions(world, uid).flatMap((plan) => allLevels(plan).map((level) => ({ plan, level })));
  const isDone = ({ plan, level }: (typeof levels)[number]) =>
    shareDone(world, plan, level, referenceParty(world, plan, uid), ({ earned }) => earned) >= 1;
  const open = levels.filter((one) => !isDone(one));
  act();
  for (const { plan, level } of open.filter(isDone)) pay(world, plan, level, uid, isPaidAtOnce(level));
}

/** Returns when the sales completed the level, or Infinity. */
function doneAt({ begin, end }: MissionPlan, level: LevelPlan, sales: Sale[]): number {
  const times = countedTasks(level).map((task) => {
    let missing = task.target;
    const isLast = ({ time, quantity, activityUId }: Sale) =>
      time >= begin && time < end && (missing -= quantity * countsFor(task, activityUId)) <= 0;
    return sales.find(isLast)?.time ?? Infinity;
  });
  return Math.max(...times);
}

/** Pays levels that were completed before the back end started, dated to that time. */
export function payPastLevels(world: World): void {
  const plans = [...missionsOf(world).byId.values()].filter((plan) => isPaying(plan, world.openedAt));
  for (const { uid } of world.people.all) {
    const sales = soldBy(world, uid, 0, world.openedAt).filter(({ status }) => status === 'CMP');
    for (const plan of plans.filter(({ players }) => players.includes(uid))) {
      for (const level of allLevels(plan).filter((one) => one.prizes?.length)) {
        const time = doneAt(plan, level, sales);
        if (time < Infinity) pay(world, plan, level, uid, isPaidAtOnce(level), time);
      }
    }
  }
}

const settledOf = featureState(() => new Set<MissionPlan>());

/** Pays the remaining prizes of missions that have ended, and starts the next round of repeating ones. */
export function settleMissions(world: World): void {
  const now = world.clock.now();
  const settled = settledOf(world);
  for (const plan of missionsOf(world).byId.values()) {
    if (now < plan.end || settled.has(plan)) continue;
    settled.add(plan);
    if (plan.repeats) beginNextRound(world, plan);
    if (!isPaying(plan, now)) continue;
    for (const level of allLevels(plan)) {
      for (const uid of plan.players.filter((player) => world.people.byUId.has(player))) {
        pay(world, plan, level, uid, () => true);
      }
    }
  }
}
