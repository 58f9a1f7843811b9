import dayjs from 'dayjs';
import 'dayjs/locale/tr';
import type { DateTimeText } from '#/data/records';
import { themeConst } from '../theme/themeConst';

/** Returns a time in the language of dates, or null if it is missing or invalid. */
export function momentOf(time: DateTimeText | null | undefined): dayjs.Dayjs | null {
  const moment = time ? dayjs(time) : null;
  return moment?.isValid() ? moment.locale(themeConst.LangCode.split('-')[0] ?? 'tr') : null;
}

/** .NET servers send the year 9999 for something without an end. */
export const isEndless = (time: DateTimeText | null | undefined): boolean => !!time?.startsWith('9999-');

// "Z" and "+00:00" don't tell the time zone of the tenant.
const ownOffset = /[+-](?!00:?00$)\d\d:?\d\d$/;

/** Returns the tenant's local time, from the offset in the server's time. The device may be in another time zone. */
export const tenantTime = (time: DateTimeText | null | undefined): dayjs.Dayjs | null =>
  momentOf(time?.replace(ownOffset, ''));

/** Returns the tenant's current local time. `time` is any time from the server, which tells the offset. */
export function tenantNow(time: DateTimeText | null | undefined, now: Date): dayjs.Dayjs | undefined {
  const ahead = tenantTime(time)?.diff(momentOf(time));
  return ahead === undefined ? undefined : momentOf(now.toISOString())?.add(ahead, 'ms');
}

/** Returns the first day of a period. It begins at the tenant's midnight, which in UTC may be the evening before. */
export const firstDayOf = (begin: DateTimeText | null | undefined): dayjs.Dayjs | undefined =>
  tenantTime(begin)?.add(12, 'hour');

/**
 * Formats a time, as in `dateText(mission.EndTime, 'DD MMM, YYYY')`. If the format has hours, it is the device's local
 * time, otherwise the tenant's day. Returns an empty text if the time is missing, or stands for no end.
 */
export function dateText(time: DateTimeText | null | undefined, format: string): string {
  if (isEndless(time)) return '';
  return (/[Hhm]/.test(format) ? momentOf : tenantTime)(time)?.format(format) ?? '';
}
