import { expect, it } from 'vitest';
import { parseNumber, toInputText } from './parseNumber';

it.each([
  ['3', 3],
  ['1.500', 1500],
  ['1,000', 1000],
  ['12.345.678', 12345678],
  ['12.345,67', 12345.67],
  ['1,234.5', 1234.5],
  ['1,5', 1.5],
  ['1.50', 1.5],
  ['0,500', 0.5],
  ['0.125', 0.125],
  ['1.2345', 1.2345],
  ['1.5.2', null],
  ['-3', null],
  ['3 kg', null],
  ['.', null],
  ['', null],
])('reads "%s" as %s', (typed, number) => expect(parseNumber(typed)).toBe(number));

it('reads the initial text of a field as the same number', () => {
  const numbers = [1, 1500, 1.125, 12.5, 0.125];
  expect(numbers.map((number) => parseNumber(toInputText(number)))).toEqual(numbers);
  // `parseNumber` refuses it in any form, so no zero is added.
  expect(toInputText(-1)).toBe('-1');
});
