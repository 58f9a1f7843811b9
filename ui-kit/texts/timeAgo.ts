import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { momentOf } from './dateText';

dayjs.extend(relativeTime);

/** Returns a relative time such as "3 gün önce", or an empty text if there is none. */
export const timeAgo = (time: DateTimeText | null | undefined): string => momentOf(time)?.from(serverNow()) ?? '';
