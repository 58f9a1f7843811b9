import dayjs from 'dayjs';
import 'dayjs/locale/tr';
import type { DateTimeText } from '#/data/records';
import { themeConst } from '../theme/themeConst';

/** In the language that dates are written in; null where the server gives none or one that can't be read. */
export function momentOf(time: DateTimeText | null | undefined): dayjs.Dayjs | null {
  const moment = time ? dayjs(time) : null;
  return moment?.isValid() ? moment.locale(themeConst.LangCode.split('-')[0] ?? 'tr') : null;
}

/**
 * When a period begins. The server begins them at midnight of its own zone, which may still be the evening before here.
 */
export const firstDayOf = (begin: DateTimeText | null | undefined): dayjs.Dayjs | undefined =>
  momentOf(begin)?.add(12, 'hour');

/** A moment in local time: `dateText(mission.EndTime, 'DD MMM, YYYY')`. Blank where there is none. */
export function dateText(time: DateTimeText | null | undefined, format: string): string {
  return momentOf(time)?.format(format) ?? '';
}
