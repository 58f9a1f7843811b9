import { both } from '../../../world/texts';
import { groups, lira, percent } from '../maker';
import { addFigure, type MissionPlan, type Missions } from '../plans';
import type { Seeder } from './Seeder';

/** Per cent of the target, and what they pay. */
const steps = [
  [50, 50],
  [80, 100],
  [100, 200],
  [120, 400],
] as const;

/** Targets that pay step by step, as a firm of insurers has them on its home page. */
export function seedSalesTargets({ add, mission, level, task, score }: Seeder, missions: Missions): MissionPlan[] {
  const targets = [
    { name: both('Aylık Prim Hedefi', 'Monthly Premium Target'), target: 2000, own: 88, picture: 'insurance' },
    { name: both('Yenileme Hedefi', 'Renewal Target'), target: 1200, own: 55, picture: 'habit' },
  ] as const;
  return targets.map(({ name, target, own, picture }, i) => {
    const sales = task(name, target, { calcType: 'SUM', unit: lira });
    const partitions = steps.map(([share, prize], step) =>
      level(both(`%${share}`, `${share}%`), '', [task(name, share, { unit: percent })], {
        priority: step + 1,
        prizes: [score(prize, null, null)],
      }),
    );
    const plan = mission(name, groups.sales, [-18, 12], {
      picture,
      repeats: 'monthly',
      ordinal: i + 1,
      levels: [level(name, '', [sales], { prizes: [], partitions })],
    });
    add(plan, { isEmpty: true });
    for (const [place, uid] of plan.players.entries()) {
      const share = uid === 'u1' ? own : 125 - ((place * 7) % 100);
      addFigure(missions, sales.id, uid, { earned: (target * share) / 100 });
      for (const { tasks } of partitions) addFigure(missions, tasks[0]?.id ?? 0, uid, { earned: share });
    }
    return plan;
  });
}
