/*
 * Checks the rules that choose the sheet's button, the result of a run, the time left and the way
 * the user's rank is shown. Each table row holds an expected value and the data leading to it. The
 * current time is passed in as an argument, so no result depends on the day of the run.
 */
import { beforeAll, expect, test } from 'vitest';
import type { Form, FormPartyStat, LeaderboardEntry } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { ownPlace, remainingText, type StationAction, stationAction, theoryOf } from './startRules';

// The expected texts for the time left are Turkish.
beforeAll(() => changeLanguage('tr'));

const now = Date.parse('2026-12-23T12:00:00');
/**
 * A form with a Stat counts as joined. `more` is spread last and can overrule that, as the case
 * with IsJoin false does.
 */
const aForm = (Stat?: FormPartyStat, more: Partial<Form> = {}): Form => ({
  FormId: 1,
  IsJoin: !!Stat,
  MaxInstanceCount: 3,
  Stat,
  ...more,
});

test.each<[StationAction | null, string, Form | null]>([
  ['join', 'the form is unknown', null],
  ['join', 'the user has not joined', aForm()],
  ['start', 'a run is open', aForm({ Status: 'CON', Instance: 1 })],
  ['again', 'a run has failed and others are left', aForm({ Status: 'FLR', Instance: 1 })],
  ['continue', 'the last run has failed', aForm({ Status: 'FLR', Instance: 3 })],
  ['continue', 'the reward is taken', aForm({ Status: 'FIN', Instance: 1 })],
  [null, 'no run is left and the user has not joined', aForm({ Status: 'FLR', Instance: 3 }, { IsJoin: false })],
  [null, 'its time is up', aForm({ Status: 'CON', Instance: 1 }, { EndTime: '2026-12-22T12:00:00' })],
])('offers "%s" when %s', (action, _when, form) => expect(stationAction(form, now)).toBe(action));

// The second case has 10 - 7 = 3 wrong answers; the limit of 3 must not be reached, so it fails.
test.each<[boolean, Partial<Form>, FormPartyStat]>([
  [true, { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 7 }, { CorrectAnswer: 7 }],
  [false, { FormTheory: 'WLS', TheoryType: 'CNT', TheoryValue: 3, QuestionCount: 10 }, { CorrectAnswer: 7 }],
  // 7 correct answers earned 120 points.
  [true, { FormTheory: 'WWS', TheoryType: 'SCR', TheoryValue: 100 }, { CorrectAnswer: 7, Status: 'CMP' }],
  [
    false,
    { FormTheory: 'WLS', TheoryType: 'DUR', TheoryValue: 60, QuestionCount: 5 },
    { CorrectAnswer: 5, Status: 'FLR' },
  ],
])('returns %s as isMet', (isMet, rule, stat) => expect(theoryOf(aForm(stat, rule))?.result?.isMet).toBe(isMet));

// The first case is 3210 minutes: 2 days, 5 hours and 30 minutes, which are dropped because days
// are shown. An end in the past counts as 0.
test.each([
  ['2 gün 5 saat', '2026-12-25T17:30:00'],
  ['5 saat 30 dakika', '2026-12-23T17:30:00'],
  ['45 dakika', '2026-12-23T12:45:00'],
  ['0 dakika', '2026-12-20T12:00:00'],
])('shows "%s" as the time left', (text, end) => expect(remainingText(end, new Date(now))).toBe(text));

/**
 * Parties are numbered by position from 0, so p5 holds rank 6 in a list of 1 to 6.
 */
const rows = (...ranks: number[]): LeaderboardEntry[] =>
  ranks.map((Rank, index) => ({ Rank, Party: { PartyUId: `p${index}` } }));

// The card case has six rows but only four ranked ones, as -1 means no rank. Five rows are too few
// to look for the user's own.
test.each([
  ['a plain link in a ranking of five', rows(1, 2, 3, 4, 5), 3, { row: undefined, isCard: false }],
  [
    'a card in a short ranking',
    rows(1, 2, 3, 5, -1, -1),
    3,
    { row: expect.objectContaining({ Rank: 5 }), isCard: true },
  ],
  ['text in a long ranking', rows(1, 2, 3, 4, 5, 6), 5, { row: expect.objectContaining({ Rank: 6 }), isCard: false }],
  ['a plain link in the top three', rows(1, 2, 3, 4, 5, 6), 1, { row: undefined, isCard: false }],
])("shows the user's rank as %s", (_what, ranking, own, place) =>
  expect(ownPlace(aForm({ PartyUId: `p${own}` }), ranking)).toEqual(place),
);
