import { describe, expect, it } from 'vitest';
import type { LeaderboardEntry } from '#/data/records';
import { arrangeRows, type Arrangement, rankText } from './arrangeRows';

/** Returns rows with the ids a, b, c …, in the order of the response. */
const rowsOf = (...ranks: number[]): LeaderboardEntry[] =>
  ranks.map((Rank, index) => ({ Rank, Party: { PartyUId: String.fromCharCode(97 + index) } }));

const names = (rows: LeaderboardEntry[] | null) => rows?.map((row) => row.Party?.PartyUId).join('') ?? null;

function arranged(ranks: number[], how?: Arrangement) {
  const { podium, list } = arrangeRows(rowsOf(...ranks), how);
  return [names(podium), names(list)];
}

describe('the rows of a ranking', () => {
  const cases: [string, number[], Arrangement, [string | null, string]][] = [
    ['come in the order of their ranks, those without one last', [3, -1, 1, 2], {}, [null, 'cdab']],
    ['keep the order of the answer where ranks are equal', [2, 1, 2], {}, [null, 'bac']],
    ['leave out the three that stand on the podium', [5, 4, 3, 2, 1], {}, ['edcba', 'ba']],
    ['keep them when asked to', [5, 4, 3, 2, 1], { includeTopRanking: true }, ['edcba', 'edcba']],
    ['have a podium also when everybody is first', [1, 1, 1, 1, 1], {}, ['abcde', 'de']],
    ['have none with three ranked', [1, 2, 3, -1, -1], {}, [null, 'abcde']],
    [
      'have one above the list that counts everybody',
      [1, 2, 3, -1, -1],
      { showTopAboveList: true },
      ['abcde', 'abcde'],
    ],
  ];
  it.each(cases)('%s', (_title, ranks, how, expected) => {
    expect(arranged(ranks, how)).toEqual(expected);
  });

  it('follow the earned ranks when these are shown', () => {
    const rows = [
      { Rank: 1, EarnedRank: -1, Party: { PartyUId: 'a' } },
      { Rank: 2, EarnedRank: 1, Party: { PartyUId: 'b' } },
    ];
    expect(names(arrangeRows(rows, { showEarned: true }).list)).toBe('ba');
    expect(rows.map((row) => rankText(row, true))).toEqual(['--.', '1.']);
  });
});
