import { expect, it } from 'vitest';
import { highestFirst } from './highestFirst';

it('the highest ordinal comes first and what has none comes last, in the order given', () => {
  const scores = [{ id: 'a' }, { id: 'b', Ordinal: 1 }, { id: 'c', Ordinal: 3 }, { id: 'd' }, { id: 'e', Ordinal: 0 }];
  expect(highestFirst(scores).map(({ id }) => id)).toEqual(['c', 'b', 'e', 'a', 'd']);
});
