import { monthStart } from '../../../world/clock';
import { both } from '../../../world/texts';
import type { World } from '../../../world/World';
import { satisfactionOf } from '../../performance/evaluations';
import { groups, percent } from '../maker';
import type { Seeder } from './Seeder';

const ended = [
  [both('Raf Düzeni', 'Tidy Shelves'), 'shelves', 'CAL'],
  [both('Vitrin Yarışması', 'Window Contest'), 'shop', 'ADM'],
  [both('Stok Sayımı', 'Stocktaking'), 'stock', 'APV'],
] as const;

/** Missions that wait for approval, and a secret ratio. */
export function seedField(world: World, { add, months, mission, level, task, score }: Seeder) {
  for (const [name, picture, endsAs] of ended) {
    add(
      mission(name, groups.field, [-40, -2], {
        picture,
        endsAs,
        levels: [
          level(
            both('Ziyaret', 'Visits'),
            both('Mağazaları ziyaret et.', 'Visit the shops.'),
            [task(both('Ziyaret', 'Visits'), 12, { activityUId: 'a6' })],
            { prizes: [score(60, null, null)] },
          ),
        ],
      }),
    );
  }
  const satisfaction = both('Memnuniyet', 'Satisfaction');
  add(
    mission(both('Müşteri Memnuniyeti', 'Customer Satisfaction'), groups.field, months(0), {
      picture: 'satisfaction',
      mechanism: 'RAT',
      levels: [
        level(
          satisfaction,
          both('Memnun müşteri oranını yükselt.', 'Raise the share of satisfied customers.'),
          [task(satisfaction, 90, { kind: 'RAT', calcType: 'PCT', unit: percent })],
          { kind: 'RAT', prizes: [score(1.5, null, null, { PrizeMechanism: 'RAT' })] },
        ),
      ],
    }),
    { known: (uid) => satisfactionOf(world, uid, monthStart(world.openedAt)) },
  );
}
