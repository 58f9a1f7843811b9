import { dateText } from '#/ui-kit/texts';

/**
 * When something was sold, as the server wants it: as local time without an offset, and for its calendar. That is when
 * the sale was begun: the day that people read goes out, also when they come back to it after midnight.
 */
export function saleTime(begunAt: number) {
  const time = new Date(begunAt).toISOString();
  return { TransactionTime: dateText(time, 'YYYY-MM-DDTHH:mm:ss'), TransactionTimeCalendar: time };
}
