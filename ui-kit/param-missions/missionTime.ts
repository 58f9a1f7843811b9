import dayjs from 'dayjs';
import type { Mission } from '../../data/records';
import { dateText, t, type TextKey } from '../texts';

/** "03-28 Mar", or "25 Mar-05 Nis" where the months differ. */
export function shortPeriodText({ BeginTime, EndTime }: Pick<Mission, 'BeginTime' | 'EndTime'>): string {
  const isOneMonth = dateText(BeginTime, 'M') === dateText(EndTime, 'M');
  return [dateText(BeginTime, isOneMonth ? 'DD' : 'DD MMM'), dateText(EndTime, 'DD MMM')].filter(Boolean).join('-');
}

const units: ['day' | 'hour' | 'minute', TextKey][] = [
  ['day', 'mission_days_left'],
  ['hour', 'mission_hours_left'],
  ['minute', 'mission_minutes_left'],
];

/** In the largest unit of which a whole one is left: "2 gün kaldı". */
export function timeLeftText({ EndTime }: Pick<Mission, 'EndTime'>, now = new Date()): string {
  const end = dayjs(EndTime ?? null);
  if (!end.isValid()) return '';
  for (const [unit, text] of units) {
    const left = end.diff(now, unit);
    if (left >= 1) return `${left} ${t(text)}`;
  }
  return `0 ${t('mission_minutes_left')}`;
}
