import { activityPlan, anything } from '../transactions/sales';
import type { TaskPlan } from './plans';

/** What costs more earns more points. */
const liraForPoint = 3;

/** What one piece that is sold, or one thing that is done, brings for a task. */
export function countsFor({ activityUId, unit }: TaskPlan, doneUId: string): number {
  const sold = activityPlan(doneUId);
  if (activityUId !== doneUId && !(activityUId === anything && sold)) return 0;
  if (!sold) return 1;
  if (unit.CalcInfoType === 'UNT') return sold.score * liraForPoint;
  return unit.CalcInfoType === 'SCR' ? sold.score : 1;
}
