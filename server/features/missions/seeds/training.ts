import { both } from '../../../world/texts';
import { wares } from '../../../world/wares';
import { groups } from '../maker';
import type { Seeder } from './Seeder';

const sales = both('Satış', 'Sales');

export function seedTraining({ add, months, mission, level, task, score, reward }: Seeder) {
  const twoAndAHalf = 2 + 5 / 24 + 30.5 / 1440;
  add(
    mission(both('Takımlar Yarışıyor', 'Team Challenge'), groups.training, [-12, twoAndAHalf], {
      picture: 'team',
      ranks: 'GRT',
      source: 'GRT',
      mechanism: 'LTS',
      summary: both(
        'En çok eğitim tamamlayan ekip kupayı alır.',
        'The team with the most training courses takes the cup.',
      ),
      terms: both(
        '<h1>Katılım koşulları</h1><p>Bütün ekipler katılır. Eşitlikte <b>son işlem zamanı</b> belirler.</p>',
        '<h1>Conditions</h1><p>Every team takes part. With equal totals the <b>time of the last one</b> decides.</p>',
      ),
      levels: [
        level(
          both('Ekip Kupası', 'Team Cup'),
          both('Ekibinle birlikte eğitimleri tamamla.', 'Finish the training courses together with your team.'),
          [task(both('Tamamlanan eğitim', 'Finished training courses'), 30, { kind: 'LTS', activityUId: 'a5' })],
          {
            kind: 'LTS',
            prizes: [
              reward('cup', 1, 1, { MinSubLevel: 1, MaxSubLevel: 3 }),
              score(500, 1, 1, { MinSubLevel: 1, MaxSubLevel: 3 }),
              score(250, 2, 3),
              score(50, 4, null),
            ],
          },
        ),
      ],
    }),
  );
  add(
    mission(both('İlk Gün', 'First Day'), groups.training, [0, 20], {
      picture: 'firstDay',
      summary: both('Herkes aynı çizgiden başlıyor.', 'Everybody starts from the same line.'),
      levels: [
        level(
          both('Başlangıç', 'Beginning'),
          both('İlk modülü bitir.', 'Finish the first module.'),
          [task(both('Modül', 'Modules'), 5)],
          { prizes: [score(100, null, null)] },
        ),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10'],
    }),
    { known: () => 1 },
  );
  add(
    mission(both('Ürün Uzmanı', 'Product Expert'), groups.training, months(-1, 1), {
      picture: 'training',
      mechanism: 'SEQ',
      summary: both('Üç seviyede ürün uzmanı ol.', 'Three levels to become a product expert.'),
      description: both(
        '<p>Her seviye bir öncekinden zor. <b>Çırak</b> olarak başla, <i>usta</i> olarak bitir.</p>' +
          '<ul><li>Eğitimleri tamamla</li><li>Öğrendiğini satışta kullan</li><li>Arkadaşlarına anlat</li></ul>' +
          '<p>Seviyeler sırayla açılır ve kazandığın puanlar sende kalır.</p>',
        '<p>Each level is harder than the last. Start as an <b>apprentice</b>, finish as a <i>master</i>.</p>' +
          '<ul><li>Finish the training courses</li><li>Use in sales what you have learned</li><li>Tell your colleagues</li></ul>' +
          '<p>Levels open one after another, and the points that you earn stay yours.</p>',
      ),
      terms: both(
        '<p>Puanlar her ayın ilk iş günü hesabına geçer.</p>',
        '<p>You get the points on the first working day of each month.</p>',
      ),
      levels: [
        level(
          both('Usta', 'Master'),
          both('Son seviye: gerçek bir uzman.', 'The last level: a real expert.'),
          [task(sales, 40, { activityUId: 'a1' })],
          { priority: 3, prizes: [reward('gold', null, null)] },
        ),
        level(
          both('Çırak', 'Apprentice'),
          both('İlk adımlar.', 'The first steps.'),
          [task(both('Eğitim', 'Training'), 2, { activityUId: 'a5' }), task(sales, 10, { activityUId: 'a1' })],
          { priority: 1, prizes: [score(100, null, null)] },
        ),
        level(
          both('Ön koşul', 'Condition'),
          both('Tanıtım videosunu izle.', 'Watch the introduction.'),
          [task('Video', 1, { kind: 'CND' })],
          { kind: 'PER', priority: 0, prizes: null },
        ),
        level(
          both('Kalfa', 'Journeyman'),
          both('Elin alışıyor.', 'You are getting the hang of it.'),
          [task(sales, 20, { activityUId: 'a1' })],
          {
            priority: 2,
            prizes: [],
            partitions: [
              level(
                wares('Telefon', 'Phone'),
                wares('Telefon satışları.', 'Sales of phones.'),
                [task(wares('Telefon satışı', 'Phones sold'), 15, { activityUId: 'a1' })],
                { kind: 'PRT', prizes: [score(150, null, null)] },
              ),
              level(
                both('Aksesuar', 'Accessories'),
                both('Aksesuar satışları.', 'Sales of accessories.'),
                [task(both('Aksesuar satışı', 'Accessories sold'), 20, { activityUId: 'a3' })],
                { kind: 'PRT', prizes: [reward('headphones', 1, 3), score(75, 4, 10)] },
              ),
            ],
          },
        ),
      ],
    }),
  );
}
