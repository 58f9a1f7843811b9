import { expect, test } from 'vitest';
import { parseAmount } from './parseAmount';

test.each([
  ['1.5', 1.5],
  ['1.500', 1500],
  ['1.2,5', 1.2],
  ['00', 0],
  ['', null],
  ['.', null],
  ['-5', null],
  ['Infinity', null],
])('parses "%s" as %s', (typed, amount) => {
  expect(parseAmount(typed)).toBe(amount);
});
