import { expect, it, vi } from 'vitest';
import { localDay, monthAfter, weeksOf } from './monthDays';

it('returns whole weeks from Monday to Sunday', () => {
  const weeks = weeksOf('2024-03-15');
  expect([weeks.length, weeks[0]?.[0], weeks.at(-1)?.[6]]).toEqual([5, '2024-02-26', '2024-03-31']);
  // Exactly four weeks, and parts of six.
  expect([weeksOf('2027-02-01').length, weeksOf('2024-09-01').length]).toEqual([4, 6]);
});

it('finds months in the next and the previous year', () => {
  expect([monthAfter('2024-12-31', 1), monthAfter('2024-01-31', -1)]).toEqual(['2025-01-01', '2023-12-01']);
});

it('begins a day at midnight in local time, not in UTC', () => {
  vi.stubEnv('TZ', 'Europe/Istanbul');
  const midnight = Date.UTC(2026, 11, 31, 21);
  expect([midnight - 1, midnight].map(localDay)).toEqual(['2026-12-31', '2027-01-01']);
  vi.unstubAllEnvs();
});
