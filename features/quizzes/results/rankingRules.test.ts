import { expect, test } from 'vitest';
import type { LeaderboardEntry, ValueInfo } from '#/data/records';
import { badgeValues, bestRows, isPreview, rankingValues, shortName } from './rankingRules';

const value = (ValueInfoType: string, Value: number): ValueInfo => ({ Id: ValueInfoType, ValueInfoType, Value });
const typesOf = (infos: ValueInfo[]) => infos.map(({ ValueInfoType }) => ValueInfoType).join(' ');

test('shows a score of 0 only if questions are worth points', () => {
  const row = (score: number) => [value('Duration', 40), value('Answer', 4), value('Score', score), value('SCR', 1)];
  expect(typesOf(rankingValues(row(12), false))).toBe('Duration Score');
  expect(typesOf(rankingValues(row(0), false))).toBe('Duration Answer');
  expect(typesOf(rankingValues(row(0), true))).toBe('Duration Answer Score');
});

test('shows only the points for answers in the badge', () => {
  const infos = [value('Duration', 40), value('Score', 12), value('Score', 0), { ...value('Score', 5), Icon: 'coins' }];
  expect(badgeValues({ ValueInfos: infos }).map(({ Value }) => Value)).toEqual([12]);
});

test('returns the best five rows in order of rank', () => {
  const rows = [7, -1, 3, 1, 6, 2, 5].map((Rank): LeaderboardEntry => ({ Rank }));
  expect(bestRows(rows).map(({ Rank }) => Rank)).toEqual([1, 2, 3, 5, 6]);
});

test('shows a preview of the ranking while the user has started but not finished a quiz', () => {
  const preview = (FormUType: string, Status?: string) => isPreview({ FormUType, Stat: Status ? { Status } : null });
  expect([preview('QUIZ', 'CMP'), preview('QUIZ', 'FIN'), preview('QUIZ'), preview('SRVY', 'CMP')]).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test.each([
  ['Ayşe Yılmaz', 'Ayşe Y.'],
  ['Ali Can Öz', 'Ali Ö.'],
  ['Ali ', 'Ali'],
  ['Ali Can Su Öz', 'Ali Can Su Öz'],
])('shows "%s" as "%s"', (name, short) => expect(shortName(name)).toBe(short));
