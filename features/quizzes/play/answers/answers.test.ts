import { expect, test } from 'vitest';
import type { FormQuestion, Id } from '#/data/records';
import { choose, chosenPositions, firstChoice, markOf, type Result } from './choices';
import { moved, placeAfter, placeIn } from './dragOrder';

const aQuestion = (more: Partial<FormQuestion> = {}): FormQuestion => ({
  QuestionId: 1,
  QuestionUType: 'SCHO',
  QuestionOptions: ['a', 'b', 'c'].map((QuestionOptionId) => ({ QuestionOptionId })),
  ...more,
});

test('puts the newest choice first, but shows the positions in the order of choosing', () => {
  const question = aQuestion({ IsMultiple: true });
  const chosen = ['c', 'a', 'b', 'c'].reduce<Id[]>((before, id) => choose(question, before, id), []);
  expect(chosen).toEqual(['b', 'a']);
  expect(chosenPositions(question, chosen)).toBe('1 - 2');
  expect(choose(aQuestion(), ['a'], 'b')).toEqual(['b']);
});

test.each([
  ['RANK', 'abc'],
  ['RCHO', 'abc'],
  ['MCHO', ''],
  ['RATE', 'a'],
  ['SNPS', 'a'],
  ['SCHO', ''],
])('starts a %s question with the answer "%s"', (QuestionUType, ids) =>
  expect(firstChoice(aQuestion({ QuestionUType })).join('')).toBe(ids),
);

test.each<[string | null, Id, Result]>([
  [null, 'b', {}],
  ['chosen', 'a', { isCorrect: null, correctOptionIds: [] }],
  ['right', 'a', { isCorrect: true }],
  ['wrong', 'a', { isCorrect: false, correctOptionIds: ['b'] }],
  ['right', 'b', { isCorrect: false, correctOptionIds: ['b'] }],
  ['right', 7, { correctOptionIds: ['7'] }],
])('returns the mark %s for option %s with the result %o', (mark, id, result) =>
  expect(markOf(id, ['a'], result)).toBe(mark),
);

test.each([
  ['without movement', 0, 3, 'abcd'],
  ['over less than half of the next row', 0, 24, 'abcd'],
  ['over half of the next row', 0, 25, 'bacd'],
  ['over a high row', 1, 100, 'acbd'],
  ['beyond the end', 1, 900, 'acdb'],
  ['up to the top', 3, -175, 'dabc'],
])('reorders the rows after a drag %s', (_how, from, way, order) => {
  const to = placeAfter([50, 50, 100, 50], from, way);
  const rows = [...'abcd'];
  expect(moved(rows, from, to).join('')).toBe(order);
  // During the drag, all rows already show their new positions.
  expect(rows.map((_row, index) => placeIn({ from, to }, index))).toEqual(rows.map((row) => order.indexOf(row)));
});
