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
  /** The activity that counts. */
  activityUId?: string;
  /** Counts in percent of this turnover. */
  shareOf?: number;
  behaviours?: MissionBehaviour[];
  /** The only day of the current week on which the task is open; 0 is Sunday. */
  weekday?: number;
}

export interface LevelPlan {
  id: number;
  name: string;
  description: string;
  kind: string;
  priority: number;
  tasks: TaskPlan[];
  /** The app treats a missing value, null and an empty list differently. */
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
  /** Status after the end. */
  endsAs: string;
  /** A new round starts when this one ends. */
  repeats?: 'weekly' | 'monthly';
  mechanism: string;
  ranks: 'USR' | 'GRT';
  source?: string;
  media: MissionMedia[];
  ordinal?: number;
  levels: LevelPlan[];
  children: MissionPlan[];
  /** Users whose figures count, even if the mission ranks teams. */
  players: string[];
}

export interface Figure {
  earned: number;
  /** Declared and not approved yet. */
  declared: number;
}

export interface Missions {
  groups: (MissionGroup & { kind: 'COM' | 'IND' })[];
  /** without sub-missions, which are in `children` */
  all: MissionPlan[];
  byId: Map<number, MissionPlan>;
  /** Mission ids by the key with which screens request them. */
  byParam: Map<string, number[]>;
  /** by task and user */
  figures: Map<number, Map<string, Figure>>;
  lastItemTime: number;
  /** Cached until a figure changes. */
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

/** Returns the tasks that complete a level: its own or, if it has none, those of its partitions. */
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

/** Returns the last second of the mission, so that a month doesn't seem to end on the 1st of the next one. */
export const lastSecond = ({ end }: MissionPlan): string => timeText(end - 1000);

export function statusOf(plan: MissionPlan, now: number): string {
  return now < plan.end ? 'CON' : plan.endsAs;
}

export function findLevel(plan: MissionPlan, id: string): LevelPlan | undefined {
  return allLevels(plan).find((level) => String(level.id) === id);
}
