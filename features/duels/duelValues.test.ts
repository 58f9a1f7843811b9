import { expect, test } from 'vitest';
import type { ValueInfo } from '#/data/records';
import { duelValues } from './duelValues';

const infos = (...values: [string, number][]): ValueInfo[] =>
  values.map(([ValueInfoType, Value], Id) => ({ Id, ValueInfoType, Value, EarnedValue: Value }));
const kinds = (given: ValueInfo[], hasPoints?: boolean) =>
  duelValues(given, hasPoints).map((info) => info.ValueInfoType);

test('shows the number of answers only if they have earned no score', () => {
  expect(kinds(infos(['Answer', 3], ['Score', 0], ['Duration', 40]))).toEqual(['Answer', 'Duration']);
  expect(kinds(infos(['Answer', 3], ['Score', 30], ['Duration', 40]))).toEqual(['Duration']);
  expect(kinds(infos(['SCR', 30], ['Answer', 3]))).toEqual(['SCR', 'Answer']);
  expect(kinds(infos(['SCR', 30], ['Answer', 3]), false)).toEqual(['Answer']);
});
