/*
 * Grades users by phones sold, tablets sold and customer satisfaction. For each month, the three
 * tasks are averaged into one percentage, and that percentage is the progress towards the bronze,
 * silver and gold partitions. Satisfaction comes from the evaluations, so both screens show the
 * same figure for the same month start.
 */
import { localized } from '../../../world/texts';
import { productText } from '../../../world/productText';
import type { World } from '../../../world/World';
import { satisfactionOf } from '../../performance/evaluations';
import { isUnder, unitsIn, soldBy } from '../../transactions/sales';
import { percent } from '../maker';
import type { MissionPlan } from '../plans';
import type { Seeder } from './Seeder';

/** Not a group of the missions tab: only the performance screens show these missions. */
const groupId = 0;

/**
 * Must stay an object of its own although it resembles `percent`: `progressOf` compares units by
 * identity to tell the satisfaction task from the grades, which use `percent` itself.
 */
const rate = { ...percent, Icon: 'percent' };

/** Adds the missions by which users are graded: one for this month and for each of the last two. */
export function seedMonths(world: World, { add, months, mission, level, task, reward }: Seeder) {
  const grades = [localized('Bronz', 'Bronze'), localized('Gümüş', 'Silver'), localized('Altın', 'Gold')];
  return [0, -1, -2].map((back): MissionPlan => {
    const month = months(back);
    const tasks = [
      task(productText('Telefon Satışı', 'Phones Sold'), 25, { activityUId: 'a1' }),
      task(productText('Tablet Satışı', 'Tablets Sold'), 25, { activityUId: 'a2' }),
      task(localized('Müşteri Memnuniyeti', 'Customer Satisfaction'), 90, {
        calcType: 'UNT',
        unit: rate,
      }),
    ];
    /** Returns how much of the targets a user has reached, in percent. */
    const grade = (uid: string) => {
      const sales = soldBy(world, uid, month.begin, month.end);
      // Shares are not capped, so a surplus in one task makes up for a gap in another. With 20 of
      // 25 phones, 30 of 25 tablets and a satisfaction of 90 the shares are 0.8, 1.2 and 1, which
      // gives a grade of 100.
      const shares = tasks.map(({ activityUId, target }) => {
        const ofKind = sales.filter((sale) => isUnder(sale, activityUId ?? ''));
        return (activityUId ? unitsIn(ofKind) : satisfactionOf(world, uid, month.begin)) / target;
      });
      return Math.round((shares.reduce((sum, share) => sum + share) * 100) / shares.length);
    };
    // Serves as both name and text of the level. Its partitions ask for grades of 30, 60 and 90
    // percent.
    const target = localized('Aylık hedef', 'Monthly target');
    return add(
      mission(localized('Mağaza Performansı', 'Shop Performance'), groupId, month, {
        picture: 'shop',
        kind: 'IND',
        repeats: back === 0 ? 'monthly' : undefined,
        levels: [
          level(target, target, tasks, {
            kind: 'RAT',
            prizes: [],
            partitions: grades.map((name, i) =>
              level(name, name, [task(name, (i + 1) * 30, { unit: percent })], {
                priority: i + 1,
                prizes: [reward((['bronze', 'silver', 'gold'] as const)[i] ?? 'bronze', null, null)],
              }),
            ),
          }),
        ],
      }),
      { progressOf: (uid, { unit }) => (unit === rate ? satisfactionOf(world, uid, month.begin) : grade(uid)) },
    );
  });
}
