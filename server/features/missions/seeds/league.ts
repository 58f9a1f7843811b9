import { both } from '../../../world/texts';
import type { Seeder } from './Seeder';

/** What counts here. */
export const duelWon = 'duelWon';

/** In no group of the missions tab: it stands beside the duels. */
const groupId = 0;

export function seedLeague({ add, mission, level, task, score, reward }: Seeder) {
  return add(
    mission(both('Düello Ligi', 'Duel League'), groupId, [-18, 12], {
      picture: 'cup',
      repeats: 'monthly',
      mechanism: 'LTS',
      levels: [
        level(
          both('Lig', 'League'),
          both('Kazandığın her düello sayılır.', 'Each duel that you win counts.'),
          [task(both('Galibiyet', 'Wins'), 30, { kind: 'LTS', activityUId: duelWon })],
          { kind: 'LTS', prizes: [reward('headphones', 1, 1), score(200, 2, 3), score(50, 4, 10)] },
        ),
      ],
    }),
    { place: 4, own: 8 },
  );
}
