import { expect, it } from 'vitest';
import { gridRows } from './gridRows';

it('fills rows group by group and finds the sticky headings', () => {
  const heading = {} as never;
  const groups = [
    { key: 'top', heading, scrollsAway: true, items: [] },
    { key: 'a', heading, items: ['1', '2', '1', '3', '4'] },
    { key: 'b', heading, items: ['1'] },
  ];
  const { rows, headings } = gridRows(groups, 3, (item) => item);
  expect(rows.map(({ items }) => items)).toEqual([[], [], ['1', '2', '3'], ['4'], [], ['1']]);
  expect(headings).toEqual([1, 4]);
});
