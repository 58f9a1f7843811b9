/*
 * Checks how `arrangeRows` splits a response into podium and list. The helpers turn plain ranks
 * into rows lettered by their position, and the results back into strings, so a case reads as
 * ranks in and two strings out.
 */
import { describe, expect, it } from 'vitest';
import type { LeaderboardEntry } from '#/data/records';
import { arrangeRows, type Arrangement, rankText } from './arrangeRows';

/** Returns rows with the ids a, b, c …, in the order of the response. */
const rowsOf = (...ranks: number[]): LeaderboardEntry[] =>
  ranks.map((Rank, index) => ({ Rank, Party: { PartyUId: String.fromCharCode(97 + index) } }));

/**
 * Null stays null, which keeps a missing podium apart from an empty one.
 */
const names = (rows: LeaderboardEntry[] | null) => rows?.map((row) => row.Party?.PartyUId).join('') ?? null;

function arranged(ranks: number[], how?: Arrangement) {
  const { podium, list } = arrangeRows(rowsOf(...ranks), how);
  return [names(podium), names(list)];
}

describe('arrangeRows', () => {
  // In the third case the ranks 5 to 1 belong to a to e, so sorting gives "edcba". The podium
  // holds all sorted rows, not just three, and the list goes on after e, d and c with "ba". With
  // 1, 2, 3, -1, -1 only three rows are ranked, one short of a podium, so the list keeps all five.
  const cases: [string, number[], Arrangement, [string | null, string]][] = [
    ['sorts by rank, with unranked rows last', [3, -1, 1, 2], {}, [null, 'cdab']],
    ['keeps the order of the response for equal ranks', [2, 1, 2], {}, [null, 'bac']],
    ['leaves the three on the podium out of the list', [5, 4, 3, 2, 1], {}, ['edcba', 'ba']],
    [
      'keeps them in the list with `includeTopRanking`',
      [5, 4, 3, 2, 1],
      { includeTopRanking: true },
      ['edcba', 'edcba'],
    ],
    ['returns a podium although all ranks are equal', [1, 1, 1, 1, 1], {}, ['abcde', 'de']],
    ['returns no podium for three ranked rows', [1, 2, 3, -1, -1], {}, [null, 'abcde']],
    [
      'counts unranked rows for a podium above the list',
      [1, 2, 3, -1, -1],
      { showTopAboveList: true },
      ['abcde', 'abcde'],
    ],
  ];
  it.each(cases)('%s', (_title, ranks, how, expected) => {
    expect(arranged(ranks, how)).toEqual(expected);
  });

  it('sorts by the earned ranks with `showEarned`', () => {
    // By `Rank`, a would come first. Its earned rank of -1 puts it behind b.
    const rows = [
      { Rank: 1, EarnedRank: -1, Party: { PartyUId: 'a' } },
      { Rank: 2, EarnedRank: 1, Party: { PartyUId: 'b' } },
    ];
    expect(names(arrangeRows(rows, { showEarned: true }).list)).toBe('ba');
    expect(rows.map((row) => rankText(row, true))).toEqual(['--.', '1.']);
  });
});
