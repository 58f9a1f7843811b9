import { expect, it } from 'vitest';
import { codeAfter } from './codeAfter';

it.each([
  // description, code before, text in the field, wrong code that the user returns to, code after
  ['a digit is typed', '12', '123', '', '123'],
  ['a digit is typed with the caret at the start', '12', '312', '', '123'],
  ['a digit is deleted', '123456', '12345', '123456', '12345'],
  ['the last digit is typed twice', '123456', '1234566', '', '123456'],
  ['another code is typed over a wrong one', '123456', '1237456', '123456', '7'],
  ['two digits are typed at once over a wrong one', '7', '12345678', '123456', '78'],
  ['another code begins with the same digits', '111111', '1111111', '111111', '1'],
  ['a whole code is pasted after half of one', '12', '12345678', '', '345678'],
  ['the phone fills in another code', '12', '345678', '', '345678'],
  ['the phone fills in a code that ends with the digit typed', '1', '234561', '', '234561'],
  ['the phone fills in another code over a wrong one', '123456', '345678', '123456', '345678'],
])('finds the right code when %s', (_what, before, now, wrongCode, code) => {
  expect(codeAfter(before, now, { count: 6, wrongCode })).toBe(code);
});
