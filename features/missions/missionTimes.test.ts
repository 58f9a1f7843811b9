/*
 * Checks the texts for a mission's period and remaining time on cards, in the header and on the
 * home screen. Functions that depend on the present get a fixed `now`, so the results don't change
 * with the clock. The times carry no zone and are read as local time, like `now` itself.
 */
import { beforeEach, expect, it } from 'vitest';
import type { Mission } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { cardPeriodText, cardTimeLeft, headerPeriodText, shortPeriodText, shortTimeLeft } from './missionTimes';

const now = new Date('2026-03-10T12:00:00');

// The language is shared state, and some tests switch it to English, so each test starts again in
// Turkish.
beforeEach(() => changeLanguage('tr'));

// 12 March 17:30 is 2 days and 5.5 hours away, and the half hour is dropped. The space between the
// parts stays when one is missing, hence ` 3 saat` and `3 gün `. Less than an hour, a past end and
// an endless date give an empty text.
it.each([
  ['2026-03-12T17:30:00', '2 gün 5 saat'],
  ['2026-03-10T15:10:00', ' 3 saat'],
  ['2026-03-13T12:20:00', '3 gün '],
  ['2026-03-10T12:45:00', ''],
  ['2026-03-09T12:00:00', ''],
  ['9999-12-31T23:59:59', ''],
  [undefined, ''],
])('shows the time until %s on a card as "%s"', (EndTime, expected) => {
  expect(cardTimeLeft({ EndTime }, now)).toBe(expected);
});

it('shows only the dates that the server sends', () => {
  const [BeginTime, EndTime] = ['2026-03-01T00:00:00', '2026-12-31T23:59:00'];
  expect(cardPeriodText({ BeginTime, EndTime })).toBe('01 Mar, 2026 - 31 Ara, 2026');
  expect(cardPeriodText({ EndTime })).toBe('31 Ara, 2026');
  expect(cardPeriodText({})).toBe('');
});

const from = { BeginTime: '2026-03-01T00:00:00' };
/**
 * The English text has two spaces before the bracket, where Turkish has its closing words. With 30
 * minutes left there is no bracket, and after the end it holds the end date.
 */
const periods: [string, string, Partial<Mission>][] = [
  ['tr', '01.03.2026 - 13.03.2026 tarihleri arasında (3 gün 5 saat)', { ...from, EndTime: '2026-03-13T17:20:00' }],
  ['en', 'Between 01.03.2026 - 13.03.2026  (3 day(s) 5 hour(s))', { ...from, EndTime: '2026-03-13T17:20:00' }],
  ['tr', '01.03.2026 - 10.03.2026 tarihleri arasında', { ...from, EndTime: '2026-03-10T12:30:00' }],
  ['tr', '01.03.2026 - 05.03.2026 tarihleri arasında (05 Mar 2026)', { ...from, EndTime: '2026-03-05T00:00:00' }],
  ['tr', '01.03.2026', from],
  ['tr', '01.03.2026', { ...from, EndTime: '9999-12-31T23:59:59' }],
  ['tr', '', {}],
];
it.each(periods)('in the language "%s" shows "%s" in the header', (language, text, mission) => {
  changeLanguage(language);
  expect(headerPeriodText(mission, now)).toBe(text);
});

it('names both months of a short period only if they differ', () => {
  expect(shortPeriodText({ BeginTime: '2026-03-03T00:00:00', EndTime: '2026-03-28T00:00:00' })).toBe('03-28 Mar');
  expect(shortPeriodText({ BeginTime: '2026-03-25T00:00:00', EndTime: '2026-04-05T00:00:00' })).toBe('25 Mar-05 Nis');
  expect(shortPeriodText({})).toBe('');
});

// Only the largest unit that reaches 1 is shown: 2 days and 5 hours become 2 days. A past end
// stops at 0 minutes, while an endless or missing one gives no text.
it.each([
  ['2026-03-12T17:00:00', '2 gün kaldı', '2 days left'],
  ['2026-03-10T17:30:00', '5 saat kaldı', '5 hours left'],
  ['2026-03-10T12:40:00', '40 dakika kaldı', '40 minutes left'],
  ['2026-03-01T12:00:00', '0 dakika kaldı', '0 minutes left'],
  ['9999-12-31T23:59:59', '', ''],
  [undefined, '', ''],
])('shows the time until %s as "%s"', (EndTime, turkish, english) => {
  expect(shortTimeLeft({ EndTime }, now)).toBe(turkish);
  changeLanguage('en');
  expect(shortTimeLeft({ EndTime }, now)).toBe(english);
});
