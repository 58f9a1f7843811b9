/*
 * Builds the sentence with a mission's dates and, if it has an end, the time left in brackets.
 */
import dayjs from 'dayjs';
import type { Mission } from '../../data/records';
import { dateText, t } from '../texts';

/** The days and hours that are left; the day it ended once it is over. */
function remainingText(endTime: string, now: Date): string {
  const end = dayjs(endTime);
  if (!end.isValid()) return '';
  // Clamped at zero, so that for a past end the hours and minutes below are measured from `now`
  // itself.
  const days = Math.max(0, end.diff(now, 'day'));
  const afterDays = dayjs(now).add(days, 'day');
  const hours = Math.max(0, end.diff(afterDays, 'hour'));
  // What remains after whole days and hours is negative just for a past end, and a full minute
  // must have gone by.
  const isOver = end.diff(afterDays.add(hours, 'hour'), 'minute') <= -1;
  return [
    days ? `${days} ${t('days')} ` : '',
    hours ? `${hours} ${t('hours')} ` : '',
    isOver ? dateText(endTime, 'DD MMM YYYY') : '',
  ].join('');
}

/** "01.03.2026 - 31.03.2026 tarihleri arasında (3 gün 5 saat )" */
export function missionPeriod({ BeginTime, EndTime }: Pick<Mission, 'BeginTime' | 'EndTime'>, now = new Date()): string {
  const dates = [BeginTime, EndTime].map((time) => dateText(time, 'DD.MM.YYYY')).filter(Boolean);
  if (!dates.length) return '';
  const period = `${t('mission_date_text_1')} ${dates.join(' - ')} ${t('mission_date_text_2')}`;
  return (EndTime ? `${period} (${remainingText(EndTime, now)})` : period).trim();
}
