import { dateText } from '#/ui-kit/texts';

/**
 * Returns the time of a sale in the two formats that the server expects: local without an offset, and UTC. Pass the
 * time when the user began the sale: the form shows that day, even if it's sent after midnight.
 */
export function saleTime(startedAt: number) {
  const time = new Date(startedAt).toISOString();
  return { TransactionTime: dateText(time, 'YYYY-MM-DDTHH:mm:ss'), TransactionTimeCalendar: time };
}
