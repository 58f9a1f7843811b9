import { monthStart } from '../../../world/clock';
import { both } from '../../../world/texts';
import type { World } from '../../../world/World';
import { percent } from '../maker';
import { addFigure, type MissionPlan, type Missions } from '../plans';
import type { Seeder } from './Seeder';

/** In no group of the missions tab: only the pages about performance ask for it. */
const groupId = 0;

const satisfaction = { ...percent, Icon: 'percent' };

/** What people are graded by: a mission for this month and for each of the two before. */
export function seedMonths({ openedAt }: World, { add, mission, level, task, reward }: Seeder, missions: Missions) {
  const grades = [
    both('Bronz', 'Bronze'),
    both('Gümüş', 'Silver'),
    both('Altın', 'Gold'),
  ];
  return [0, -1, -2].map((back): MissionPlan => {
    const [begin, end] = [monthStart(openedAt, back), monthStart(openedAt, back + 1)];
    const passed = Math.min(1, (openedAt - begin) / (end - begin));
    const tasks = [
      task(both('Telefon Satışı', 'Phones Sold'), 40, { activityUId: 'a1' }),
      task(both('Tablet Satışı', 'Tablets Sold'), 25, { activityUId: 'a2' }),
      task(both('Müşteri Memnuniyeti', 'Customer Satisfaction'), 90, {
        calcType: 'UNT',
        unit: satisfaction,
      }),
    ];
    const target = both('Aylık hedef', 'Monthly target');
    const plan = add(
      mission(both('Mağaza Performansı', 'Shop Performance'), groupId, [-1, 1], {
        kind: 'IND',
        repeats: back === 0 ? 'monthly' : undefined,
        begin,
        end,
        levels: [
          level(target, target, tasks, {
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
      { isEmpty: true },
    );
    const steps = plan.levels.flatMap(({ partitions = [] }) => partitions.flatMap((part) => part.tasks));
    for (const [place, uid] of plan.players.entries()) {
      // How somebody does, in per cent of what was planned until today.
      const pace = uid === 'u1' ? 108 : 125 - ((place * 7 - back * 11) % 80);
      for (const { id, target, unit } of tasks)
        addFigure(missions, id, uid, {
          earned: Math.round(unit === satisfaction ? 70 + pace / 5 : (target * passed * pace) / 100),
        });
      for (const { id } of steps) addFigure(missions, id, uid, { earned: pace });
    }
    return plan;
  });
}
