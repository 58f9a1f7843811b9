import dayjs from 'dayjs';
import 'dayjs/locale/tr';
import type { DateTimeText } from '#/data/records';
import { themeConst } from '../theme/themeConst';

/**
 * A moment in local time, in the language that dates are written in: `dateText(mission.EndTime, 'DD MMM, YYYY')`.
 * Blank where the server gives none or one that can't be read.
 */
export function dateText(time: DateTimeText | null | undefined, format: string): string {
  const moment = time ? dayjs(time) : null;
  return moment?.isValid() ? moment.locale(themeConst.LangCode.split('-')[0] ?? 'tr').format(format) : '';
}
