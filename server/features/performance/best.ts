import { page } from '../../lists';
import type { Routes } from '../../router';
import { timeText } from '../../world/clock';
import { earned } from '../../world/ledger';
import { nameOf } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { both } from '../../world/texts';

const groups = [both('Satış', 'Sales'), both('Hizmet', 'Service'), both('Ekip Ruhu', 'Team Spirit')];

export const best: Routes = {
  'GET /api/MostValuableParties'({ world, query }) {
    const people = world.people.all
      .filter((person) => !person.roles.length && person.hasApp)
      .map((person) => ({ person, points: earned(world, person.uid).points }));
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
          BeginTime: timeText(world.openedAt),
        })),
    }));
    return page(rows, query);
  },
};
