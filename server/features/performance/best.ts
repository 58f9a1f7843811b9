/*
 * Picks the top three of each of three groups from the entries of the ledger. Only gains count, so
 * points that were spent don't lower a rank.
 */
import { page } from '../../lists';
import type { Routes } from '../../router';
import { monthStart, timeText } from '../../world/clock';
import { nameOf } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { localized } from '../../world/texts';

const groups = [localized('Satış', 'Sales'), localized('Hizmet', 'Service'), localized('Ekip Ruhu', 'Team Spirit')];

/** Returns the users with the most points in the last full month. */
export const best: Routes = {
  'GET /api/MostValuableParties'({ world, query }) {
    const now = world.clock.now();
    // The end is exclusive: a gain at the very start of this month doesn't belong to the ranked
    // one.
    const [begin, end] = [monthStart(now, -1), monthStart(now)];
    const gains = world.ledger.filter(
      ({ score, amount, time }) => score === 'points' && amount > 0 && time >= begin && time < end,
    );
    const pointsOf = (uid: string) => gains.reduce((sum, gain) => (gain.uid === uid ? sum + gain.amount : sum), 0);
    const people = world.people.all
      .filter((person) => !person.roles.length && person.hasApp)
      .map((person) => ({ person, points: pointsOf(person.uid) }));
    // People are dealt out to the groups by their position, so 0, 3 and 6 land in the first. This
    // happens before sorting; otherwise the points would decide the group. A group with fewer than
    // three people gives a shorter list.
    const rows = groups.map((Group, i) => ({
      Group,
      MostValuableParties: people
        .filter((_, at) => at % groups.length === i)
        .sort((a, b) => b.points - a.points)
        .slice(0, 3)
        .map(({ person, points }, at) => ({
          Rank: at + 1,
          Party: { PartyUId: person.uid, Name: nameOf(person), ImageUrl: person.image },
          Value: points,
          ScoreType: scoreTypes.points,
          // The app expects the month after the one that is ranked.
          BeginTime: timeText(end),
        })),
    }));
    return page(rows, query);
  },
};
