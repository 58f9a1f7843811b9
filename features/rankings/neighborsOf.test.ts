import { describe, expect, it } from 'vitest';
import type { LeaderboardEntry } from '#/data/records';
import { neighborsOf } from './neighborsOf';

describe('neighborsOf', () => {
  const row = (PartyUId: string, Rank: number): LeaderboardEntry => ({ Rank, Party: { PartyUId } });
  const rows = [row('c', 3), row('x', -1), row('a', 1), row('b', 2)];
  const around = (uid: string | null) => {
    const found = neighborsOf(rows, uid);
    return found && [found.behind?.Party?.PartyUId, found.ahead?.Party?.PartyUId];
  };

  it('returns the next rows in both directions, with unranked ones last', () => {
    expect([around('b'), around('a'), around('c'), around('x')]).toEqual([
      ['c', 'a'],
      ['b', undefined],
      ['x', 'b'],
      [undefined, 'c'],
    ]);
  });

  it('returns null if the party is not listed', () => {
    expect([around('z'), around(null), neighborsOf(null, 'a')]).toEqual([null, null, null]);
  });
});
