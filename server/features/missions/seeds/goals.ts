import type { MissionPicture } from '../../../drawings/subjects/missions';
import { both } from '../../../world/texts';
import { wares } from '../../../world/wares';
import type { RewardUId } from '../../rewards/rewardSeeds';
import { groups } from '../maker';
import type { Seeder } from './Seeder';

interface Kind {
  activityUId: string;
  picture: MissionPicture;
  goods: string;
  names: string[];
  /** For each level; without any, it pays points. */
  badges?: readonly RewardUId[];
}

const badges = ['bronze', 'silver', 'gold'] as const;

const kinds: Kind[] = [
  {
    activityUId: 'a1',
    picture: 'phone',
    badges,
    goods: wares('telefon', 'phones'),
    names: [
      both('İlk Alo', 'First Hello'),
      both('Yeni Numara', 'New Number'),
      both('Orion Elçisi', 'Orion Ambassador'),
      both('Kutu Açılışı', 'Unboxing'),
      both('Tam Çekim', 'Full Signal'),
      both('Hızlı Arama', 'Speed Dial'),
      both('Görüntülü Selam', 'Video Call'),
      both('Cep Dostu', 'Pocket Pal'),
    ],
  },
  {
    activityUId: 'a2',
    picture: 'tablet',
    goods: wares('tablet', 'tablets'),
    names: [
      both('Büyük Ekran', 'Big Screen'),
      both('Lyra Elçisi', 'Lyra Ambassador'),
      both('Dizi Gecesi', 'Series Night'),
      both('Ders Arkadaşı', 'Study Buddy'),
      both('Dijital Defter', 'Digital Notebook'),
      both('Çizim Ustası', 'Sketch Artist'),
      both('Yol Arkadaşı', 'Travel Companion'),
      both('Mutfak Şefi', 'Kitchen Chef'),
    ],
  },
  {
    activityUId: 'a3',
    picture: 'accessories',
    badges,
    goods: both('aksesuar', 'accessories'),
    names: [
      both('Tam Takım', 'Full Set'),
      both('Son Dokunuş', 'Finishing Touch'),
      both('Çapraz Satış', 'Cross-Selling'),
      both('Müzik Kutusu', 'Music Box'),
      both('Renk Uzmanı', 'Colour Expert'),
      both('Kablo Ustası', 'Master of Cables'),
      both('Hediye Paketi', 'Gift Wrap'),
      wares('Kılıf Koleksiyonu', 'Case Collection'),
    ],
  },
  {
    activityUId: 'a4',
    picture: 'insurance',
    badges: ['smile', 'silver', 'gold'],
    goods: both('sigorta', 'insurance policies'),
    names: [
      both('İçi Rahat', 'Peace of Mind'),
      both('Sadık Müşteri', 'Loyal Customer'),
      both('Koruyucu Melek', 'Guardian Angel'),
      both('Şemsiye', 'Umbrella'),
      both('Güven Veren', 'Safe Hands'),
      both('Sağlam Ekran', 'Solid Screen'),
      both('Düşse de Olur', 'Drop-Proof'),
      both('Yağmur Planı', 'Rainy-Day Plan'),
    ],
  },
];
/** More than one page of business goals; some prizes are rewards and some are points. */
export function seedGoals({ add, months, mission, level, task, score, reward }: Seeder) {
  const goals = (kinds[0]?.names ?? []).flatMap((_, round) => kinds.map((kind) => ({ ...kind, round })));
  for (const [i, { activityUId, picture, goods, names, badges, round }] of goals.entries()) {
    const name = names[round] ?? '';
    // Those that begin in the same month ask for different numbers.
    const size = round < 6 ? 1 : 2;
    const step = (number: string, target: number, priority: number) => {
      const badge = badges?.[priority - 1];
      return level(
        `${name} ${number}`,
        both(`${target} ${goods} sat.`, `Sell ${target} ${goods}.`),
        [task(name, target, { activityUId })],
        {
          priority,
          kind: i % 6 === 5 ? 'PRT' : 'LTD',
          prizes: [badge ? reward(badge, null, null) : score(priority * 20, null, null)],
        },
      );
    };
    add(
      mission(name, groups.goals, months(-(round % 6), 2), {
        picture,
        mechanism: 'SEQ',
        levels: [step('I', 25 * size, 1), step('II', 75 * size, 2), step('III', 200 * size, 3)],
      }),
    );
  }
  const everyDay = add(
    mission(both('Her Gün Bir Satış', 'One Sale a Day'), groups.habits, months(0), {
      picture: 'habit',
      repeats: 'monthly',
      levels: [
        level(
          both('Seri', 'Series'),
          wares('Günde bir telefon, ay sonunda otuz eder.', 'A phone a day makes thirty a month.'),
          [task(wares('Telefon', 'Phones'), 30, { activityUId: 'a1' })],
          { prizes: [score(70, null, null)] },
        ),
      ],
    }),
  );
  return { everyDay };
}
