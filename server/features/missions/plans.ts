import type {
  CalcInfo,
  LeaderboardEntry,
  MissionBehaviour,
  MissionGroup,
  MissionMedia,
  MissionPrize,
} from '#/data/records';
import { timeText } from '../../world/clock';

export interface TaskPlan {
  id: number;
  name: string;
  kind: string;
  calcType: string;
  target: number;
  unit: CalcInfo;
  /** What somebody sells or does that counts here. */
  activityUId?: string;
  /** The turnover that it counts in per cent of. */
  shareOf?: number;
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
  /** When one round has ended, everybody begins anew. */
  repeats?: 'weekly' | 'monthly';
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

export interface Figure {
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
  byParam: Map<string, number[]>;
  /** by task and person */
  figures: Map<number, Map<string, Figure>>;
  lastItemTime: number;
  /** Figures change rarely and rankings are read often. */
  rankings: Map<string, LeaderboardEntry[]>;
}

export function allLevels(plan: MissionPlan): LevelPlan[] {
  return plan.levels.flatMap((level) => [level, ...(level.partitions ?? [])]);
}

export function allTasks(plan: MissionPlan): TaskPlan[] {
  return plan.levels.flatMap(tasksOfLevel);
}

export function tasksOfLevel(level: LevelPlan): TaskPlan[] {
  return [...level.tasks, ...(level.partitions ?? []).flatMap((partition) => partition.tasks)];
}

/** What somebody has to do for a level: its own tasks, or those of its parts where it has none. */
export function countedTasks(level: LevelPlan): TaskPlan[] {
  return level.tasks.length ? level.tasks : tasksOfLevel(level);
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

/** A month ends on its last day, and not on the first of the next. */
export const lastMoment = ({ end }: MissionPlan): string => timeText(end - 1000);

export function statusOf(plan: MissionPlan, now: number): string {
  return now < plan.end ? 'CON' : plan.endsAs;
}

export function findLevel(plan: MissionPlan, id: string): LevelPlan | undefined {
  return allLevels(plan).find((level) => String(level.id) === id);
}
