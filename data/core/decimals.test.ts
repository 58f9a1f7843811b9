import { expect, it } from 'vitest';
import { compare } from './compare';
import { rounded, sumOf, twoDecimals } from './decimals';
import { balanceText, numberSeparator } from './numberSeparator';

it('sums are those that people get with a pencil', () => {
  expect([sumOf([0.1, 0.2]), sumOf([1.2, 1.4, 1.4]), sumOf([300, null, -250.1, undefined])]).toEqual([0.3, 4, 49.9]);
  expect(numberSeparator(0.1 + 0.7 + 0.7)).toBe('2');
});

it.each([
  [1.005, 2, 1.01],
  [2.675, 2, 2.68],
  [-2.5, 0, -3],
  [-0.001, 2, 0],
  [66.66666666666667, 2, 66.67],
  [123456789.995, 2, 123456790],
])('%d with %d decimals is %d', (value, decimals, result) => expect(rounded(value, decimals)).toBe(result));

it('numbers that were sent as texts are still numbers', () => {
  const texts = ['10', '9', '-1.5', '100'] as unknown as number[];
  expect(sumOf(texts)).toBe(117.5);
  expect(texts.map((text) => [rounded(text), twoDecimals(text)])).toContainEqual([-2, '-1.50']);
  expect([...texts].sort(compare)).toEqual(['-1.5', '9', '10', '100']);
});

it('groups of digits are cut from the rounded number', () => {
  expect([999.5, -1234.567, 1999.999].map((value) => numberSeparator(value))).toEqual(['1.000', '-1.235', '2.000']);
  expect([1234.5, 999.999, 0.3000000004].map((value) => numberSeparator(value, '.', true))).toEqual([
    '1.234,5',
    '1.000',
    '0,3',
  ]);
});

it('a balance never reads as more than there is', () => {
  expect([799.5, 1799.999, 0.29, 1200, null].map(balanceText)).toEqual(['799,5', '1.799,99', '0,29', '1.200', '0']);
});
