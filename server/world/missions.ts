import type {
  CalcInfo,
  LeaderboardEntry,
  Mission,
  MissionBehaviour,
  MissionGroup,
  MissionMedia,
  MissionNode,
  MissionPrize,
  MissionStat,
  MissionTask,
  Party,
  ValueInfo,
} from '#/data/records';
import type { World } from '.';
import { dayStart, timeText } from './clock';
import { personParty, teamParty, type Person } from './people';

export interface TaskPlan {
  id: number;
  name: string;
  kind: string;
  calcType: string;
  target: number;
  unit: CalcInfo;
  /** What somebody sells or does that counts here. */
  activityUId?: string;
  behaviours?: MissionBehaviour[];
  /** A task for one day of the running week; 0 is Sunday. */
  weekday?: number;
}

export interface LevelPlan {
  id: number;
  name: string;
  description: string;
  kind: string;
  priority: number;
  tasks: TaskPlan[];
  /** Left out, null and empty say different things to the application. */
  prizes?: MissionPrize[] | null;
  partitions?: LevelPlan[];
}

export interface MissionPlan {
  id: number;
  groupId: number;
  kind: 'COM' | 'IND';
  name: string;
  summary: string;
  description: string;
  terms?: string;
  begin: number;
  end: number;
  /** The status once its time is over. */
  endsAs: string;
  mechanism: string;
  ranks: 'USR' | 'GRT';
  source?: string;
  media: MissionMedia[];
  ordinal?: number;
  levels: LevelPlan[];
  children: MissionPlan[];
  /** Whose figures count. In a mission between teams these are still the people. */
  players: string[];
}

interface Figure {
  earned: number;
  /** Declared and not approved yet. */
  declared: number;
}

export interface Missions {
  groups: (MissionGroup & { kind: 'COM' | 'IND' })[];
  /** without the sub-missions, which stand under theirs */
  all: MissionPlan[];
  byId: Map<number, MissionPlan>;
  /** Parameter keys that screens ask for, with the missions behind them. */
  params: Record<string, number[]>;
  /** by task and person */
  figures: Map<number, Map<string, Figure>>;
  lastItemTime: number;
  /** Figures change rarely and rankings are read often. */
  rankings: Map<string, LeaderboardEntry[]>;
}

export function allTasks(plan: MissionPlan): TaskPlan[] {
  return plan.levels.flatMap(tasksOfLevel);
}

export function tasksOfLevel(level: LevelPlan): TaskPlan[] {
  return [...level.tasks, ...(level.partitions ?? []).flatMap((partition) => partition.tasks)];
}

export function addFigure(missions: Missions, taskId: number, uid: string, amount: Partial<Figure>): void {
  let ofTask = missions.figures.get(taskId);
  if (!ofTask) missions.figures.set(taskId, (ofTask = new Map()));
  const figure = ofTask.get(uid) ?? { earned: 0, declared: 0 };
  ofTask.set(uid, {
    earned: figure.earned + (amount.earned ?? 0),
    declared: figure.declared + (amount.declared ?? 0),
  });
  missions.rankings.clear();
}

export function statusOf(plan: MissionPlan, now: number): string {
  return now < plan.end ? 'CON' : plan.endsAs;
}

/** The people behind a party: itself, or the members of a team. */
function peopleOf(world: World, partyUId: string): string[] {
  const isTeam = world.people.teams.some((team) => team.uid === partyUId);
  return isTeam
    ? world.people.all.filter((person) => person.teamUId === partyUId).map((person) => person.uid)
    : [partyUId];
}

function figureOf(world: World, taskId: number, partyUId: string): Figure | null {
  const ofTask = world.missions.figures.get(taskId);
  const found = peopleOf(world, partyUId).flatMap((uid) => ofTask?.get(uid) ?? []);
  if (!found.length) return null;
  return {
    earned: found.reduce((sum, figure) => sum + figure.earned, 0),
    declared: found.reduce((sum, figure) => sum + figure.declared, 0),
  };
}

export function takesPart(world: World, plan: MissionPlan, partyUId: string): boolean {
  return peopleOf(world, partyUId).some((uid) => plan.players.includes(uid));
}

/** Whose standing a mission shows to somebody: in a mission between teams, their team's. */
export function referenceParty(world: World, plan: MissionPlan, partyUId: string): string {
  const person = world.people.byUId.get(partyUId);
  return plan.ranks === 'GRT' && person ? person.teamUId : partyUId;
}

export function missionGroups(world: World, kind: string, uid: string, expand: string[]): MissionGroup[] {
  const now = world.clock.now();
  return world.missions.groups
    .filter((group) => !kind || group.kind === kind)
    .map(({ kind: _kind, ...group }) => {
      const own = world.missions.all.filter(
        (plan) => plan.groupId === group.MissionGroupId && takesPart(world, plan, uid),
      );
      const StatusCount: Record<string, number> = {};
      for (const plan of own) {
        const status = statusOf(plan, now);
        StatusCount[status] = (StatusCount[status] ?? 0) + 1;
      }
      return expand.includes('StatusCount') ? { ...group, ChildrenInfo: { StatusCount } } : group;
    });
}

export function missionRecord(world: World, plan: MissionPlan, partyUId: string, expand: string[]): Mission {
  const now = world.clock.now();
  const reference = referenceParty(world, plan, partyUId);
  const status = statusOf(plan, now);
  return {
    MissionId: plan.id,
    MissionDefinitionId: plan.id + 500_000,
    MissionGroupId: plan.groupId,
    MissionUType: plan.kind,
    Name: plan.name,
    Summary: plan.summary,
    Description: plan.description,
    Specification: plan.terms ?? null,
    BeginTime: timeText(plan.begin),
    EndTime: timeText(plan.end),
    Status: status,
    Media: plan.media,
    Children: plan.children.map((child) => missionRecord(world, child, partyUId, [])),
    ChildrenInfo: { PartyCount: partiesOf(world, plan).length },
    StatisticPartyUType: plan.ranks,
    SourceUType: plan.source ?? null,
    MissionMechanism: plan.mechanism,
    Stat: { PartyUId: reference, Status: status },
    LastItemTime: status === 'CON' ? timeText(world.missions.lastItemTime) : null,
    ...(plan.ordinal === undefined ? {} : { Ordinal: plan.ordinal }),
    ...(expand.includes('Nodes') ? { Nodes: nodeRecords(world, plan, reference, expand) } : {}),
  };
}

function nodeRecords(world: World, plan: MissionPlan, reference: string, expand: string[]): MissionNode[] {
  const nodes = plan.levels.map((level) => nodeRecord(world, plan, level, reference, expand));
  if (plan.mechanism !== 'SEQ') return nodes;
  // In a mission level by level, the next one opens when this one is done.
  const running = nodes
    .filter((node) => node.Stat?.Status === 'CON')
    .sort((a, b) => (a.Priority ?? 0) - (b.Priority ?? 0));
  for (const node of running.slice(1)) {
    if (node.Stat) node.Stat.Status = 'WTG';
  }
  return nodes;
}

function nodeRecord(
  world: World,
  plan: MissionPlan,
  level: LevelPlan,
  reference: string,
  expand: string[],
): MissionNode {
  const tasks = level.tasks.map((task) => taskRecord(world, plan, task, reference, expand));
  const partitions = level.partitions?.map((partition) =>
    nodeRecord(world, plan, partition, reference, expand),
  );
  const parts = tasks.length ? tasks : (partitions ?? []);
  const percentages = parts.map((part) => part.Stat?.Percentage ?? 0);
  const Percentage = round(
    percentages.reduce((sum, value) => sum + value, 0) / Math.max(1, percentages.length),
  );
  const isOver = world.clock.now() >= plan.end;
  const isDone = level.kind !== 'LTS' && level.kind !== 'REC' && Percentage >= 100;
  // In a mission of steps a finished one is closed, and the next one is what somebody works on. Goals keep theirs.
  const done = plan.mechanism === 'SEQ' && plan.kind === 'COM' && level.kind !== 'PRT' ? 'FIN' : 'CMP';
  const weekday = level.tasks[0]?.weekday;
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
    StatEndTime: timeText(plan.end),
    ...(level.kind === 'REC' ? { RepeatCount: Math.floor(Percentage / 100) } : {}),
    ...(level.kind === 'RAT' ? { NodeRating: Percentage } : {}),
  };
  return {
    MissionNodeId: level.id,
    Name: level.name,
    Description: level.description,
    NodeUType: level.kind,
    Priority: level.priority,
    HasPart: Boolean(partitions?.length),
    Partitions: partitions ?? [],
    Tasks: level.kind === 'REC' ? tasks.map(inThisRound) : tasks,
    Stat,
    ...(level.prizes === undefined
      ? {}
      : { Prizes: level.prizes && prizeRecords(world, plan, level, reference) }),
  };
}

/** What is repeated starts from nothing each time. */
function inThisRound(task: MissionTask): MissionTask {
  const target = task.ThresholdValue || 1;
  const { TotalValue = 0, EarnedTotalValue = 0, ...stat } = task.Stat ?? {};
  const total = TotalValue % target;
  const earned = Math.min(total, EarnedTotalValue % target);
  const Percentage = round((total / target) * 100);
  return { ...task, Stat: { ...stat, Percentage, TotalValue: total, EarnedTotalValue: earned } };
}

function dayStatus(now: number, weekday: number): string {
  const today = new Date(now).getDay();
  return weekday === today ? 'CON' : weekday < today ? 'FLR' : 'WTG';
}

function prizeRecords(world: World, plan: MissionPlan, level: LevelPlan, reference: string): MissionPrize[] {
  const row = ranking(world, plan, level).find((entry) => entry.Party?.PartyUId === reference);
  const wins = (rank: number | undefined, prize: MissionPrize) =>
    rank !== undefined && rank > 0 && rank >= (prize.MinLevel || 1) && rank <= (prize.MaxLevel || Infinity);
  return (level.prizes ?? []).map((prize) => ({
    ...prize,
    Stat: {
      WinState: wins(row?.Rank, prize),
      EarnedWinState: wins(row?.EarnedRank, prize),
      ValueInfos:
        prize.PrizeType === 'SCR'
          ? [
              {
                Id: 1,
                Value: wins(row?.Rank, prize) ? prize.PrizeValue : 0,
                EarnedValue: wins(row?.EarnedRank, prize) ? prize.PrizeValue : 0,
                ValueInfoType: 'SCR',
                Icon: prize.ScoreType?.Icon,
                Abbreviation: prize.ScoreType?.Abbreviation,
                Name: prize.ScoreType?.Name,
              },
            ]
          : [],
    },
  }));
}

/** The points that a mission's prizes bring somebody, as the ranking stands. */
export function pointsWon(world: World, plan: MissionPlan, partyUId: string): number {
  const reference = referenceParty(world, plan, partyUId);
  return plan.levels
    .flatMap((level) => prizeRecords(world, plan, level, reference))
    .reduce((sum, { Stat }) => sum + (Stat?.ValueInfos?.[0]?.EarnedValue ?? 0), 0);
}

function taskRecord(
  world: World,
  plan: MissionPlan,
  task: TaskPlan,
  reference: string,
  expand: string[],
): MissionTask {
  const { earned = 0, declared = 0 } = figureOf(world, task.id, reference) ?? {};
  // What somebody does beyond a step of a mission counts for the next one.
  const most = plan.mechanism === 'SEQ' ? task.target : Infinity;
  const total = Math.min(most, earned + declared);
  const Percentage = task.target ? round((total / task.target) * 100) : 0;
  return {
    MissionTaskId: task.id,
    Name: task.name,
    TaskUType: task.kind,
    CalcType: task.calcType,
    ThresholdValue: task.target,
    CalcInfo: task.unit,
    ...(task.behaviours || expand.includes('Behaviours') ? { MissionBehaviours: task.behaviours ?? [] } : {}),
    Stat: {
      Percentage,
      TotalValue: total,
      EarnedTotalValue: Math.min(most, earned),
      Status: Percentage >= 100 ? 'CMP' : world.clock.now() < plan.end ? 'CON' : 'FLR',
      ...(plan.mechanism === 'RAT' ? { TaskRating: Percentage } : {}),
      ...(task.weekday === undefined ? {} : dayTimes(world.clock.now(), task.weekday, total > 0)),
    },
  };
}

function dayTimes(now: number, weekday: number, isAnswered: boolean): Partial<MissionStat> {
  const opens = dayStart(now, weekday - new Date(now).getDay());
  return {
    TransactionBeginTime: timeText(opens),
    ...(isAnswered ? { LastItemTime: timeText(opens + 10 * 3_600_000) } : {}),
  };
}

function partiesOf(world: World, plan: MissionPlan): string[] {
  if (plan.ranks === 'USR') return plan.players;
  return world.people.teams.map((team) => team.uid).filter((uid) => takesPart(world, plan, uid));
}

export function findLevel(plan: MissionPlan, id: string): LevelPlan | undefined {
  return plan.levels
    .flatMap((level) => [level, ...(level.partitions ?? [])])
    .find((level) => String(level.id) === id);
}

/** Everybody who takes part, best first. Those without a figure come last and have no rank. */
export function ranking(world: World, plan: MissionPlan, level: LevelPlan): LeaderboardEntry[] {
  const key = `${level.id}`;
  const known = world.missions.rankings.get(key);
  if (known) return known;
  const rows = rank(world, partiesOf(world, plan), tasksOfLevel(level));
  world.missions.rankings.set(key, rows);
  return rows;
}

export function rank(world: World, parties: string[], tasks: TaskPlan[]): LeaderboardEntry[] {
  const target = tasks.reduce((sum, task) => sum + task.target, 0);
  const rows = parties.map((uid) => {
    const figures = tasks.map((task) => figureOf(world, task.id, uid));
    const isIn = figures.some(Boolean);
    const earned = figures.reduce((sum, figure) => sum + (figure?.earned ?? 0), 0);
    const total = figures.reduce((sum, figure) => sum + (figure?.declared ?? 0), earned);
    return { uid, isIn, earned, total, figures };
  });
  const places = (value: (row: (typeof rows)[number]) => number) =>
    [...new Set(rows.filter((row) => row.isIn).map(value))].sort((a, b) => b - a);
  // People with equal figures share a place, and the next place follows directly.
  const byTotal = new Map(places((row) => row.total).map((value, i) => [value, i + 1]));
  const byEarned = new Map(places((row) => row.earned).map((value, i) => [value, i + 1]));
  return rows
    .sort((a, b) => Number(b.isIn) - Number(a.isIn) || b.total - a.total)
    .map((row) => ({
      Rank: row.isIn ? (byTotal.get(row.total) ?? -1) : -1,
      EarnedRank: row.isIn ? (byEarned.get(row.earned) ?? -1) : -1,
      Party: partyOf(world, row.uid),
      Percentage: target ? round((row.total / target) * 100) : 0,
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
          Icon: task.unit.Icon,
          IsHidden: false,
          IsEarnedHidden: false,
        };
      }),
    }));
}

/** Anybody who can stand in a ranking, those of the big race included. */
export function partyOf(world: World, uid: string): Party {
  const person = world.people.byUId.get(uid);
  if (person) return personParty(world.people, person);
  const team = world.people.teams.find((candidate) => candidate.uid === uid);
  if (team) return teamParty(team);
  const number = uid.slice(1);
  const name = `Yarışmacı ${number}`;
  return {
    PartyUId: uid,
    PartyUType: 'USR',
    Code: uid,
    Name: name,
    DisplayName: name,
    ImageUrl: `/pictures/people/${uid}.svg`,
  };
}

/** What somebody sold or did counts in every running mission that asks for it. */
export function countActivity(
  world: World,
  person: Person,
  activityUId: string,
  amount: Partial<Figure>,
): void {
  const now = world.clock.now();
  for (const plan of world.missions.byId.values()) {
    if (now < plan.begin || now >= plan.end || !plan.players.includes(person.uid)) continue;
    for (const task of allTasks(plan)) {
      if (task.activityUId === activityUId) addFigure(world.missions, task.id, person.uid, amount);
    }
  }
  world.missions.lastItemTime = now;
}

function round(value: number): number {
  return Math.round(value * 10) / 10;
}
