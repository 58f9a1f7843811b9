/*
 * Supplies the building blocks for seeded missions: units, group ids and a maker whose functions
 * fill in defaults for tasks, levels, prizes and missions. All functions of one maker draw from a
 * single id counter, so the order of calls decides the ids. The options passed last to a function
 * override its defaults. The maker only returns plans; registering them is up to the caller.
 */
import type { CalcInfo, MissionPrize } from '#/data/records';
import type { MissionPicture } from '../../drawings/subjects/missions';
import { SeededRandom } from '../../world/SeededRandom';
import { day, dayStart, monthStart } from '../../world/clock';
import type { Span } from '../../world/periods';
import { scoreTypes } from '../../world/scores';
import { isNew } from '../../world/people';
import { localized } from '../../world/texts';
import { productText } from '../../world/productText';
import type { World } from '../../world/World';
import { rewardOf, type RewardUId } from '../rewards/rewardSeeds';
import type { LevelPlan, MissionPlan, TaskPlan } from './plans';

/**
 * The CalcInfoType of a task's unit decides what a sale adds in countsFor: UNT its price, SCR its
 * score, anything else 1. A task with shareOf is handled before that: a price of 250 with a
 * shareOf of 5000 adds 250 * 100 / 5000 = 5 percent.
 */
export const pieces: CalcInfo = { CalcInfoType: 'CNT', Name: localized('adet', 'QTY') };
export const points: CalcInfo = {
  CalcInfoType: 'SCR',
  Abbreviation: localized('puan', 'points'),
  Icon: 'star',
  Name: localized('Puan', 'Points'),
};
export const percent: CalcInfo = { CalcInfoType: 'PER', Abbreviation: '%', Name: localized('yüzde', 'percent') };
export const steps: CalcInfo = { CalcInfoType: 'CNT', Name: localized('adım', 'steps') };
export const lira: CalcInfo = { CalcInfoType: 'UNT', Abbreviation: 'TL', Name: 'TL' };

/**
 * The mission function derives the kind from these ids: goals and habits become IND, the others
 * COM.
 */
export const groups = { sales: 7, field: 8, training: 9, goals: 21, habits: 22 };

export const missionPicture = (name: MissionPicture) => `/pictures/missions/${productText(`${name}.svg`)}`;

/** Returns functions that create missions. Ids count up from `firstId`, so each caller needs a range of its own. */
export function missionMaker({ people, openedAt: now }: Pick<World, 'people' | 'openedAt'>, firstId: number) {
  // Arguments are evaluated first, so in nested calls the inner parts get the lower ids: a mission
  // with one level and one task, starting at 100, gives the task 100, the level 101 and the
  // mission 102.
  let nextId = firstId;
  const playing = people.all.filter((person) => !isNew(person) && person.hasApp);
  const everybody = playing.map(({ uid }) => uid);
  // The first player without roles leads every order and is kept out of the mixing. If there is
  // none, first is an empty string.
  const [first = '', ...others] = playing.filter(({ roles }) => !roles.length).map(({ uid }) => uid);
  const managers = playing.filter(({ roles }) => roles.length).map(({ uid }) => uid);

  /** Players with equal figures are listed in this order. It differs by mission, and managers are never at the top. */
  const playerOrder = (missionId: number): string[] => {
    // The seed combines mission and user, so the order depends on the mission's id: if ids shift,
    // players with equal figures swap places.
    const luck = new Map(others.map((uid) => [uid, new SeededRandom(`${missionId} ${uid}`).next()]));
    const mixed = others.toSorted((a, b) => (luck.get(a) ?? 0) - (luck.get(b) ?? 0));
    // With at least twelve others, managers start at place 14, after the first player and twelve
    // mixed ones. With fewer, they come last.
    return [first, ...mixed.slice(0, 12), ...managers, ...mixed.slice(12)];
  };

  const task = (name: string, target: number, more: Partial<TaskPlan> = {}): TaskPlan => ({
    id: nextId++,
    name,
    kind: 'LTD',
    calcType: 'CNT',
    target,
    unit: pieces,
    ...more,
  });
  const level = (name: string, description: string, tasks: TaskPlan[], more: Partial<LevelPlan> = {}): LevelPlan => ({
    id: nextId++,
    name,
    description,
    kind: 'LTD',
    priority: 1,
    tasks,
    ...more,
  });
  // Null for both levels makes a prize for all who complete the level; otherwise the two are the
  // first and last winning rank. The prize id becomes part of the key that prevents a second
  // payment, so it must be unique within its level.
  const score = (
    PrizeValue: number,
    MinLevel: number | null,
    MaxLevel: number | null,
    more: Partial<MissionPrize> = {},
  ): MissionPrize => ({
    MissionPrizeId: nextId++,
    MinLevel,
    MaxLevel,
    PrizeType: 'SCR',
    PrizeMechanism: 'FIX',
    PrizeValue,
    ScoreType: scoreTypes.points,
    ...more,
  });
  const reward = (
    uid: RewardUId,
    MinLevel: number | null,
    MaxLevel: number | null,
    more: Partial<MissionPrize> = {},
  ): MissionPrize => ({
    MissionPrizeId: nextId++,
    MinLevel,
    MaxLevel,
    PrizeType: 'RWD',
    Reward: rewardOf(uid),
    ...more,
  });
  /** Returns the time from the start of one month to the end of another; 0 is the current one. */
  const months = (from: number, to = from): Span => ({ begin: monthStart(now, from), end: monthStart(now, to + 1) });
  const mission = (
    name: string,
    groupId: number,
    time: [fromDay: number, toDay: number] | Span,
    { picture = 'target', ...more }: Partial<MissionPlan> & { picture?: MissionPicture } = {},
  ): MissionPlan => {
    // The id is drawn before the plan is built because the order of players depends on it, too.
    const id = nextId++;
    // A Span leaves both days at 0; the begin and end computed from them are then replaced by the
    // spread of the span below.
    const [first, last] = Array.isArray(time) ? time : [0, 0];
    const kind = groupId === groups.goals || groupId === groups.habits ? 'IND' : 'COM';
    // A positive last day counts from the opening time, others from the start of a day: [-3, 2]
    // ends exactly two days after opening, while [-10, 0] ended when today began and is already
    // over.
    return {
      id,
      groupId,
      kind,
      name,
      summary: localized('Hedefini tamamla, ödülünü kazan.', 'Reach your target and earn your reward.'),
      description: localized(
        `<p><b>${name}</b> görevinde her işlem seni hedefe yaklaştırır.</p>`,
        `<p>Each step in <b>${name}</b> brings you closer to the target.</p>`,
      ),
      begin: dayStart(now, first),
      end: last > 0 ? now + last * day : dayStart(now, last),
      ...(Array.isArray(time) ? {} : time),
      endsAs: 'FIN',
      mechanism: 'LTD',
      ranks: 'USR',
      levels: [],
      children: [],
      players: playerOrder(id),
      media: [{ MediaUrl: missionPicture(picture), MediaType: 'IMG', MediaAttribute: null }],
      ...more,
    };
  };

  return { everybody, task, level, score, reward, months, mission };
}
