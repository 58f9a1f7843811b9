import { expect, it } from 'vitest';
import { phoneDigits, phoneText } from '#/ui-kit/widgets/phoneNumber';
import { countdownText, expiryAfter, secondsLeft } from './codeExpiry';

const now = new Date(2026, 0, 5, 10, 0, 0).getTime();

it('returns the expiry in local time', () => {
  expect(expiryAfter(30, now)).toBe('2026-01-05T10:30:00');
});

it.each([
  [500, '02 : 59'],
  [115_000, '01 : 05'],
  [178_900, '00 : 01'],
])('counts down from three minutes: after %d ms, %s are left', (passed, text) => {
  expect(countdownText(secondsLeft(expiryAfter(3, now), now + passed))).toBe(text);
});

it('shows the first second in full', () => {
  expect(countdownText(secondsLeft(expiryAfter(3, now + 900), now + 1920))).toBe('02 : 59');
});

it.each([
  ['in the last second', expiryAfter(3, now), now + 179_100],
  ['long after the expiry', expiryAfter(3, now), now + 900_000],
  ['before a code was sent', '', now],
])('returns 0 %s', (_when, expiry, at) => {
  expect(secondsLeft(expiry, at)).toBe(0);
});

it.each([
  ['5550000001', '5550000001', '(555) 000 00 01'],
  ['+90 (555) 000 00 01', '5550000001', '(555) 000 00 01'],
  ['0555 000 00 01', '5550000001', '(555) 000 00 01'],
  ['55500000012', '5550000001', '(555) 000 00 01'],
  ['(555) 1', '5551', '(555) 1'],
  // Deleting must not stop at a parenthesis or space.
  ['(555) ', '555', '(555'],
  ['(', '', ''],
])('reads the phone number %j', (typed, digits, shown) => {
  expect([phoneDigits(typed), phoneText(phoneDigits(typed))]).toEqual([digits, shown]);
});
