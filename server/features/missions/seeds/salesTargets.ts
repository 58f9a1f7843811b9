/*
 * Turns each row of `targets` into a monthly mission with a single level. That level sums sales in
 * lira, and its partitions measure the same activity as a percentage of the same target, each with
 * its own prize.
 */
import { localized } from '../../../world/texts';
import { anyActivity } from '../../transactions/sales';
import { groups, lira, percent } from '../maker';
import type { MissionPlan } from '../plans';
import type { Seeder } from './Seeder';

/** Percentages of the target, with the points that they pay. */
const steps = [
  [50, 50],
  [80, 100],
  [100, 200],
  [120, 400],
] as const;

const targets = [
  [localized('Aylık Prim Hedefi', 'Monthly Bonus Target'), 900_000, anyActivity, 'insurance'],
  [localized('Yenileme Hedefi', 'Renewal Target'), 600_000, 'a1', 'habit'],
] as const;

/** Adds targets that pay in steps, for the home screen of a tenant that sells insurance. */
export function seedSalesTargets({ add, months, mission, level, task, score }: Seeder): MissionPlan[] {
  return targets.map(([name, target, activityUId, picture], i) => {
    // `shareOf` carries the full amount to which the percentage refers. For the target of 900,000
    // the 80% step is reached at 720,000 and the 120% step only at 1,080,000, beyond the target
    // itself.
    const partitions = steps.map(([share, prize], step) =>
      level(
        localized(`%${share}`, `${share}%`),
        '',
        [task(name, share, { unit: percent, activityUId, shareOf: target })],
        {
          priority: step + 1,
          prizes: [score(prize, null, null)],
        },
      ),
    );
    // Counts the full amount for the level, which has no prize itself; points are paid by the
    // partitions.
    const sales = task(name, target, { calcType: 'SUM', unit: lira, activityUId });
    return add(
      mission(name, groups.sales, months(0), {
        picture,
        repeats: 'monthly',
        ordinal: i + 1,
        levels: [level(name, '', [sales], { prizes: [], partitions })],
      }),
    );
  });
}
