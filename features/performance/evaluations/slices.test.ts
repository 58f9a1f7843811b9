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

it('the four largest parts have a slice each, all others one together', () => {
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

it('a part without a share has no slice, and the others keep the colours of their names', () => {
  const parts = partsOf([child('a', 9, 0), child('b', 5, 60), { EvaluationUId: 'c' }]);
  expect(slicesOf(parts)).toEqual([{ name: '', share: 60, color: parts[1]?.color }]);
  expect(slicesOf(partsOf(null))).toEqual([]);
});
