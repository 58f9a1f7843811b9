import { monthStart } from '../../../world/clock';
import { both } from '../../../world/texts';
import type { World } from '../../../world/World';
import { percent, pieces } from '../maker';
import type { MissionPlan } from '../plans';
import type { Seeder } from './Seeder';

/** In no group of the missions tab: only the pages about performance ask for it. */
const groupId = 0;

/** What people are graded by: a mission for this month and for each of the two before. */
export function seedMonths({ openedAt }: World, { add, mission, level, task, reward }: Seeder): MissionPlan[] {
  const steps = [
    both('Bronz', 'Bronze'),
    both('Gümüş', 'Silver'),
    both('Altın', 'Gold'),
  ];
  return [0, -1, -2].map((back) => {
    const tasks = () => [
      task(both('Telefon Satışı', 'Phones Sold'), 40, { activityUId: 'a1' }),
      task(both('Tablet Satışı', 'Tablets Sold'), 25, { activityUId: 'a2' }),
      task(both('Müşteri Memnuniyeti', 'Customer Satisfaction'), 90, {
        calcType: 'UNT',
        unit: { ...percent, Icon: 'percent' },
      }),
    ];
    const target = both('Aylık hedef', 'Monthly target');
    return add(
      mission(both('Mağaza Performansı', 'Shop Performance'), groupId, [-1, 1], {
        kind: 'IND',
        isMonthly: back === 0,
        begin: monthStart(openedAt, back),
        end: monthStart(openedAt, back + 1),
        levels: [
          level(target, target, tasks(), {
            prizes: [],
            partitions: steps.map((name, i) =>
              level(name, name, [task(name, (i + 1) * 30, { unit: pieces, activityUId: 'a1' })], {
                priority: i + 1,
                prizes: [reward((['bronze', 'silver', 'gold'] as const)[i] ?? 'bronze', null, null)],
              }),
            ),
          }),
        ],
      }),
    );
  });
}
