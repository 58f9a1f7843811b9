import { activityPlan, anyActivity } from '../transactions/sales';
import type { TaskPlan } from './plans';

/** Returns how much one sold unit, or one completed activity, adds to a task. */
export function countsFor({ activityUId, unit, shareOf }: TaskPlan, doneUId: string): number {
  if (activityUId !== doneUId && activityUId !== anyActivity) return 0;
  const sold = activityPlan(doneUId);
  if (!sold) return activityUId === anyActivity ? 0 : 1;
  if (shareOf) return (sold.price * 100) / shareOf;
  if (unit.CalcInfoType === 'UNT') return sold.price;
  return unit.CalcInfoType === 'SCR' ? sold.score : 1;
}
