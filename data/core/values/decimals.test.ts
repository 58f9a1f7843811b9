import { expect, it } from 'vitest';
import { compare } from './compare';
import { rounded, sumOf, twoDecimals } from './decimals';
import { balanceText, numberSeparator } from './numberSeparator';

it('adds decimals without floating-point errors', () => {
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
])('rounds %d to %d decimals: %d', (value, decimals, result) => expect(rounded(value, decimals)).toBe(result));

it('accepts numbers that the server sends as texts', () => {
  const texts = ['10', '9', '-1.5', '100'] as unknown as number[];
  expect(sumOf(texts)).toBe(117.5);
  expect(texts.map((text) => [rounded(text), twoDecimals(text)])).toContainEqual([-2, '-1.50']);
  expect([...texts].sort(compare)).toEqual(['-1.5', '9', '10', '100']);
});

it('rounds a number before it groups the digits', () => {
  expect([999.5, -1234.567, 1999.999].map((value) => numberSeparator(value))).toEqual(['1.000', '-1.235', '2.000']);
  expect([1234.5, 999.999, 0.3000000004].map((value) => numberSeparator(value, '.', true))).toEqual([
    '1.234,5',
    '1.000',
    '0,3',
  ]);
});

it('rounds a balance down', () => {
  expect([799.5, 1799.999, 0.29, 1200, null].map(balanceText)).toEqual(['799,5', '1.799,99', '0,29', '1.200', '0']);
});

it('shows no 0 for a balance that is no number', () => {
  expect(balanceText('1.234,5')).toBe('-');
});
