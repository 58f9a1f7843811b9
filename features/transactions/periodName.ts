import type { Period } from '#/data/records';
import { firstDayOf } from '#/ui-kit/texts/dateText';

/** Returns the server's name, or else "2. Çeyrek 2024" for a quarter and "Mart 2024" for a month. */
export function periodName({ BeginTime, EndTime, Name }: Period): string {
  const firstDay = firstDayOf(BeginTime);
  if (Name || !firstDay) return Name ?? '';
  const isQuarter = firstDayOf(EndTime)?.diff(firstDay, 'month') === 3;
  return isQuarter
    ? `${Math.floor(firstDay.month() / 3) + 1}. Çeyrek ${firstDay.year()}`
    : firstDay.format('MMMM YYYY');
}
