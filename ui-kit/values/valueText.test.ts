/*
 * Runs `valueText` over a table of value, format and expected text, with each row as a test of its
 * own.
 */
import { expect, it } from 'vitest';
import type { ValueInfo } from '#/data/records';
import { type ValueFormat, valueText } from './valueText';

const separated = { useSeparator: true };
/**
 * Neighboring rows often differ in one field, to show which branch decides. 12.345 as `UNT` is
 * below 100 and keeps two decimals, but the icon `cube` turns that off and gives '12'. `isWhole`
 * skips percentages, so 40.4 stays '40,4'. With `showEarnedValue`, a missing earned value counts
 * as 0 although `Value` is 40, while a record with neither gives '-'.
 */
const cases: [Partial<ValueInfo>, ValueFormat, string][] = [
  [{ Value: 1234567, ValueInfoType: 'SCR' }, separated, '1.234.567'],
  [{ Value: 999.5, ValueInfoType: 'SCR' }, separated, '1.000'],
  [{ Value: 999.5, ValueInfoType: 'SCR' }, { ...separated, showDecimal: true }, '999,5'],
  [{ Value: 12.5, ValueInfoType: 'SCR' }, {}, '12.50'],
  [{ Value: 12.345, ValueInfoType: 'SCR' }, {}, '12'],
  [{ Value: 12.345, ValueInfoType: 'UNT' }, {}, '12.35'],
  [{ Value: 12.345, ValueInfoType: 'UNT', Icon: 'cube' }, {}, '12'],
  [{ Value: 0.125, ValueInfoType: 'UNT' }, {}, '0.13'],
  [{ Value: -2.5, ValueInfoType: 'SCR' }, {}, '-2.50'],
  [{ Value: 0.1 + 0.2 - 0.3, ValueInfoType: 'UNT' }, {}, '0.00'],
  [{ Value: 150.555, ValueInfoType: 'UNT' }, {}, '151'],
  [{ Value: 0.1 + 0.2, ValueInfoType: 'SCR' }, { ...separated, showDecimal: true }, '0,3'],
  [{ Value: 4.567, ValueInfoType: 'SCR' }, { hasTwoDecimals: true }, '4.57'],
  [{ Value: 1999.5, ValueInfoType: 'UNT' }, { ...separated, isWhole: true }, '2000'],
  [{ Value: 40.4, Icon: 'percent' }, { ...separated, showDecimal: true, isWhole: true }, '40,4'],
  [{ Value: 2, ValueInfoType: 'MLU' }, { hasTwoDecimals: true }, '2'],
  [{ Value: 40, ValueInfoType: 'SCR' }, { showEarnedValue: true }, '0'],
  [{ Value: 7, IsHidden: true }, { showEarnedValue: false }, '###'],
  [{ Value: 7, IsHidden: true }, {}, '7'],
  [{ EarnedValue: 7, IsEarnedHidden: true }, { showEarnedValue: true }, '###'],
  [{}, {}, '-'],
];

it.each(cases)('formats %o with %o as %s', (info, format, text) => {
  // The cast lets a row list only the fields that its case depends on.
  expect(valueText(info as ValueInfo, format)).toBe(text);
});
