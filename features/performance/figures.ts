import type { Activity, ActivityGroup, Evaluation, TrendPoint } from '#/data/records';
import { firmTime, firstDayOf } from '#/ui-kit/texts/dateText';

/** The activities of the first group; one with others below it gives way to them. */
export const activitiesOf = (groups: readonly ActivityGroup[] | null | undefined): Activity[] =>
  (groups?.[0]?.Activities ?? []).flatMap((activity) => (activity.Children?.length ? activity.Children : [activity]));

/** The server's word for all activities together. */
export const isEverything = ({ Code }: Activity): boolean => Code === '1';

const longDate = 'D MMMM YYYY';

/** "1 Mart 2024 - 31 Mart 2024": a period ends with the first moment of the next one. */
export function spanText({ BeginTime, EndTime }: Pick<TrendPoint, 'BeginTime' | 'EndTime'>): string {
  const begin = firmTime(BeginTime);
  const end = firmTime(EndTime);
  const firstDay = firstDayOf(BeginTime)?.format(longDate) ?? '';
  if (!begin || !end || begin.add(1, 'day').isSame(end, 'day')) return firstDay;
  // Weeks may end a little into the next day, and elsewhere its midnight may be a morning.
  return `${firstDay} - ${end.subtract(12, 'hour').format(longDate)}`;
}

/** In these, the fewest are the best. */
const reversedCodes = ['uoh-deneyim-skor', 'sgs-deneyim-skor'];
export const isReversed = ({ Code }: Evaluation): boolean => reversedCodes.includes(Code ?? '');
