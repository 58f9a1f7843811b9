import type { World } from '../../../world/World';
import { activityPlan, anyActivity, salesOf } from '../../transactions/sales';
import { countsFor } from '../countsFor';
import { addFigure, allTasks, type MissionPlan, type Missions, type TaskPlan } from '../plans';

export interface Progress {
  /** Nobody has made any progress. */
  isEmpty?: boolean;
  without?: string;
  /** Returns a user's progress in tasks that don't count sales. By default, all users have reached the target. */
  progressOf?(uid: string, task: TaskPlan): number;
}

const isSold = ({ activityUId = '' }: TaskPlan) => activityUId === anyActivity || Boolean(activityPlan(activityUId));

/** Counts the players' sales during the mission. */
function countSales(
  world: World,
  missions: Missions,
  { begin, end }: MissionPlan,
  players: string[],
  task: TaskPlan,
): void {
  const taking = new Set(players);
  for (const { uid, activityUId, status, quantity, time } of salesOf(world)) {
    const amount = quantity * countsFor(task, activityUId);
    if (!amount || status === 'CNL' || time < begin || time >= end || !taking.has(uid)) continue;
    addFigure(missions, task.id, uid, { [status === 'DEC' ? 'declared' : 'earned']: amount });
  }
}

/** Gives the players their figures. */
export function addFigures(
  world: World,
  missions: Missions,
  plan: MissionPlan,
  { isEmpty, without, progressOf }: Progress,
): void {
  if (isEmpty) return;
  const players = plan.players.filter((uid) => uid !== without);
  for (const task of allTasks(plan)) {
    if (isSold(task)) countSales(world, missions, plan, players, task);
    else {
      for (const uid of players) {
        const earned = progressOf?.(uid, task) ?? task.target;
        if (earned) addFigure(missions, task.id, uid, { earned });
      }
    }
  }
}
