/*
 * Checks the order of a list that mixes items with and without an ordinal.
 */
import { expect, it } from 'vitest';
import { highestFirst } from './highestFirst';

it('puts the highest ordinal first, and items without one last', () => {
  // 0 is a real ordinal, so `e` comes before `a` and `d`.
  const scores = [{ id: 'a' }, { id: 'b', Ordinal: 1 }, { id: 'c', Ordinal: 3 }, { id: 'd' }, { id: 'e', Ordinal: 0 }];
  expect(highestFirst(scores).map(({ id }) => id)).toEqual(['c', 'b', 'e', 'a', 'd']);
});
