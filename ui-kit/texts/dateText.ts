import dayjs from 'dayjs';
import 'dayjs/locale/tr';
import type { DateTimeText } from '#/data/records';
import { themeConst } from '../theme/themeConst';

/** In the language that dates are written in; null where the server gives none or one that can't be read. */
export function momentOf(time: DateTimeText | null | undefined): dayjs.Dayjs | null {
  const moment = time ? dayjs(time) : null;
  return moment?.isValid() ? moment.locale(themeConst.LangCode.split('-')[0] ?? 'tr') : null;
}

// "Z" and "+00:00" stand for no place: then nobody knows what the firm's clocks show.
const ownOffset = /[+-](?!00:?00$)\d\d:?\d\d$/;

/** What the firm's own clocks show at a moment, as its server has written it, wherever this device is. */
export const firmTime = (time: DateTimeText | null | undefined): dayjs.Dayjs | null =>
  momentOf(time?.replace(ownOffset, ''));

/** What they show now, going by a time that the server has written. */
export function firmNow(time: DateTimeText | null | undefined, now: Date): dayjs.Dayjs | undefined {
  const ahead = firmTime(time)?.diff(momentOf(time));
  return ahead === undefined ? undefined : momentOf(now.toISOString())?.add(ahead, 'ms');
}

/** When a period begins. The firm begins them at midnight, which may be written as the evening before. */
export const firstDayOf = (begin: DateTimeText | null | undefined): dayjs.Dayjs | undefined =>
  firmTime(begin)?.add(12, 'hour');

/**
 * A time with its hour is local, a day without one is the firm's: `dateText(mission.EndTime, 'DD MMM, YYYY')`. Blank
 * where there is none.
 */
export function dateText(time: DateTimeText | null | undefined, format: string): string {
  return (/[Hhm]/.test(format) ? momentOf : firmTime)(time)?.format(format) ?? '';
}
