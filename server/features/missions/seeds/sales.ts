/*
 * Seeds the missions of the sales group in two sets: current ones that each show a different
 * structure, and a generated backlog of past ones. Both build tasks into levels and levels into
 * missions, then hand them to `add`. Where sales can't supply the progress, as with steps, a
 * `progressOf` function is passed along. Activities are referred to by ids such as `a1`, which
 * must match those that the sales use.
 */
import type { MissionPicture } from '../../../drawings/subjects/missions';
import { SeededRandom } from '../../../world/SeededRandom';
import { localized } from '../../../world/texts';
import { productText } from '../../../world/productText';
import { rewardPicture } from '../../rewards/rewardSeeds';
import { anyActivity } from '../../transactions/sales';
import { groups, lira, missionPicture, points, steps } from '../maker';
import type { Seeder } from './Seeder';

/** Adds current missions of many kinds: with rankings, sub-missions, partitions and repetitions. */
export function seedSales({ add, months, mission, level, task, score, reward, everybody }: Seeder) {
  // Builds a partition of the phone race: a target of 20 and one prize for each of the ranks 1 to
  // 5. Only the activity tells the partitions apart in the counting; the brand is just text.
  const brand = (name: string, goods: string, activityUId: string, prize: number) =>
    level(name, goods, [task(localized(`${name} satışı`, `${name} sold`), 20, { activityUId })], {
      kind: 'PRT',
      prizes: [score(prize, 1, 5)],
    });
  // Describes one entry of a mission's media list. The attribute stays null for a plain picture
  // and marks the others as `BRAND` or `REWARD`.
  const picture = (MediaUrl: string, MediaAttribute: string | null = null) => ({
    MediaUrl,
    MediaType: 'IMG',
    MediaAttribute,
  });
  // Has two levels, both with partitions; the second has no tasks or prizes of its own and leaves
  // them to its single partition. The players are `u1` and at most eleven others: `u1` is filtered
  // out before the slice so that it can't be listed twice, and the slice skips the first four of
  // the rest.
  const race = mission(productText('Telefon Yarışı', 'Phone Race'), groups.sales, months(0), {
    summary: productText('En çok telefon satan kazanır.', 'Whoever sells the most phones wins.'),
    media: [
      picture(missionPicture('phone')),
      picture(missionPicture('podium')),
      picture('/pictures/brands/orion.svg', 'BRAND'),
      picture(rewardPicture('phone'), 'REWARD'),
    ],
    levels: [
      level(
        localized('Genel Sıralama', 'General Ranking'),
        productText('Sattığın her telefon bir adım.', 'Each phone that you sell is a step.'),
        [task(productText('Telefon satışı', 'Phones sold'), 40, { activityUId: 'a1' })],
        {
          prizes: [
            reward('phone', 1, 1),
            reward('tablet', 2, 2),
            reward('watch', 3, 3),
            score(300, 4, 10, { PrizeMechanism: 'VAR', Interval: 20 }),
            score(20, 11, null),
          ],
          partitions: [
            brand('Orion', productText('Orion marka telefonlar.', 'Phones by Orion.'), 'a1', 120),
            brand('Lyra', productText('Lyra marka tabletler.', 'Tablets by Lyra.'), 'a2', 90),
          ],
        },
      ),
      level(
        localized('Final', 'Final'),
        localized('İlk turdan sonra tek grup kalır.', 'One group is left after the first round.'),
        [],
        {
          priority: 2,
          prizes: [],
          partitions: [
            level(
              localized('Final Grubu', 'Final Group'),
              localized('Final satışları.', 'Sales in the final.'),
              [task(localized('Final satışı', 'Sold in the final'), 30, { activityUId: 'a1' })],
              { kind: 'PRT', prizes: [reward('holiday', 1, 1)] },
            ),
          ],
        },
      ),
    ],
    players: ['u1', ...everybody.filter((uid) => uid !== 'u1').slice(4, 15)],
  });
  add(race);

  // Only builds a mission and doesn't add it, because the result belongs in the `children` of the
  // campaign below. Inside, `picture` is the name of a drawing and hides the helper of the same
  // name.
  const sub = (name: string, activityUId: string, picture: MissionPicture) =>
    mission(name, groups.sales, months(0), {
      picture,
      summary: localized(`${name} için ayrı hedefin var.`, `You have a separate target for ${name}.`),
      levels: [
        level(name, localized(`${name} hedefi`, `${name} target`), [task(name, 40, { activityUId })], {
          prizes: [score(80, null, null)],
        }),
      ],
    });
  // The parent sums the turnover of all activities towards 900,000 lira, while each child has its
  // own target of 40 for one activity. The prizes are separate too: 300 points for the parent and
  // 80 for each child.
  add(
    mission(localized('Dört Dörtlük Kampanya', 'Four out of Four'), groups.sales, months(0), {
      picture: 'campaign',
      summary: localized('Dört ürün grubunda hedefleri yakala.', 'Reach the targets in four product groups.'),
      levels: [
        level(
          localized('Kampanya', 'Campaign'),
          localized('Toplam ciro hedefi', 'Total turnover target'),
          [task(localized('Ciro', 'Turnover'), 900_000, { calcType: 'SUM', unit: lira, activityUId: anyActivity })],
          { prizes: [score(300, null, null)] },
        ),
      ],
      children: [
        sub(productText('Telefon', 'Phone'), 'a1', 'phone'),
        sub(productText('Tablet'), 'a2', 'tablet'),
        sub(localized('Aksesuar', 'Accessory'), 'a3', 'accessories'),
        sub(localized('Sigorta', 'Insurance'), 'a4', 'insurance'),
      ],
    }),
  );
  // The target of 5 is the size of one round, not of the whole mission; mission, level and task
  // are all marked `REC` for this.
  add(
    mission(localized('Tekrarlayan Satış', 'Again and Again'), groups.sales, months(0, 1), {
      picture: 'series',
      mechanism: 'REC',
      summary: localized('Her beş satışta yeniden kazan.', 'Win again with every five sales.'),
      levels: [
        level(
          localized('Beşli Seri', 'Series of Five'),
          localized('Beş satış yap, tekrar başla.', 'Sell five, then start again.'),
          [task(localized('Seri satış', 'Sales in a row'), 5, { kind: 'REC', activityUId: 'a3' })],
          { kind: 'REC', prizes: [score(25, null, null, { PrizeMechanism: 'BAS' })] },
        ),
      ],
    }),
  );
  // One player has no figures yet, and is listed without a rank.
  add(
    mission(localized('Haftanın Yıldızı', 'Star of the Week'), groups.sales, [-5, 2], {
      picture: 'star',
      summary: localized('Yedi gün, altı yarışmacı, bir yıldız.', 'Seven days, six rivals, one star.'),
      mechanism: 'LTS',
      levels: [
        level(
          localized('Yıldızlar', 'Stars'),
          localized('Puan topla, öne geç.', 'Collect points and take the lead.'),
          [
            task(localized('Kazanılan puan', 'Points earned'), 150, {
              kind: 'LTS',
              unit: points,
              activityUId: anyActivity,
            }),
          ],
          { kind: 'LTS', prizes: [score(2, 1, 3, { PrizeMechanism: 'MLT' })] },
        ),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10', 'u11'],
    }),
    { without: 'u11' },
  );
  // Lists 10,000 players: `u1` and the generated ids `x1` to `x9999`. The steps are drawn from a
  // random source seeded with the user's id, so a player keeps the same number on every call and
  // the ranking stays stable. The highest draw, 280,000, is below the target of 600,000, so nobody
  // completes the level.
  add(
    mission(localized('Büyük Yarış', 'The Big Race'), groups.sales, [-25, 60], {
      picture: 'race',
      summary: localized('Bütün mağazalar tek sıralamada.', 'All shops in a single ranking.'),
      levels: [
        level(
          localized('Türkiye Sıralaması', 'National Ranking'),
          localized(
            'On bin kişi arasında yerini al: her adım sayılır.',
            'Take your place among ten thousand: each step counts.',
          ),
          [task(localized('Adım', 'Steps'), 600_000, { unit: steps })],
          { prizes: [reward('holiday', 1, 10), score(100, 11, 1000)] },
        ),
      ],
      players: ['u1', ...Array.from({ length: 9_999 }, (_, i) => `x${i + 1}`)],
    }),
    { progressOf: (uid) => new SeededRandom(`steps ${uid}`).between(90_000, 280_000) },
  );
}

/**
 * Indexed with `Date.getMonth()`, which counts January as 0, so the order must stay.
 */
const monthNames = [
  localized('Ocak', 'January'),
  localized('Şubat', 'February'),
  localized('Mart', 'March'),
  localized('Nisan', 'April'),
  localized('Mayıs', 'May'),
  localized('Haziran', 'June'),
  localized('Temmuz', 'July'),
  localized('Ağustos', 'August'),
  localized('Eylül', 'September'),
  localized('Ekim', 'October'),
  localized('Kasım', 'November'),
  localized('Aralık', 'December'),
];
/**
 * Each row holds the name, the picture, the activity and the monthly target. `as const` keeps the
 * rows as tuples, so that destructuring gives each column its own type.
 */
const products = [
  [productText('Telefon', 'Phone'), 'phone', 'a1', 15],
  [productText('Tablet'), 'tablet', 'a2', 12],
  [localized('Aksesuar', 'Accessory'), 'accessories', 'a3', 8],
  [localized('Sigorta', 'Insurance'), 'insurance', 'a4', 5],
  [localized('Eğitim', 'Training'), 'training', 'a5', 4],
  [localized('Ziyaret', 'Visits'), 'shop', 'a6', 4],
] as const;

/** Adds enough past missions to scroll through, with different results. */
export function seedPast({ add, months, mission, level, task, score }: Seeder) {
  // Walks through the products within a month and then moves one month further back. With six
  // products, 30 rounds cover five months: for `i` = 13 the product is number 1, the tablet, and
  // the month is `months(-3)`.
  for (let i = 0; i < 30; i++) {
    // The remainder is always a valid index; the fallback is there for the type checker, which may
    // treat an indexed element as undefined.
    const [product, picture, activityUId, target] = products[i % products.length] ?? products[0];
    const month = months(-1 - Math.floor(i / products.length));
    // Takes the name of the month from the start of the mission's own period, so title and dates
    // can't disagree.
    const about = `${monthNames[new Date(month.begin).getMonth()]} ${product}`;
    // The five endings repeat out of step with the six products, so each product meets each ending
    // once in the 30 rounds. The tablet gets `FIN` for `i` = 1 and `CNL` for `i` = 7.
    add(
      mission(localized(`${about} Hedefi`, `${about} Target`), groups.sales, month, {
        picture,
        summary: localized(`Ay sonuna kadar ${target} adet.`, `${target} by the end of the month.`),
        endsAs: ['END', 'FIN', 'CNL', 'END', 'FIN'][i % 5] as string,
        levels: [
          level(
            localized('Hedef', 'Target'),
            localized('Aylık hedef', 'The target of the month'),
            [task(product, target, { activityUId })],
            { prizes: [score(50, null, null)] },
          ),
        ],
      }),
    );
  }
}
