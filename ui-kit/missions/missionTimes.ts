import dayjs from 'dayjs';
import type { Mission } from '../../data/records';
import { dateText, t } from '../texts';

/** "01 Mar, 2026 - 31 Mar, 2026" */
export function periodText({ BeginTime, EndTime }: Pick<Mission, 'BeginTime' | 'EndTime'>): string {
  const dates = [BeginTime, EndTime].map((time) => dateText(time, 'DD MMM, YYYY'));
  return dates.filter(Boolean).join(' - ');
}

/** Whole days and hours until the end; the last hour is no longer counted. */
export function timeLeftText({ EndTime }: Pick<Mission, 'EndTime'>, now = new Date()): string {
  if (!EndTime) return '';
  const end = dayjs(EndTime);
  const days = end.diff(now, 'day');
  const hours = end.diff(days > 0 ? dayjs(now).add(days, 'day') : now, 'hour');
  if (!(days > 0 || hours > 0)) return '';
  return `${days > 0 ? `${days} ${t('days')}` : ''} ${hours > 0 ? `${hours} ${t('hours')}` : ''}`;
}
