import { activityPlan, anything } from '../transactions/sales';
import type { TaskPlan } from './plans';

/** What one piece that is sold, or one thing that is done, brings for a task. */
export function countsFor({ activityUId, unit }: TaskPlan, doneUId: string): number {
  const sold = activityPlan(doneUId);
  if (activityUId !== doneUId && !(activityUId === anything && sold)) return 0;
  return unit.CalcInfoType === 'SCR' && sold ? sold.score : 1;
}
