/*
 * Checks the month's name, the paging and the podium order on groups built from bare ranks.
 */
import { expect, test } from 'vitest';
import { monthOf, pagesOf, placesOf } from './bestGroups';

const group = (...ranks: number[]) => ({
  MostValuableParties: ranks.map((Rank) => ({ Rank, BeginTime: '2026-03-01T00:00:00' })),
});

test('names the month before the table was created', () => {
  // A table from March is about February. The second time is three hours short of March, yet has
  // to count as March too.
  expect(monthOf([group(1)])).toBe('Şubat');
  expect(monthOf([{ MostValuableParties: [{ Rank: 1, BeginTime: '2026-02-28T21:00:00' }] }])).toBe('Şubat');
  expect(monthOf([group()])).toBe('');
  expect(monthOf([])).toBe('');
});

test('splits four groups into two pages', () => {
  expect(pagesOf([group(), group(), group(), group()]).map((page) => page.length)).toEqual([3, 1]);
});

// Of five entries the first three remain, with the winner in the middle, while two keep their
// order.
test.each([
  [[], []],
  [[1], [1]],
  [
    [1, 2],
    [1, 2],
  ],
  [
    [1, 2, 3, 4, 5],
    [2, 1, 3],
  ],
])('arranges the ranks [%s] on the podium as [%s]', (places, shown) => {
  expect(placesOf(group(...places)).map(({ Rank }) => Rank)).toEqual(shown);
});
