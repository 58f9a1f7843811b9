import { expect, it } from 'vitest';
import { codeAfter } from './codeAfter';

it.each([
  // what happens, before, in the field, whether somebody comes back to a whole code, then
  ['a digit is typed', '12', '123', false, '123'],
  ['a digit is typed where the first one stands', '12', '312', false, '123'],
  ['a digit is deleted', '123456', '12345', true, '12345'],
  ['the last digit is hit twice', '123456', '1234566', false, '123456'],
  ['another code is typed over a wrong one', '123456', '1237456', true, '7'],
  ['the same digit begins another code', '111111', '1111111', true, '1'],
  ['a whole code is pasted behind half of one', '12', '12345678', false, '345678'],
  ['the phone fills in another code', '12', '345678', false, '345678'],
  ['the phone fills in a code that ends with the digit typed', '1', '234561', false, '234561'],
  ['the phone fills in another code over a wrong one', '123456', '345678', true, '345678'],
])('when %s', (_what, before, now, isOld, code) => {
  expect(codeAfter(before, now, { count: 6, isOld })).toBe(code);
});
