/*
 * Checks the short time-left text and the period text against fixed dates.
 */
import { expect, it } from 'vitest';
import { periodText, timeLeftText } from './missionTimes';

const now = new Date('2026-03-10T12:00:00');

// The space between days and hours stays when one part is missing, hence " 3 saat" and "3 gün ";
// under an hour or past the end gives an empty text.
it.each([
  ['2026-03-12T17:30:00', '2 gün 5 saat'],
  ['2026-03-10T15:10:00', ' 3 saat'],
  ['2026-03-13T12:20:00', '3 gün '],
  ['2026-03-10T12:45:00', ''],
  ['2026-03-09T12:00:00', ''],
  [undefined, ''],
])('until %s: "%s"', (EndTime, expected) => {
  expect(timeLeftText({ EndTime }, now)).toBe(expected);
});

it('a period names the days that the server gives', () => {
  const [BeginTime, EndTime] = ['2026-03-01T00:00:00', '2026-12-31T23:59:00'];
  expect(periodText({ BeginTime, EndTime })).toBe('01 Mar, 2026 - 31 Ara, 2026');
  expect(periodText({ EndTime })).toBe('31 Ara, 2026');
  expect(periodText({})).toBe('');
});
