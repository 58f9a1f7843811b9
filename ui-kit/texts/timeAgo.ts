import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { DateTimeText } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { momentOf } from './dateText';

dayjs.extend(relativeTime);

/** How far away a moment is: "3 gün önce". Blank where there is none. */
export const timeAgo = (time: DateTimeText | null | undefined): string => momentOf(time)?.from(serverNow()) ?? '';
