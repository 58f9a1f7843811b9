import dayjs from 'dayjs';
import type { Period } from '#/data/records';
import { momentOf } from '#/ui-kit/texts/dateText';

/** What a period is called, unless the server has named it: its quarter, or else its month. */
export function periodLabel({ BeginTime, EndTime, Name }: Period): string {
  if (Name) return Name;
  // Periods may begin in the last hours of the day before.
  const day = momentOf(BeginTime)?.add(1, 'day');
  if (!day) return '';
  const months = dayjs(EndTime).diff(BeginTime, 'month');
  return months === 3 ? `${Math.floor(day.month() / 3) + 1}. Çeyrek ${day.year()}` : day.format('MMMM YYYY');
}
