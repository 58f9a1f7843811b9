import type { Activity, ActivityGroup, Evaluation, TrendPoint } from '#/data/records';
import { tenantTime, firstDayOf } from '#/ui-kit/texts/dateText';

/** Returns the activities of the first group. Those with children are replaced by them. */
export const activitiesOf = (groups: readonly ActivityGroup[] | null | undefined): Activity[] =>
  (groups?.[0]?.Activities ?? []).flatMap((activity) => (activity.Children?.length ? activity.Children : [activity]));

/** True for the activity that stands for all others. */
export const isEverything = ({ Code }: Activity): boolean => Code === '1';

const longDate = 'D MMMM YYYY';

/** Returns "1 Mart 2024 - 31 Mart 2024" for a period whose `EndTime` is the beginning of April 1. */
export function spanText({ BeginTime, EndTime }: Pick<TrendPoint, 'BeginTime' | 'EndTime'>): string {
  const begin = tenantTime(BeginTime);
  const end = tenantTime(EndTime);
  const firstDay = firstDayOf(BeginTime)?.format(longDate) ?? '';
  if (!begin || !end || begin.add(1, 'day').isSame(end, 'day')) return firstDay;
  // Some weeks end shortly after midnight, and on phones in other time zones midnight may be a morning.
  return `${firstDay} - ${end.subtract(12, 'hour').format(longDate)}`;
}

/** Evaluations in which lower values are better. */
const reversedCodes = ['uoh-deneyim-skor', 'sgs-deneyim-skor'];
export const isReversed = ({ Code }: Evaluation): boolean => reversedCodes.includes(Code ?? '');
