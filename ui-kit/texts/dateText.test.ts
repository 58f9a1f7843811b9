/*
 * Checks `dateText` under several device time zones: formats without hours must give the tenant's
 * day everywhere, formats with hours the device's own time. The language is set to Turkish before
 * each test, since the expected month names depend on it, and the stubbed `TZ` is undone
 * afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { changeLanguage } from './i18n';
import { dateText } from './dateText';

beforeEach(() => changeLanguage('tr'));
afterEach(() => vi.unstubAllEnvs());

// The server is in Istanbul's time zone.
test.each([
  ['Europe/Istanbul', '01 Ara - 31 Ara', '01 Ara 00:00'],
  ['Europe/London', '01 Ara - 31 Ara', '30 Kas 21:00'],
  ['Asia/Tokyo', '01 Ara - 31 Ara', '01 Ara 06:00'],
])('in %s, shows the days "%s" and the start "%s"', (zone, days, moment) => {
  vi.stubEnv('TZ', zone);
  // One offset has a colon and the other has none, because `dateText` must strip both spellings.
  const [begin, end] = ['2026-12-01T00:00:00+03:00', '2026-12-31T23:59:59.000+0300'];
  expect([begin, end].map((time) => dateText(time, 'DD MMM')).join(' - ')).toBe(days);
  // Midnight at +03:00 is 21:00 UTC on the day before, hence 30 Kas in London and 06:00 in Tokyo.
  expect(dateText(begin, 'DD MMM HH:mm')).toBe(moment);
});

// These times don't tell the tenant's time zone, so the device's counts.
test.each(['2026-11-30T21:00:00Z', '2026-11-30T21:00:00.000+00:00'])(
  'shows %s in the time zone of the device',
  (time) => {
    // 21:00 UTC is midnight of the next day in Istanbul. Were the UTC mark stripped like a
    // tenant's offset, the date would stay 30.11.2026.
    vi.stubEnv('TZ', 'Europe/Istanbul');
    expect(dateText(time, 'DD.MM.YYYY')).toBe('01.12.2026');
  },
);
