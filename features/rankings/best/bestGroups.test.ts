import { expect, test } from 'vitest';
import { monthOf, pagesOf, placesOf } from './bestGroups';

const group = (...ranks: number[]) => ({
  MostValuableParties: ranks.map((Rank) => ({ Rank, BeginTime: '2026-03-01T00:00:00' })),
});

test('a table of March tells who was best in February, and an empty one names no month', () => {
  expect(monthOf([group(1)])).toBe('Şubat');
  expect(monthOf([{ MostValuableParties: [{ Rank: 1, BeginTime: '2026-02-28T21:00:00' }] }])).toBe('Şubat');
  expect(monthOf([group()])).toBe('');
  expect(monthOf([])).toBe('');
});

test('four groups are introduced on two pages', () => {
  expect(pagesOf([group(), group(), group(), group()]).map((page) => page.length)).toEqual([3, 1]);
});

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
])('of the places %s, the podium shows %s', (places, shown) => {
  expect(placesOf(group(...places)).map(({ Rank }) => Rank)).toEqual(shown);
});
