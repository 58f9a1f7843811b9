import type { MissionPicture } from '../../../drawings/subjects/missions';
import { Chance } from '../../../world/chance';
import { both } from '../../../world/texts';
import { wares } from '../../../world/wares';
import { rewardPicture } from '../../rewards/rewardSeeds';
import { anything } from '../../transactions/sales';
import { groups, lira, missionPicture, points, steps } from '../maker';
import type { Seeder } from './Seeder';

/** Rankings, sub-missions, partitions beside prizes of their own, and a secret prize ladder. */
export function seedSales({ add, months, mission, level, task, score, reward, everybody }: Seeder) {
  const brand = (name: string, goods: string, activityUId: string, prize: number) =>
    level(name, goods, [task(both(`${name} satışı`, `${name} sold`), 20, { activityUId })], {
      kind: 'PRT',
      prizes: [score(prize, 1, 5)],
    });
  const picture = (MediaUrl: string, MediaAttribute: string | null = null) => ({
    MediaUrl,
    MediaType: 'IMG',
    MediaAttribute,
  });
  const race = mission(wares('Telefon Yarışı', 'Phone Race'), groups.sales, months(0), {
    summary: wares('En çok telefon satan kazanır.', 'Whoever sells the most phones wins.'),
    media: [
      picture(missionPicture('phone')),
      picture(missionPicture('podium')),
      picture('/pictures/brands/orion.svg', 'BRAND'),
      picture(rewardPicture('phone'), 'REWARD'),
    ],
    levels: [
      level(
        both('Genel Sıralama', 'General Ranking'),
        wares('Sattığın her telefon bir adım.', 'Each phone that you sell is a step.'),
        [task(wares('Telefon satışı', 'Phones sold'), 40, { activityUId: 'a1' })],
        {
          prizes: [
            reward('phone', 1, 1),
            reward('tablet', 2, 2),
            reward('watch', 3, 3),
            score(300, 4, 10, { PrizeMechanism: 'VAR', Interval: 20 }),
            score(20, 11, null),
          ],
          partitions: [
            brand('Orion', wares('Orion marka telefonlar.', 'Phones by Orion.'), 'a1', 120),
            brand('Lyra', wares('Lyra marka tabletler.', 'Tablets by Lyra.'), 'a2', 90),
          ],
        },
      ),
      level(
        both('Final', 'Final'),
        both('İlk turdan sonra tek grup kalır.', 'One group is left after the first round.'),
        [],
        {
          priority: 2,
          prizes: [],
          partitions: [
            level(
              both('Final Grubu', 'Final Group'),
              both('Final satışları.', 'Sales in the final.'),
              [task(both('Final satışı', 'Sold in the final'), 30, { activityUId: 'a1' })],
              { kind: 'PRT', prizes: [reward('holiday', 1, 1)] },
            ),
          ],
        },
      ),
    ],
    players: ['u1', ...everybody.filter((uid) => uid !== 'u1').slice(4, 15)],
  });
  add(race);

  const sub = (name: string, activityUId: string, picture: MissionPicture) =>
    mission(name, groups.sales, months(0), {
      picture,
      summary: both(`${name} için ayrı hedefin var.`, `You have a separate target for ${name}.`),
      levels: [
        level(name, both(`${name} hedefi`, `${name} target`), [task(name, 40, { activityUId })], {
          prizes: [score(80, null, null)],
        }),
      ],
    });
  add(
    mission(both('Dört Dörtlük Kampanya', 'Four out of Four'), groups.sales, months(0), {
      picture: 'campaign',
      summary: both('Dört ürün grubunda hedefleri yakala.', 'Reach the targets in four product groups.'),
      levels: [
        level(
          both('Kampanya', 'Campaign'),
          both('Toplam ciro hedefi', 'Total turnover target'),
          [task(both('Ciro', 'Turnover'), 900_000, { calcType: 'SUM', unit: lira, activityUId: anything })],
          { prizes: [score(300, null, null)] },
        ),
      ],
      children: [
        sub(wares('Telefon', 'Phone'), 'a1', 'phone'),
        sub(wares('Tablet'), 'a2', 'tablet'),
        sub(both('Aksesuar', 'Accessory'), 'a3', 'accessories'),
        sub(both('Sigorta', 'Insurance'), 'a4', 'insurance'),
      ],
    }),
  );
  add(
    mission(both('Tekrarlayan Satış', 'Again and Again'), groups.sales, months(0, 1), {
      picture: 'series',
      mechanism: 'REC',
      summary: both('Her beş satışta yeniden kazan.', 'Win again with every five sales.'),
      levels: [
        level(
          both('Beşli Seri', 'Series of Five'),
          both('Beş satış yap, tekrar başla.', 'Sell five, then start again.'),
          [task(both('Seri satış', 'Sales in a row'), 5, { kind: 'REC', activityUId: 'a3' })],
          { kind: 'REC', prizes: [score(25, null, null, { PrizeMechanism: 'BAS' })] },
        ),
      ],
    }),
  );
  // One runner has not moved yet and stands in the list without a rank.
  add(
    mission(both('Haftanın Yıldızı', 'Star of the Week'), groups.sales, [-5, 2], {
      picture: 'star',
      summary: both('Yedi gün, altı yarışmacı, bir yıldız.', 'Seven days, six rivals, one star.'),
      mechanism: 'LTS',
      levels: [
        level(
          both('Yıldızlar', 'Stars'),
          both('Puan topla, öne geç.', 'Collect points and take the lead.'),
          [task(both('Kazanılan puan', 'Points earned'), 150, { kind: 'LTS', unit: points, activityUId: anything })],
          { kind: 'LTS', prizes: [score(2, 1, 3, { PrizeMechanism: 'MLT' })] },
        ),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10', 'u11'],
    }),
    { without: 'u11' },
  );
  add(
    mission(both('Büyük Yarış', 'The Big Race'), groups.sales, [-25, 60], {
      picture: 'race',
      summary: both('Bütün mağazalar tek sıralamada.', 'All shops in a single ranking.'),
      levels: [
        level(
          both('Türkiye Sıralaması', 'National Ranking'),
          both(
            'On bin kişi arasında yerini al: her adım sayılır.',
            'Take your place among ten thousand: each step counts.',
          ),
          [task(both('Adım', 'Steps'), 600_000, { unit: steps })],
          { prizes: [reward('holiday', 1, 10), score(100, 11, 1000)] },
        ),
      ],
      players: ['u1', ...Array.from({ length: 9_999 }, (_, i) => `x${i + 1}`)],
    }),
    { known: (uid) => new Chance(`steps ${uid}`).between(90_000, 280_000) },
  );
}

const monthNames = [
  both('Ocak', 'January'),
  both('Şubat', 'February'),
  both('Mart', 'March'),
  both('Nisan', 'April'),
  both('Mayıs', 'May'),
  both('Haziran', 'June'),
  both('Temmuz', 'July'),
  both('Ağustos', 'August'),
  both('Eylül', 'September'),
  both('Ekim', 'October'),
  both('Kasım', 'November'),
  both('Aralık', 'December'),
];
const products = [
  [wares('Telefon', 'Phone'), 'phone', 'a1', 15],
  [wares('Tablet'), 'tablet', 'a2', 12],
  [both('Aksesuar', 'Accessory'), 'accessories', 'a3', 8],
  [both('Sigorta', 'Insurance'), 'insurance', 'a4', 5],
  [both('Eğitim', 'Training'), 'training', 'a5', 4],
  [both('Ziyaret', 'Visits'), 'shop', 'a6', 4],
] as const;

/** A long past that people can scroll through, in mixed order of how things ended. */
export function seedPast({ add, months, mission, level, task, score }: Seeder) {
  for (let i = 0; i < 30; i++) {
    const [product, picture, activityUId, target] = products[i % products.length] ?? products[0];
    const month = months(-1 - Math.floor(i / products.length));
    const about = `${monthNames[new Date(month.begin).getMonth()]} ${product}`;
    add(
      mission(both(`${about} Hedefi`, `${about} Target`), groups.sales, month, {
        picture,
        summary: both(`Ay sonuna kadar ${target} adet.`, `${target} by the end of the month.`),
        endsAs: ['END', 'FIN', 'CNL', 'END', 'FIN'][i % 5] as string,
        levels: [
          level(
            both('Hedef', 'Target'),
            both('Aylık hedef', 'The target of the month'),
            [task(product, target, { activityUId })],
            { prizes: [score(50, null, null)] },
          ),
        ],
      }),
    );
  }
}
