import { expect, test } from 'vitest';
import { type RankPrize, rewardOfRank, rowLimit } from './quizRanking';

const prize = (ImageUrl: string, MinLevel?: number, MaxLevel?: number): RankPrize => ({
  MinLevel,
  MaxLevel,
  Reward: { ImageUrl },
});

test('returns the last prize that includes the rank', () => {
  const first = prize('a', 1, 3);
  const open = prize('b');
  expect(rewardOfRank(2, [first, open])?.ImageUrl).toBe('b');
  expect(rewardOfRank(2, [open, first])?.ImageUrl).toBe('a');
  expect(rewardOfRank(4, [first])).toBeUndefined();
});

test('counts the podium toward the maximum number of rows', () => {
  const rows = (count: number) => Array.from({ length: count }, (_, i) => ({ Rank: i + 1 }));
  expect([rowLimit(rows(5), 3), rowLimit(rows(4), 3), rowLimit(rows(5), undefined)]).toEqual([0, 2, Infinity]);
});
