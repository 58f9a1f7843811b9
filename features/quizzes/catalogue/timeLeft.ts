import dayjs from 'dayjs';
import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { isEndless } from '#/ui-kit/texts/dateText';

/** Returns days and hours, such as "3 gün 5 saat". Empty if less than an hour is left, or if there is no end. */
export function timeLeft(endTime: DateTimeText | null | undefined, now = new Date(serverNow())): string {
  const hours = endTime && !isEndless(endTime) ? Math.max(0, dayjs(endTime).diff(now, 'hour') || 0) : 0;
  const days = Math.floor(hours / 24);
  return [days && `${days} gün`, hours % 24 && `${hours % 24} saat`].filter(Boolean).join(' ');
}
