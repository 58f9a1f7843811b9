import type { Period } from '#/data/records';
import { momentOf } from '#/ui-kit/texts/dateText';

/** "2. Çeyrek 2024" for a quarter, else the month. The server begins periods at midnight of its own zone. */
export function periodName({ BeginTime, EndTime, Name }: Period): string {
  const begin = momentOf(BeginTime);
  if (Name || !begin) return Name ?? '';
  const firstDay = begin.add(1, 'day');
  const isQuarter = momentOf(EndTime)?.diff(begin, 'month') === 3;
  return isQuarter ? `${Math.floor(firstDay.month() / 3) + 1}. Çeyrek ${firstDay.year()}` : firstDay.format('MMMM YYYY');
}
