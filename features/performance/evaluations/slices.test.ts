import { expect, it } from 'vitest';
import type { Evaluation } from '#/data/records';
import { partsOf, slicesOf } from './slices';

const child = (id: string, value: number, share: number): Evaluation => ({
  EvaluationUId: id,
  CurrentValueInfos: [
    { Id: 1, Value: value },
    { Id: -1, Value: share },
  ],
});
const sharesOf = (...children: Evaluation[]) => slicesOf(partsOf(children)).map(({ share }) => share);

it('makes one slice for each of the four largest parts, and one for all others', () => {
  const shares = sharesOf(
    child('a', 1, 10),
    child('b', 9, 40),
    child('c', 7, 25),
    child('d', 3, 12),
    child('e', 2, 8),
    child('f', 0, 5),
  );
  expect(shares).toEqual([40, 25, 12, 8, 15]);
});

it('leaves out parts without a share, and keeps the colors of the others', () => {
  const parts = partsOf([child('a', 9, 0), child('b', 5, 60), { EvaluationUId: 'c' }]);
  expect(slicesOf(parts)).toEqual([{ name: '', share: 60, color: parts[1]?.color }]);
  expect(slicesOf(partsOf(null))).toEqual([]);
});
