/*
 * Seeds three missions of the training group that differ in how progress is made: a contest
 * between teams, a start where everybody is level, and a sequence of levels. Only the second
 * brings its own `progressOf`; the tasks of the others name activities, apart from the video
 * condition. Periods are given either as day offsets or through `months`.
 */
import { localized } from '../../../world/texts';
import { productText } from '../../../world/productText';
import { groups } from '../maker';
import type { Seeder } from './Seeder';

/**
 * One name for the sales tasks of the three ordinary levels of the product expert, which differ
 * only in their targets: 10, 20 and 40.
 */
const sales = localized('Satış', 'Sales');

export function seedTraining({ add, months, mission, level, task, score, reward }: Seeder) {
  // Offsets are in days, so hours and minutes are added as fractions: 2 days, 5 hours and 30.5
  // minutes make about 2.23 days. The end therefore falls within a day and not on its boundary.
  const twoAndAHalf = 2 + 5 / 24 + 30.5 / 1440;
  // Both `ranks` and `source` are `GRT`, which sets this contest of teams apart from the other
  // missions here. The first rank has two prizes, a cup and 500 points, both limited to the
  // sub-levels 1 to 3. Ranks 2 and 3 get 250 points, and the last prize has no upper rank, so it
  // covers everybody from rank 4 on. The terms contain HTML, unlike the summary.
  add(
    mission(localized('Takımlar Yarışıyor', 'Team Challenge'), groups.training, [-12, twoAndAHalf], {
      picture: 'team',
      ranks: 'GRT',
      source: 'GRT',
      mechanism: 'LTS',
      summary: localized(
        'En çok eğitim tamamlayan ekip kupayı alır.',
        'The team with the most training courses takes the cup.',
      ),
      terms: localized(
        '<h1>Katılım koşulları</h1><p>Bütün ekipler katılır. Eşitlikte <b>son işlem zamanı</b> belirler.</p>',
        '<h1>Conditions</h1><p>Every team takes part. With equal totals the <b>time of the last one</b> decides.</p>',
      ),
      levels: [
        level(
          localized('Ekip Kupası', 'Team Cup'),
          localized('Ekibinle birlikte eğitimleri tamamla.', 'Finish the training courses together with your team.'),
          [task(localized('Tamamlanan eğitim', 'Finished training courses'), 30, { kind: 'LTS', activityUId: 'a5' })],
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
  // Every player has a progress of 1 out of 5, so all five are tied and none has finished. Keep
  // the function constant, because the tie is what the summary describes.
  add(
    mission(localized('İlk Gün', 'First Day'), groups.training, [0, 20], {
      picture: 'firstDay',
      summary: localized('Herkes aynı çizgiden başlıyor.', 'Everybody starts from the same line.'),
      levels: [
        level(
          localized('Başlangıç', 'Beginning'),
          localized('İlk modülü bitir.', 'Finish the first module.'),
          [task(localized('Modül', 'Modules'), 5)],
          { prizes: [score(100, null, null)] },
        ),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10'],
    }),
    { progressOf: () => 1 },
  );
  // The levels are listed out of order on purpose of `priority`: the array holds 3, 1, 0 and 2, so
  // code that shows or unlocks them must sort by priority and not rely on the position. The
  // condition with priority 0 comes before the apprentice and has null as its prizes, whereas the
  // journeyman has an empty list because its prizes sit in its two partitions. Of these, the phone
  // partition pays without regard to rank, and the accessories one pays ranks 1 to 3 and 4 to 10.
  add(
    mission(localized('Ürün Uzmanı', 'Product Expert'), groups.training, months(-1, 1), {
      picture: 'training',
      mechanism: 'SEQ',
      summary: localized('Üç seviyede ürün uzmanı ol.', 'Three levels to become a product expert.'),
      description: localized(
        '<p>Her seviye bir öncekinden zor. <b>Çırak</b> olarak başla, <i>usta</i> olarak bitir.</p>' +
          '<ul><li>Eğitimleri tamamla</li><li>Öğrendiğini satışta kullan</li><li>Arkadaşlarına anlat</li></ul>' +
          '<p>Seviyeler sırayla açılır ve kazandığın puanlar sende kalır.</p>',
        '<p>Each level is harder than the last. Start as an <b>apprentice</b>, finish as a <i>master</i>.</p>' +
          '<ul><li>Finish the training courses</li><li>Use in sales what you have learned</li><li>Tell your colleagues</li></ul>' +
          '<p>Levels open one after another, and the points that you earn stay yours.</p>',
      ),
      terms: localized(
        '<p>Puanlar her ayın ilk iş günü hesabına geçer.</p>',
        '<p>You get the points on the first working day of each month.</p>',
      ),
      levels: [
        level(
          localized('Usta', 'Master'),
          localized('Son seviye: gerçek bir uzman.', 'The last level: a real expert.'),
          [task(sales, 40, { activityUId: 'a1' })],
          { priority: 3, prizes: [reward('gold', null, null)] },
        ),
        level(
          localized('Çırak', 'Apprentice'),
          localized('İlk adımlar.', 'The first steps.'),
          [task(localized('Eğitim', 'Training'), 2, { activityUId: 'a5' }), task(sales, 10, { activityUId: 'a1' })],
          { priority: 1, prizes: [score(100, null, null)] },
        ),
        level(
          localized('Ön koşul', 'Condition'),
          localized('Tanıtım videosunu izle.', 'Watch the introduction.'),
          [task('Video', 1, { kind: 'CND' })],
          { kind: 'PER', priority: 0, prizes: null },
        ),
        level(
          localized('Kalfa', 'Journeyman'),
          localized('Elin alışıyor.', 'You are getting the hang of it.'),
          [task(sales, 20, { activityUId: 'a1' })],
          {
            priority: 2,
            prizes: [],
            partitions: [
              level(
                productText('Telefon', 'Phone'),
                productText('Telefon satışları.', 'Sales of phones.'),
                [task(productText('Telefon satışı', 'Phones sold'), 15, { activityUId: 'a1' })],
                { kind: 'PRT', prizes: [score(150, null, null)] },
              ),
              level(
                localized('Aksesuar', 'Accessories'),
                localized('Aksesuar satışları.', 'Sales of accessories.'),
                [task(localized('Aksesuar satışı', 'Accessories sold'), 20, { activityUId: 'a3' })],
                { kind: 'PRT', prizes: [reward('headphones', 1, 3), score(75, 4, 10)] },
              ),
            ],
          },
        ),
      ],
    }),
  );
}
