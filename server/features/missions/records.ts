/*
 * Turns mission plans into records for the app, working out progress and statuses from the world's
 * clock and figures at the time of the call. `missionRecord` picks the party to report on and
 * hands it down to levels and tasks. Percentages then travel back up, from tasks to their level,
 * or from partitions to the level that holds them. Each level's status is first judged on its own;
 * only afterwards does `nodeRecords` hold back the later levels of a sequential mission.
 */
import type { Mission, MissionGroup, MissionNode, MissionStat, MissionTask } from '#/data/records';
import { dayStart, timeText } from '../../world/clock';
import type { World } from '../../world/World';
import { runOf } from '../quizzes/forms';
import { formsOf } from '../quizzes/formSeeds';
import { missionsOf } from './missionSeeds';
import { lastSecond, statusOf, type LevelPlan, type MissionPlan, type TaskPlan } from './plans';
import { prizeRecords } from './prizes';
import { figureOf, partiesOf, referenceParty, round, takesPart, targetOf } from './ranking';

const sum = (values: (number | undefined)[]): number => values.reduce<number>((all, value = 0) => all + value, 0);

export function missionGroups(world: World, kind: string, uid: string, expand: string[]): MissionGroup[] {
  const now = world.clock.now();
  return missionsOf(world)
    .groups.filter((group) => !kind || group.kind === kind)
    .map(({ kind: _kind, ...group }) => {
      // Counts only missions that the user or their team takes part in, so a group can be listed
      // with an empty count.
      const own = missionsOf(world).all.filter(
        (plan) => plan.groupId === group.MissionGroupId && takesPart(world, plan, uid),
      );
      // A status that no mission has is absent here, not 0.
      const StatusCount: Record<string, number> = {};
      for (const plan of own) {
        const status = statusOf(plan, now);
        StatusCount[status] = (StatusCount[status] ?? 0) + 1;
      }
      return expand.includes('StatusCount') ? { ...group, ChildrenInfo: { StatusCount } } : group;
    });
}

/**
 * Children get the original `partyUId`, not `reference`, because each child may rank users or
 * teams and picks its own party. They are built without expansions, so they carry no nodes.
 */
export function missionRecord(world: World, plan: MissionPlan, partyUId: string, expand: string[]): Mission {
  const now = world.clock.now();
  const reference = referenceParty(world, plan, partyUId);
  const status = statusOf(plan, now);
  return {
    MissionId: plan.id,
    MissionGroupId: plan.groupId,
    MissionUType: plan.kind,
    Name: plan.name,
    Summary: plan.summary,
    Description: plan.description,
    Specification: plan.terms ?? null,
    BeginTime: timeText(plan.begin),
    EndTime: lastSecond(plan),
    Status: status,
    Media: plan.media,
    Children: plan.children.map((child) => missionRecord(world, child, partyUId, [])),
    ChildrenInfo: { PartyCount: partiesOf(world, plan).length },
    StatisticPartyUType: plan.ranks,
    SourceUType: plan.source ?? null,
    MissionMechanism: plan.mechanism,
    Stat: { PartyUId: reference, Status: status },
    LastItemTime: status === 'CON' ? timeText(missionsOf(world).lastItemTime) : null,
    ...(plan.ordinal === undefined ? {} : { Ordinal: plan.ordinal }),
    ...(expand.includes('Nodes') ? { Nodes: nodeRecords(world, plan, reference, expand) } : {}),
  };
}

function nodeRecords(world: World, plan: MissionPlan, reference: string, expand: string[]): MissionNode[] {
  const nodes = plan.levels.map((level) => nodeRecord(world, plan, level, reference, expand));
  // Other mechanisms keep the statuses as they are, so several levels can run side by side.
  if (plan.mechanism !== 'SEQ') return nodes;
  // In a sequential mission, a level opens when the previous one is completed.
  const running = nodes
    .filter((node) => node.Stat?.Status === 'CON')
    .sort((a, b) => (a.Priority ?? 0) - (b.Priority ?? 0));
  // With targets of 25, 75 and 200 and 30 sales, the first level is complete, the second stays
  // `CON` and the third becomes `WTG`. The filtered list holds the same node objects as `nodes`,
  // so the change shows in the result while the order of `nodes` stays.
  for (const node of running.slice(1)) {
    if (node.Stat) node.Stat.Status = 'WTG';
  }
  return nodes;
}

/** Extrapolates a value to the end of the mission. Rates stay the same. */
function forecast(world: World, { begin, end }: MissionPlan, value: number, task?: TaskPlan): number {
  if (task?.unit.CalcInfoType === 'PER') return value;
  // The elapsed share is kept between 0.05 and 1: a value grows at most twentyfold early on, and
  // stays as it is once the mission has ended. A value of 30 after a quarter of the time gives
  // 120.
  const passed = Math.min(1, Math.max(0.05, (world.clock.now() - begin) / (end - begin)));
  return round(value / passed);
}

function nodeRecord(
  world: World,
  plan: MissionPlan,
  level: LevelPlan,
  reference: string,
  expand: string[],
): MissionNode {
  const tasks = level.tasks.map((task) => taskRecord(world, plan, task, reference, expand));
  const partitions = level.partitions?.map((partition) => nodeRecord(world, plan, partition, reference, expand));
  // Partitions count towards the percentage only if the level has no tasks of its own.
  const parts = tasks.length ? tasks : (partitions ?? []);
  const percentages = parts.map((part) => part.Stat?.Percentage ?? 0);
  const average = (values: number[]) => round(sum(values) / Math.max(1, values.length));
  const Percentage = average(percentages);
  // Only add up tasks with the same unit.
  const sameUnit = tasks.filter(({ CalcInfo }) => CalcInfo?.CalcInfoType === tasks[0]?.CalcInfo?.CalcInfoType);
  const isOver = world.clock.now() >= plan.end;
  // Each part must reach 100 by itself: parts at 150 and 50 average 100, but the level isn't done.
  // `LTS` and `REC` levels have no point of completion, so they run until the mission ends.
  const isDone = level.kind !== 'LTS' && level.kind !== 'REC' && percentages.every((value) => value >= 100);
  // `FIN` closes the completed levels of a sequential mission. Those of personal goals stay `CMP`.
  const done = plan.mechanism === 'SEQ' && plan.kind === 'COM' && level.kind !== 'PRT' ? 'FIN' : 'CMP';
  const weekday = level.tasks[0]?.weekday;
  // The order of the cases matters: an unfinished level tied to a weekday follows the calendar,
  // even while the mission is still running. A `REC` level at 250 percent reports 50 percent and a
  // `RepeatCount` of 2.
  const Stat: MissionStat = {
    PartyUId: reference,
    Status:
      weekday !== undefined && !isDone
        ? dayStatus(world.clock.now(), weekday)
        : isDone
          ? done
          : !isOver
            ? 'CON'
            : level.kind === 'LTS' || level.kind === 'REC'
              ? 'FIN'
              : 'FLR',
    Percentage: level.kind === 'REC' ? round(Percentage % 100) : Percentage,
    PredictionPercentage: average(percentages.map((value, i) => forecast(world, plan, value, level.tasks[i]))),
    TotalValue: sum(sameUnit.map(({ Stat }) => Stat?.TotalValue)),
    StatEndTime: lastSecond(plan),
    ...(level.kind === 'REC' ? { RepeatCount: Math.floor(Percentage / 100) } : {}),
    ...(level.kind === 'RAT' ? { NodeRating: Percentage } : {}),
  };
  // A day still to come gets no `Stat` at all, which is why readers of nodes have to expect null.
  const isFuture = weekday !== undefined && Stat.Status === 'WTG';
  return {
    MissionNodeId: level.id,
    Name: level.name,
    Description: level.description,
    NodeUType: level.kind,
    Priority: level.priority,
    TotalThresholdMultiplierValue: sum(sameUnit.map(({ ThresholdValue }) => ThresholdValue)),
    HasPart: Boolean(partitions?.length),
    Partitions: partitions ?? [],
    Tasks: level.kind === 'REC' ? tasks.map(currentRepetition) : tasks,
    Stat: isFuture ? null : Stat,
    ...(level.prizes === undefined ? {} : { Prizes: level.prizes && prizeRecords(world, plan, level, reference) }),
  };
}

/** Returns the progress in the current repetition only. */
function currentRepetition(task: MissionTask): MissionTask {
  // A target of 0 becomes 1, since a remainder or quotient by 0 would give NaN.
  const target = task.ThresholdValue || 1;
  const { TotalValue = 0, EarnedTotalValue = 0, ...stat } = task.Stat ?? {};
  const total = TotalValue % target;
  // With a target of 10, a total of 25 and 18 earned, the remainders are 5 and 8. The cap brings
  // the earned part down to 5, so it can't exceed the total.
  const earned = Math.min(total, EarnedTotalValue % target);
  const Percentage = round((total / target) * 100);
  return { ...task, Stat: { ...stat, Percentage, TotalValue: total, EarnedTotalValue: earned } };
}

/**
 * Weekdays run from 0 for Sunday to 6 for Saturday, so Sunday opens the week. On a Wednesday (3),
 * day 1 is missed and day 5 is waiting.
 */
function dayStatus(now: number, weekday: number): string {
  const today = new Date(now).getDay();
  return weekday === today ? 'CON' : weekday < today ? 'FLR' : 'WTG';
}

function taskRecord(world: World, plan: MissionPlan, task: TaskPlan, reference: string, expand: string[]): MissionTask {
  const target = targetOf(world, plan, task, reference);
  const { earned = 0, declared = 0 } = figureOf(world, task, reference) ?? {};
  // Levels of a sequential mission show no progress beyond their target.
  const most = plan.mechanism === 'SEQ' ? target : Infinity;
  // Earned and declared values are capped as a sum here, and the earned part once more below. With
  // a target of 25, 20 earned and 10 declared give a total of 25, of which 20 are earned.
  const total = Math.min(most, earned + declared);
  const Percentage = target ? round((total / target) * 100) : 0;
  return {
    MissionTaskId: task.id,
    Name: task.name,
    TaskUType: task.kind,
    CalcType: task.calcType,
    ThresholdValue: target,
    CalcInfo: task.unit,
    ...(task.behaviours || expand.includes('Behaviours') ? { MissionBehaviours: task.behaviours ?? [] } : {}),
    Stat: {
      Percentage,
      TotalValue: total,
      EarnedTotalValue: Math.min(most, earned),
      PredictionValue: forecast(world, plan, total, task),
      Status: Percentage >= 100 ? 'CMP' : world.clock.now() < plan.end ? 'CON' : 'FLR',
      ...(plan.mechanism === 'RAT' ? { TaskRating: Percentage } : {}),
      ...(task.weekday === undefined ? {} : dayTimes(world, task.weekday, reference, total > 0)),
    },
  };
}

function dayTimes(world: World, weekday: number, uid: string, isDone: boolean): Partial<MissionStat> {
  const now = world.clock.now();
  // The offset is negative for days already past: on a Wednesday, Monday gives 1 - 3 = -2.
  const opens = dayStart(now, weekday - new Date(now).getDay());
  // A question belongs to the day only if it begins at exactly this time.
  const question = formsOf(world).find((form) => form.kind === 'DLYQ' && form.begin === opens);
  // The app shows a day with a wrong answer as answered, not as missed.
  const isAnswered = isDone || !!(question && runOf(world, question, uid)?.answers.size);
  // The time of the answer isn't looked up: an answered day reports ten hours after its opening.
  return {
    TransactionBeginTime: timeText(opens),
    ...(isAnswered ? { LastItemTime: timeText(opens + 10 * 3_600_000) } : {}),
  };
}
