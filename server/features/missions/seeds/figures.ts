import type { Chance } from '../../../world/chance';
import { addFigure, allTasks, tasksOfLevel, type MissionPlan, type Missions, type TaskPlan } from '../plans';

export interface Play {
  /** The first person's place in the ranking … */
  place?: number;
  /** … and figure there; otherwise something near the target. */
  own?: number;
  /** In a mission level by level: how far the first person is. */
  height?: number;
  /** Everybody has about this much, in every level alike. */
  around?: number;
  allEqual?: number;
  /** Nobody has begun. */
  isEmpty?: boolean;
  without?: string;
}

/** Gives the players their figures. */
export function fill(missions: Missions, chance: Chance, plan: MissionPlan, play: Play): void {
  if (play.isEmpty) return;
  const players = plan.players.filter((uid) => uid !== play.without);
  if (plan.mechanism === 'SEQ' && play.around === undefined) {
    for (const [i, uid] of players.entries())
      climb(missions, plan, uid, (!i && play.height) || 0.2 + chance.next() * (plan.levels.length - 0.2));
    return;
  }
  const tasks = allTasks(plan);
  for (const [index, task] of tasks.entries()) {
    const asked = tasks.slice(0, index).find((one) => one.activityUId && isSameWork(one, task));
    if (asked) {
      for (const [uid, figure] of missions.figures.get(asked.id) ?? []) addFigure(missions, task.id, uid, figure);
      continue;
    }
    const middle = play.own ?? play.around ?? task.target * (0.3 + chance.next() * 0.85);
    const place = play.place ?? Math.ceil(players.length / 3);
    const step = Math.max(1, Math.round(middle / players.length / 0.8));
    const others = players.filter((uid) => uid !== 'u1');
    const order =
      others.length < players.length
        ? [...others.slice(0, place - 1), 'u1', ...others.slice(place - 1)]
        : others;
    order.forEach((uid, i) => {
      const isOwn = uid === 'u1';
      const noise = isOwn ? 0 : Math.floor(chance.next() * step);
      // Whoever stands below is further down, whoever stands above further up; only the last ones share a figure.
      const ladder = Math.max(
        1,
        Math.round(middle) + (place - 1 - i) * step + (i > place - 1 ? noise : -noise),
      );
      const total =
        play.allEqual ??
        (play.around === undefined ? ladder : Math.round(middle * (isOwn ? 1 : 0.4 + chance.next())));
      const declared = i % 5 === 2 && play.allEqual === undefined ? Math.floor(total / 10) : 0;
      addFigure(missions, task.id, uid, { earned: total - declared, declared });
    });
  }
}

/** A target and a race may count the same sales. */
function isSameWork(one: TaskPlan, other: TaskPlan): boolean {
  return one.activityUId === other.activityUId && one.target === other.target;
}

/**
 * Somebody at a height of 1.6 has done the first level and 60 percent of the second. What they did for one level
 * counts in the next ones, too, where those ask for the same.
 */
function climb(missions: Missions, plan: MissionPlan, uid: string, height: number): void {
  const levels = plan.levels.toSorted((a, b) => a.priority - b.priority);
  const steps = levels.filter((level) => level.kind !== 'PER');
  const done = new Map<string | undefined, number>();
  for (const level of levels) {
    const share = level.kind === 'PER' ? 1 : Math.max(0, Math.min(1, height - steps.indexOf(level)));
    const reached = tasksOfLevel(level).map((task) => ({
      task,
      earned: Math.max(Math.round(task.target * share), done.get(task.activityUId) ?? 0),
    }));
    for (const { task, earned } of reached) {
      if (earned) addFigure(missions, task.id, uid, { earned });
      if (task.activityUId) done.set(task.activityUId, earned);
    }
  }
}
