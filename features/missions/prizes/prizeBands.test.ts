/*
 * Checks how prizes are grouped by rank and how ranks and scores are worded. The expected texts
 * are Turkish, so the language is set before the first test. Each table row holds the expected
 * text and the prize that leads to it, and the text also names the test.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import type { Mission, MissionPrize } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { bandText, prizeBands, subRanksText } from './prizeBands';
import { scoreLabel, scoreSentence } from './scorePrize';

// The arrow function returns the result of `changeLanguage`, so if that is a promise, the tests
// wait for it.
beforeAll(() => changeLanguage('tr'));

/**
 * All prizes share one id unless `more` replaces it, which shows that grouping depends on the
 * ranks alone.
 */
const prize = (MinLevel?: number | null, MaxLevel?: number | null, more?: Partial<MissionPrize>): MissionPrize => ({
  MissionPrizeId: 1,
  MinLevel,
  MaxLevel,
  ...more,
});
/**
 * The party type decides between the words for persons and for teams, unless `SourceUType` says
 * otherwise, as in one of the cases below.
 */
const ofPersons: Partial<Mission> = { StatisticPartyUType: 'USR' };
const ofTeams: Partial<Mission> = { StatisticPartyUType: 'GRT' };
/**
 * Ranks within a winning team, not among the teams.
 */
const forThree = { MinSubLevel: 1, MaxSubLevel: 3 };

it('groups prizes for the same ranks, with null and 0 as the same open end', () => {
  // The ranks give the keys `1-3`, `4-`, `1-3` and `4-`, hence two bands of two, although equal
  // ranks aren't adjacent.
  const prizes = [prize(1, 3), prize(4, null), prize(1, 3), prize(4, 0)];
  expect(prizeBands(prizes).map((band) => band.prizes.length)).toEqual([2, 2]);
});

describe('bandText returns', () => {
  // The first seven cases and the `SourceUType` one have ranks. The rest have none or 0, so their
  // text depends on the two mechanisms and on the ranks within a team.
  const cases: [string, MissionPrize, Partial<Mission>][] = [
    ['1. Kişi', prize(1, 1), ofPersons],
    ['İlk 3 Kişi', prize(1, 3), ofPersons],
    ['4. - 10. Kişiler', prize(4, 10), ofPersons],
    ['11. Ve Sonraki Kişiler', prize(11), ofPersons],
    ['İlk 5 Kişi', prize(null, 5), ofPersons],
    ['1. Kişi', prize(0, 1), ofPersons],
    ['4. - 10. Takımlar', prize(4, 10), ofTeams],
    ['İlk 3 Kişi', prize(1, 3), { ...ofTeams, SourceUType: 'USR' }],
    ['Her yaptığında', prize(0, 0, { PrizeMechanism: 'INS' }), { ...ofPersons, MissionMechanism: 'REC' }],
    ['Tamamlayan herkese', prize(0, 0, { PrizeMechanism: 'FIX' }), { ...ofPersons, MissionMechanism: 'REC' }],
    ['Herkese', prize(), { ...ofPersons, MissionMechanism: 'LTS' }],
    ['Her Ekipten', prize(null, null, forThree), { ...ofTeams, MissionMechanism: 'LTS' }],
    ['Tamamlayan her takımdan', prize(null, null, forThree), ofTeams],
  ];
  it.each(cases)('%s', (text, head, mission) => expect(bandText(head, mission)).toBe(text));
});

it('shows ranks within a team only for prizes of teams', () => {
  // The same prize is used twice, so only the type of party can make the difference.
  expect([ofTeams, ofPersons].map((mission) => subRanksText(prize(1, 1, forThree), mission))).toEqual([
    'İlk 3 Kişi',
    '',
  ]);
});

describe('scoreLabel and scoreSentence return', () => {
  // A multiplier above 1 reads as a factor and a smaller one as a percentage. `0.1 + 0.2` is
  // 0.30000000000000004 in floating point and must still read 0,3. For `INS` the value 5 appears
  // in neither text.
  const cases: [string, string, Partial<MissionPrize>][] = [
    ['x2 Puan', 'x2 kat Puan kazanacaksın.', { PrizeMechanism: 'MLT', PrizeValue: 2 }],
    ['%15 Puan', '%15 kazanacaksın', { PrizeMechanism: 'MLT', PrizeValue: 0.15 }],
    ['100 Elmas', '100 Elmas hesabına eklenecektir.', { PrizeValue: 100, ScoreType: { Name: 'Elmas' } }],
    ['%7,5 Puan', '%7,5 Puan kazanacaksın.', { PrizeMechanism: 'PCT', PrizeValue: 7.5 }],
    ['0,3 Puan', '0,3 Puan hesabına eklenecektir.', { PrizeValue: 0.1 + 0.2 }],
    ['Puan', 'Gerçekleştirdiğin her işlem başına puan alacaksın.', { PrizeMechanism: 'INS', PrizeValue: 5 }],
  ];
  it.each(cases)('%s: %s', (label, sentence, more) => {
    expect([scoreLabel(prize(1, 1, more)), scoreSentence(prize(1, 1, more))]).toEqual([label, sentence]);
  });
});
