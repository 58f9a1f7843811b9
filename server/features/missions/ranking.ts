import type { LeaderboardEntry, ValueInfo } from '#/data/records';
import { membersOf, partyOf } from '../../world/people';
import type { World } from '../../world/World';
import { missionsOf } from './missionSeeds';
import { countedTasks, type Figure, type LevelPlan, type MissionPlan, type TaskPlan } from './plans';

/** Returns the members of a team, or just the user. */
function peopleOf(world: World, partyUId: string): string[] {
  const isTeam = world.people.teams.some((team) => team.uid === partyUId);
  return isTeam ? membersOf(world.people, partyUId).map(({ uid }) => uid) : [partyUId];
}

/** Percentages can't be added up: a team's value is the average of its members. */
const isRate = ({ unit }: TaskPlan) => unit.CalcInfoType === 'PER';

export function figureOf(world: World, task: TaskPlan, partyUId: string): Figure | null {
  const ofTask = missionsOf(world).figures.get(task.id);
  const found = peopleOf(world, partyUId).flatMap((uid) => ofTask?.get(uid) ?? []);
  if (!found.length) return null;
  const all = (count: (figure: Figure) => number) => {
    const sum = found.reduce((total, figure) => total + count(figure), 0);
    return isRate(task) ? sum / found.length : sum;
  };
  return { earned: all(({ earned }) => earned), declared: all(({ declared }) => declared) };
}

/** Returns a party's target. For a team, adds up those of its members, except for percentages and missions of teams. */
export function targetOf(world: World, plan: MissionPlan, task: TaskPlan, partyUId: string): number {
  const count = peopleOf(world, partyUId).filter((uid) => plan.players.includes(uid)).length;
  return plan.ranks === 'USR' && !isRate(task) ? task.target * Math.max(1, count) : task.target;
}

export function takesPart(world: World, plan: MissionPlan, partyUId: string): boolean {
  return peopleOf(world, partyUId).some((uid) => plan.players.includes(uid));
}

/** Returns the user's missions that are running at the given time. */
export function openMissions(world: World, uid: string, at = world.clock.now()): MissionPlan[] {
  const isOpen = (plan: MissionPlan) => at >= plan.begin && at < plan.end && plan.players.includes(uid);
  return [...missionsOf(world).byId.values()].filter(isOpen);
}

/** Returns the party whose progress the user sees: their team, if the mission ranks teams. */
export function referenceParty(world: World, plan: MissionPlan, partyUId: string): string {
  const person = world.people.byUId.get(partyUId);
  return plan.ranks === 'GRT' && person ? person.teamUId : partyUId;
}

/** Returns the users or teams that the mission ranks. */
export function partiesOf(world: World, plan: MissionPlan): string[] {
  if (plan.ranks === 'USR') return plan.players;
  return world.people.teams.map((team) => team.uid).filter((uid) => takesPart(world, plan, uid));
}

/** Returns all participants, best first. Those without figures come last and have the rank -1. */
export function ranking(world: World, plan: MissionPlan, level: LevelPlan): LeaderboardEntry[] {
  const key = `${level.id}`;
  const known = missionsOf(world).rankings.get(key);
  if (known) return known;
  const rows = rank(world, partiesOf(world, plan), countedTasks(level));
  missionsOf(world).rankings.set(key, rows);
  return rows;
}

export function rank(world: World, parties: string[], tasks: TaskPlan[]): LeaderboardEntry[] {
  const rows = parties.map((uid) => {
    const figures = tasks.map((task) => figureOf(world, task, uid));
    // Tasks can have different units, so compare how much of each target is reached.
    const share = (count: (figure: Figure) => number) =>
      figures.reduce((sum, figure, i) => sum + (figure ? count(figure) / (tasks[i]?.target || 1) : 0), 0) /
      Math.max(1, tasks.length);
    return {
      uid,
      isIn: figures.some(Boolean),
      earned: share(({ earned }) => earned),
      total: share(({ earned, declared }) => earned + declared),
      figures,
    };
  });
  const places = (value: (row: (typeof rows)[number]) => number) =>
    [...new Set(rows.filter((row) => row.isIn).map(value))].sort((a, b) => b - a);
  // Equal figures share a rank, and the next rank follows without a gap.
  const byTotal = new Map(places((row) => row.total).map((value, i) => [value, i + 1]));
  const byEarned = new Map(places((row) => row.earned).map((value, i) => [value, i + 1]));
  return rows
    .sort((a, b) => Number(b.isIn) - Number(a.isIn) || b.total - a.total)
    .map((row) => ({
      Rank: row.isIn ? (byTotal.get(row.total) ?? -1) : -1,
      EarnedRank: row.isIn ? (byEarned.get(row.earned) ?? -1) : -1,
      Party: partyOf(world, row.uid),
      Percentage: round(row.total * 100),
      ValueInfos: tasks.map((task, i): ValueInfo => {
        const figure = row.figures[i];
        return {
          Id: task.id,
          Name: task.name,
          MissionTaskName: task.name,
          Value: (figure?.earned ?? 0) + (figure?.declared ?? 0),
          EarnedValue: figure?.earned ?? 0,
          ValueInfoType: task.unit.CalcInfoType,
          Abbreviation: task.unit.Abbreviation,
          // Rows already show the unit as text.
          Icon: task.unit.Icon === 'percent' ? undefined : task.unit.Icon,
          IsHidden: false,
          IsEarnedHidden: false,
        };
      }),
    }));
}

export function round(value: number): number {
  return Math.round(value * 10) / 10;
}
