import dayjs from 'dayjs';
import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';

/** Whole days until a time and then whole hours: "3 gün 5 saat". Nothing is left of the last hour. */
export function timeLeft(endTime: DateTimeText | null | undefined, now = new Date(serverNow())): string {
  const hours = endTime ? Math.max(0, dayjs(endTime).diff(now, 'hour') || 0) : 0;
  const days = Math.floor(hours / 24);
  return [days && `${days} gün`, hours % 24 && `${hours % 24} saat`].filter(Boolean).join(' ');
}
