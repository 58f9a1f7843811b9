/*
 * Seeds a monthly ranking by duels won. Its progress does not come from sales: `progressOf` goes
 * through the duels of a user and counts those whose winner is that user, so a duel lost or
 * without a winner adds nothing. Prizes go to ranks 1, 2 to 3 and 4 to 10.
 */
import { localized } from '../../../world/texts';
import type { World } from '../../../world/World';
import { playedBy } from '../../duels/duels';
import type { Seeder } from './Seeder';

/** The activity that the league counts. */
export const duelWon = 'duelWon';

/** Not a group of the missions tab: the league is shown with the duels. */
const groupId = 0;

export function seedLeague(world: World, { add, months, mission, level, task, score, reward }: Seeder) {
  return add(
    mission(localized('Düello Ligi', 'Duel League'), groupId, months(-1, 0), {
      picture: 'cup',
      repeats: 'monthly',
      mechanism: 'LTS',
      levels: [
        level(
          localized('Lig', 'League'),
          localized('Kazandığın her düello sayılır.', 'Each duel that you win counts.'),
          [task(localized('Galibiyet', 'Wins'), 30, { kind: 'LTS', activityUId: duelWon })],
          { kind: 'LTS', prizes: [reward('headphones', 1, 1), score(200, 2, 3), score(50, 4, 10)] },
        ),
      ],
    }),
    { progressOf: (uid) => playedBy(world, uid).filter(({ winner }) => winner === uid).length },
  );
}
