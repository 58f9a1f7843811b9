/*
 * Seeds three missions that are already over and one for the current month that rates
 * satisfaction. The plans are put together with the helpers of the `Seeder`, and each is then
 * passed to `add`, which also takes the source of the players' progress where the default doesn't
 * fit.
 */
import { monthStart } from '../../../world/clock';
import { localized } from '../../../world/texts';
import type { World } from '../../../world/World';
import { satisfactionOf } from '../../performance/evaluations';
import { groups, percent } from '../maker';
import type { Seeder } from './Seeder';

/**
 * `as const` keeps each `endsAs` a literal type instead of a plain string.
 */
const ended = [
  {
    name: localized('Raf Düzeni', 'Tidy Shelves'),
    summary: localized('Aradığını bulan müşteri alır.', 'What can be found gets sold.'),
    picture: 'shelves',
    endsAs: 'CAL',
  },
  {
    name: localized('Vitrin Yarışması', 'Window Contest'),
    summary: localized('Kimin vitrini insanı durdurur?', 'Whose window makes people stop?'),
    picture: 'shop',
    endsAs: 'ADM',
  },
  {
    name: localized('Stok Sayımı', 'Stocktaking'),
    summary: localized('Son kutuya kadar.', 'Down to the last box.'),
    picture: 'stock',
    endsAs: 'APV',
  },
] as const;

/** Adds missions that have ended with different statuses, and one that measures a rate. */
export function seedField(world: World, { add, months, mission, level, task, score }: Seeder) {
  // The offsets move further back with each entry: -35 to -2, -39 to -5, -43 to -8. The second one
  // has to stay negative for the mission to be over.
  for (const [i, { name, picture, endsAs, summary }] of ended.entries()) {
    add(
      mission(name, groups.field, [-35 - i * 4, -2 - i * 3], {
        picture,
        summary,
        endsAs,
        levels: [
          level(
            localized('Ziyaret', 'Visits'),
            localized('Mağazaları ziyaret et.', 'Visit the shops.'),
            [task(localized('Ziyaret', 'Visits'), 12, { activityUId: 'a6' })],
            { prizes: [score(60, null, null)] },
          ),
        ],
      }),
    );
  }
  const satisfaction = localized('Memnuniyet', 'Satisfaction');
  const raise = localized('Memnun müşteri oranını yükselt.', 'Raise the share of satisfied customers.');
  // Without `progressOf`, players would be credited with the full target of 90 in a task that
  // doesn't count sales. A result of 0 stores no figure for the player.
  add(
    mission(localized('Müşteri Memnuniyeti', 'Customer Satisfaction'), groups.field, months(0), {
      picture: 'satisfaction',
      summary: raise,
      mechanism: 'RAT',
      levels: [
        level(satisfaction, raise, [task(satisfaction, 90, { kind: 'RAT', calcType: 'PCT', unit: percent })], {
          kind: 'RAT',
          prizes: [score(1.5, null, null, { PrizeMechanism: 'RAT' })],
        }),
      ],
    }),
    { progressOf: (uid) => satisfactionOf(world, uid, monthStart(world.openedAt)) },
  );
}
