/*
 * Builds the missions of a world with their groups, lookups and first figures. Each seed function
 * creates plans through the shared seeder, whose add function registers them, and some return
 * plans that are needed again at the end. There the plans are linked to the keys with which
 * screens request them. The order of the seed calls matters, since all of them draw ids from one
 * counter.
 */
import { localized } from '../../world/texts';
import { featureState } from '../../world/World';
import { salesOf } from '../transactions/sales';
import { groups, missionMaker } from './maker';
import { addFigure, type MissionPlan, type Missions } from './plans';
import { seedField } from './seeds/field';
import { addFigures, type Progress } from './seeds/figures';
import { seedGoals } from './seeds/goals';
import { seedHome } from './seeds/home';
import { seedLeague } from './seeds/league';
import { seedMonths } from './seeds/months';
import { seedPast, seedSales } from './seeds/sales';
import { seedSalesTargets } from './seeds/salesTargets';
import { seedTraining } from './seeds/training';

const insuranceTenant = 550;

/** Add new missions at the end, or the ids of those after them change. */
export const missionsOf = featureState((world): Missions => {
  const missions: Missions = {
    groups: [
      { MissionGroupId: groups.sales, Name: localized('Satış', 'Sales'), Ordinal: 1, kind: 'COM' },
      { MissionGroupId: groups.training, Name: localized('Eğitim', 'Training'), Ordinal: 5, kind: 'COM' },
      { MissionGroupId: groups.field, Name: localized('Saha', 'Field'), Ordinal: 3, kind: 'COM' },
      { MissionGroupId: groups.goals, Name: localized('Kişisel Hedefler', 'Personal Goals'), Ordinal: 2, kind: 'IND' },
      { MissionGroupId: groups.habits, Name: localized('Alışkanlıklar', 'Habits'), Ordinal: 1, kind: 'IND' },
    ],
    all: [],
    byId: new Map(),
    byParam: new Map(),
    figures: new Map(),
    lastItemTime: salesOf(world).at(-1)?.time ?? world.openedAt,
    rankings: new Map(),
  };
  // Children are found by id and get figures like their parent, but they stay out of the list of
  // all missions.
  const add = (plan: MissionPlan, play: Progress = {}) => {
    missions.all.push(plan);
    for (const one of [plan, ...plan.children]) {
      missions.byId.set(one.id, one);
      addFigures(world, missions, one, play);
    }
    return plan;
  };
  const seeder = { ...missionMaker(world, 100), add };
  seedTraining(seeder);
  seedSales(seeder);
  seedField(world, seeder);
  seedPast(seeder);
  const { everyDay } = seedGoals(seeder);
  const { turnover, units, segment, daily } = seedHome(world, seeder);

  const months = seedMonths(world, seeder);

  const league = seedLeague(world, seeder);

  // The first user has answered the question on every other day of this week.
  for (const [weekday, { tasks }] of daily.levels.entries()) {
    // Both numbers count from Sunday as 0. On a Wednesday (3), days 0, 1 and 2 are past, and the
    // even ones, 0 and 2, are marked as answered. On a Sunday none is.
    const isPast = weekday < new Date(world.openedAt).getDay();
    if (isPast && weekday % 2 === 0) addFigure(missions, tasks[0]?.id ?? 0, 'u1', { earned: 1 });
  }
  // The sales targets are seeded here, after everything else, so the missions above have the same
  // ids whether or not this tenant gets them.
  const params = {
    HomeMission: world.tenant.id === insuranceTenant ? seedSalesTargets(seeder) : [units],
    HomeMissions: [turnover, everyDay],
    SegmentMission: [segment],
    GradingPerformance: months,
    GradingPerformanceMission: months,
    GradingPerformanceReward: months,
    GradingPerformanceLeaderboard: months,
    PerformanceMissions: months,
    DuelMission: [league],
    DailyQuiz: [daily],
  };
  // Each key gets an array of its own, even where several share the same plans. beginNextRound
  // edits these arrays in place, once per key, so a shared one would be changed several times.
  for (const [key, plans] of Object.entries(params)) {
    missions.byParam.set(
      key,
      plans.map((plan) => plan.id),
    );
  }
  return missions;
});
