import { both } from '../../../world/texts';
import { groups } from '../maker';
import type { Seeder } from './Seeder';

const goals = [
  [both('Güler Yüz', 'Bright Smile'), 'satisfaction'],
  [both('İlk Satış', 'First Sale'), 'campaign'],
  [both('Hızlı Kasa', 'Speedy Checkout'), 'turnover'],
  [both('Düzenli Raf', 'Tidy Shelf'), 'shelves'],
  [both('Sadık Müşteri', 'Loyal Customer'), 'series'],
  [both('Ekip Ruhu', 'Team Spirit'), 'team'],
  [both('Erken Kalkan', 'Early Bird'), 'habit'],
  [both('Çapraz Satış', 'Cross-Selling'), 'accessories'],
  [both('Bilgi Küpü', 'Brainbox'), 'training'],
] as const;
const badges = ['bronze', 'silver', 'gold'] as const;

/** More than one page of business goals; some prizes are rewards and some are points. */
export function seedGoals({ add, mission, level, task, score, reward }: Seeder) {
  for (let i = 0; i < 32; i++) {
    const round = Math.floor(i / goals.length);
    const [title, picture] = goals[i % goals.length] ?? goals[0];
    const name = `${title}${round ? ` ${round + 1}` : ''}`;
    const activityUId = `a${(i % 4) + 1}`;
    const step = (number: string, target: number, priority: number) =>
      level(
        `${name} ${number}`,
        both(`${target} işlem yap.`, `Do it ${target} times.`),
        [task(name, target, { activityUId })],
        {
          priority,
          kind: i % 6 === 5 ? 'PRT' : 'LTD',
          prizes: [
            i % 3 === 2 ? score(priority * 40, null, null) : reward(badges[priority - 1] ?? 'gold', null, null),
          ],
        },
      );
    add(
      mission(name, groups.goals, [-10 - 2 * i, 90 - i], {
        picture,
        mechanism: 'SEQ',
        levels: [step('I', 10, 1), step('II', 40, 2), step('III', 120, 3)],
      }),
    );
  }
  const everyDay = add(
    mission(both('Her Gün Bir Satış', 'One Sale a Day'), groups.habits, [-10, 20], {
      picture: 'habit',
      levels: [
        level(
          both('Seri', 'Series'),
          both('Hiçbir günü atlama.', "Don't miss a day."),
          [task(both('Gün', 'Days'), 7, { activityUId: 'a1' })],
          { prizes: [score(70, null, null)] },
        ),
      ],
    }),
  );
  return { everyDay };
}
