/*
 * Checks the whole sentence that `missionPeriod` builds, in two languages and against a fixed
 * moment.
 */
import { expect, it } from 'vitest';
import type { Mission } from '../../data/records';
import { changeLanguage } from '../texts';
import { missionPeriod } from './missionPeriod';

const now = new Date('2026-03-10T10:00:00');
const from = { BeginTime: '2026-03-01T00:00:00' };

/**
 * From 10.03. 10:00 to 13.03. 15:20 are 3 days and 5 hours; the 20 minutes are dropped. With 30
 * minutes left the brackets stay empty, and a past end puts its date there.
 */
const cases: [string, string, Partial<Mission>][] = [
  ['tr', '01.03.2026 - 13.03.2026 tarihleri arasında (3 gün 5 saat )', { ...from, EndTime: '2026-03-13T15:20:00' }],
  ['en', 'Between 01.03.2026 - 13.03.2026  (3 day(s) 5 hour(s) )', { ...from, EndTime: '2026-03-13T15:20:00' }],
  ['tr', '01.03.2026 - 10.03.2026 tarihleri arasında ()', { ...from, EndTime: '2026-03-10T10:30:00' }],
  ['tr', '01.03.2026 - 05.03.2026 tarihleri arasında (05 Mar 2026)', { ...from, EndTime: '2026-03-05T00:00:00' }],
  ['tr', '01.03.2026 tarihleri arasında', from],
  ['tr', '', {}],
];

it.each(cases)('in "%s" a period reads "%s"', (language, text, mission) => {
  changeLanguage(language);
  expect(missionPeriod(mission, now)).toBe(text);
});
