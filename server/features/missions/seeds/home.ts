/*
 * Seeds two monthly sales missions, a ladder of levels measured in points and a weekly series of
 * daily questions. Each mission is composed from the inside out: tasks go into levels, levels into
 * a mission, and the mission goes through `add`, whose results are returned under the keys
 * `turnover`, `units`, `segment` and `daily`. The world is needed only for its opening time, from
 * which the week of the questions is computed.
 */
import type { CalcInfo } from '#/data/records';
import { dayStart } from '../../../world/clock';
import { localized } from '../../../world/texts';
import type { World } from '../../../world/World';
import { levels, levelStep, rewardOf } from '../../rewards/rewardSeeds';
import { anyActivity } from '../../transactions/sales';
import { groups, lira, pieces, points } from '../maker';
import type { Seeder } from './Seeder';

/**
 * Starts with Sunday because `Date.getDay()` counts from Sunday as 0; the index is also stored as
 * the `weekday` of a question, so the order must stay.
 */
const week = [
  localized('Pazar', 'Sunday'),
  localized('Pazartesi', 'Monday'),
  localized('Salı', 'Tuesday'),
  localized('Çarşamba', 'Wednesday'),
  localized('Perşembe', 'Thursday'),
  localized('Cuma', 'Friday'),
  localized('Cumartesi', 'Saturday'),
];

/** Adds the missions that the home, profile and performance screens request by key. */
export function seedHome({ openedAt }: World, { add, months, mission, level, task, score }: Seeder) {
  // Builds one mission for either unit. Pieces are counted and lira amounts are summed; the unit
  // also selects the picture, the summary and whether there is a ranking level.
  const monthly = (name: string, ordinal: number, target: number, unit: CalcInfo, activityUId: string) => {
    const counted = { calcType: unit === pieces ? 'CNT' : 'SUM', unit, activityUId } as const;
    const goal = level(
      localized(`${name} Hedefi`, `${name} Target`),
      localized('Her satış seni ay sonu ödülüne yaklaştırır.', "Each sale brings you closer to this month's prize."),
      [task(name, target, counted)],
      { prizes: [score(200, null, null)] },
    );
    // Shares target and counting with the goal, but spreads `counted` first and then sets the kind
    // to `LTS`. It has no prizes of its own.
    const race = level(
      localized(`${name} Sıralaması`, `${name} Ranking`),
      localized('Sıralamada önündekileri geç.', 'Overtake those ahead of you.'),
      [task(localized(`${name} toplamı`, `${name} total`), target, { ...counted, kind: 'LTS' })],
      { kind: 'LTS', priority: 2, prizes: [] },
    );
    return mission(name, groups.field, months(0), {
      picture: unit === lira ? 'turnover' : 'target',
      summary:
        unit === lira
          ? localized('Sattığın her şeyin fiyatı sayılır.', 'The price of everything that you sell counts.')
          : localized('Sattığın her parça sayılır.', 'Each piece that you sell counts.'),
      repeats: 'monthly',
      ordinal,
      // Some home screens show the mission's name on the card of each level, so two levels would look like duplicates.
      levels: unit === pieces ? [goal, race] : [goal],
    });
  };
  const turnover = add(monthly(localized('Aylık Ciro', 'Monthly Turnover'), 2, 800_000, lira, anyActivity));
  const units = add(monthly(localized('Aylık Adet', 'Monthly Units'), 1, 80, pieces, anyActivity));
  const segment = add(
    mission('Segment', groups.habits, [-90, 200], {
      picture: 'levels',
      mechanism: 'SEQ',
      levels: levels.map(([badge, name], i) => {
        // Thresholds are cumulative, not per level: the first level ends at one `levelStep`, the
        // third at three.
        const end = (i + 1) * levelStep;
        return level(
          name,
          localized(
            `${end.toLocaleString('tr')} puanla tamamlanır.`,
            `${end.toLocaleString('en')} points complete it.`,
          ),
          [task(localized('Puan', 'Points'), end, { unit: points })],
          // The app shows a level by the picture of its badge.
          { priority: i + 1, prizes: [{ MissionPrizeId: i + 1, PrizeType: 'RWD', Reward: rewardOf(badge) }] },
        );
      }),
    }),
    { isEmpty: true },
  );
  // Goes back to the last Sunday, or stays on the same day if the world opened on one. For a
  // Wednesday `getDay()` is 3, so the week starts three days earlier.
  const weekStart = dayStart(openedAt, -new Date(openedAt).getDay());
  const question = localized('Günün sorusu', 'Question of the day');
  const daily = add(
    mission(localized('Günlük Soru Serisi', 'Daily Questions'), groups.habits, [0, 0], {
      picture: 'habit',
      begin: weekStart,
      end: dayStart(weekStart, 7),
      repeats: 'weekly',
      levels: week.map((name, i) =>
        level(name, question, [task(question, 1, { kind: 'CND', weekday: i })], { priority: i + 1, prizes: [] }),
      ),
    }),
    { isEmpty: true },
  );
  return { turnover, units, segment, daily };
}
