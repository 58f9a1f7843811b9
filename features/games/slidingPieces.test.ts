import { expect, it } from 'vitest';
import { isSolved, movePiece, startOrder } from './slidingPieces';

it('solves the puzzle with the last of these moves', () => {
  const places = [1, 3, 2, 5, 7, 6, 2];
  const steps = places.reduce(
    (all, place) => {
      const before = all.at(-1) ?? startOrder;
      return [...all, movePiece(before, before[place] ?? -1)];
    },
    [startOrder],
  );
  expect(steps.map(isSolved)).toEqual([...places.map(() => false), true]);
});
