/*
 * Seeds a long list of sales goals with three levels each, and one monthly habit mission.
 * `seedGoals` crosses the table of kinds with their names, one round of names after the other, and
 * derives start month, targets, level kind and prizes from the position in that list. The habit
 * mission is returned so that the caller can refer to it.
 */
import type { MissionPicture } from '../../../drawings/subjects/missions';
import { localized } from '../../../world/texts';
import { productText } from '../../../world/productText';
import type { RewardUId } from '../../rewards/rewardSeeds';
import { groups } from '../maker';
import type { Seeder } from './Seeder';

/**
 * `names` is read by round and `badges` by level, so their order decides which goal or level gets
 * which entry.
 */
interface Kind {
  activityUId: string;
  picture: MissionPicture;
  goods: string;
  names: string[];
  /** One for each level. Without badges, the levels pay points. */
  badges?: readonly RewardUId[];
}

const badges = ['bronze', 'silver', 'gold'] as const;

/**
 * The first kind's number of names sets the rounds for all kinds: 8 names and 4 kinds make 32
 * goals. A kind with fewer names would get goals with an empty name. Reordering the kinds changes
 * which goals become `PRT`.
 */
const kinds: Kind[] = [
  {
    activityUId: 'a1',
    picture: 'phone',
    badges,
    goods: productText('telefon', 'phones'),
    names: [
      localized('İlk Alo', 'First Hello'),
      localized('Yeni Numara', 'New Number'),
      localized('Orion Elçisi', 'Orion Ambassador'),
      localized('Kutu Açılışı', 'Unboxing'),
      localized('Tam Çekim', 'Full Signal'),
      localized('Hızlı Arama', 'Speed Dial'),
      localized('Görüntülü Selam', 'Video Call'),
      localized('Cep Dostu', 'Pocket Pal'),
    ],
  },
  {
    activityUId: 'a2',
    picture: 'tablet',
    goods: productText('tablet', 'tablets'),
    names: [
      localized('Büyük Ekran', 'Big Screen'),
      localized('Lyra Elçisi', 'Lyra Ambassador'),
      localized('Dizi Gecesi', 'Series Night'),
      localized('Ders Arkadaşı', 'Study Buddy'),
      localized('Dijital Defter', 'Digital Notebook'),
      localized('Çizim Ustası', 'Sketch Artist'),
      localized('Yol Arkadaşı', 'Travel Companion'),
      localized('Mutfak Şefi', 'Kitchen Chef'),
    ],
  },
  {
    activityUId: 'a3',
    picture: 'accessories',
    badges,
    goods: localized('aksesuar', 'accessories'),
    names: [
      localized('Tam Takım', 'Full Set'),
      localized('Son Dokunuş', 'Finishing Touch'),
      localized('Çapraz Satış', 'Cross-Selling'),
      localized('Müzik Kutusu', 'Music Box'),
      localized('Renk Uzmanı', 'Colour Expert'),
      localized('Kablo Ustası', 'Master of Cables'),
      localized('Hediye Paketi', 'Gift Wrap'),
      productText('Kılıf Koleksiyonu', 'Case Collection'),
    ],
  },
  {
    activityUId: 'a4',
    picture: 'insurance',
    badges: ['smile', 'silver', 'gold'],
    goods: localized('sigorta', 'insurance policies'),
    names: [
      localized('İçi Rahat', 'Peace of Mind'),
      localized('Sadık Müşteri', 'Loyal Customer'),
      localized('Koruyucu Melek', 'Guardian Angel'),
      localized('Şemsiye', 'Umbrella'),
      localized('Güven Veren', 'Safe Hands'),
      localized('Sağlam Ekran', 'Solid Screen'),
      localized('Düşse de Olur', 'Drop-Proof'),
      localized('Yağmur Planı', 'Rainy-Day Plan'),
    ],
  },
];
/** Adds more goals than fit on one page of the list. Some pay badges, some points. */
export function seedGoals({ add, months, mission, level, task, score, reward }: Seeder) {
  // Goals alternate between the kinds: positions 0 to 3 are the first names of the four kinds, and
  // position 4 is the second name for phones.
  const goals = (kinds[0]?.names ?? []).flatMap((_, round) => kinds.map((kind) => ({ ...kind, round })));
  for (const [i, { activityUId, picture, goods, names, badges, round }] of goals.entries()) {
    const name = names[round] ?? '';
    // Goals that start in the same month have different targets.
    const size = round < 6 ? 1 : 2;
    // `priority` starts at 1 and also picks the badge, hence the minus 1. Without a badge, the
    // levels pay 20, 40 and 60 points. Every sixth goal, at positions 5, 11, 17, 23 and 29, has
    // `PRT` levels.
    const step = (number: string, target: number, priority: number) => {
      const badge = badges?.[priority - 1];
      return level(
        `${name} ${number}`,
        localized(`${target} ${goods} sat.`, `Sell ${target} ${goods}.`),
        [task(name, target, { activityUId })],
        {
          priority,
          kind: i % 6 === 5 ? 'PRT' : 'LTD',
          prizes: [badge ? reward(badge, null, null) : score(priority * 20, null, null)],
        },
      );
    };
    // Rounds 6 and 7 start in the same months as rounds 0 and 1 but have doubled targets of 50,
    // 150 and 400. The levels count the same sales from the start of the mission, not from the
    // completion of the previous level: 80 sales complete 25 and 75 and make 40 percent of 200.
    add(
      mission(name, groups.goals, months(-(round % 6), 2), {
        picture,
        mechanism: 'SEQ',
        levels: [step('I', 25 * size, 1), step('II', 75 * size, 2), step('III', 200 * size, 3)],
      }),
    );
  }
  // The target is a total of 30 for the month. The task has no weekday, so several sales on one
  // day make up for days without any.
  const everyDay = add(
    mission(localized('Her Gün Bir Satış', 'One Sale a Day'), groups.habits, months(0), {
      picture: 'habit',
      repeats: 'monthly',
      levels: [
        level(
          localized('Seri', 'Series'),
          productText('Günde bir telefon, ay sonunda otuz eder.', 'A phone a day makes thirty a month.'),
          [task(productText('Telefon', 'Phones'), 30, { activityUId: 'a1' })],
          { prizes: [score(70, null, null)] },
        ),
      ],
    }),
  );
  return { everyDay };
}
