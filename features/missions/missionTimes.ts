import dayjs from 'dayjs';
import type { Mission } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { dateText, t, type TextKey } from '#/ui-kit/texts';
import { isEndless } from '#/ui-kit/texts/dateText';

type Period = Pick<Mission, 'BeginTime' | 'EndTime'>;
type End = Pick<Mission, 'EndTime'>;

const datesOf = ({ BeginTime, EndTime }: Period, format: string) =>
  [BeginTime, EndTime].map((time) => dateText(time, format)).filter(Boolean);

/** Returns the whole days until `endTime`, and the whole hours that remain after them. Both are 0 without an end. */
export function daysAndHours(endTime: string, now: Date) {
  if (isEndless(endTime)) return { days: 0, hours: 0 };
  const end = dayjs(endTime);
  const days = Math.max(0, end.diff(now, 'day') || 0);
  const afterDays = dayjs(now).add(days, 'day');
  return { days, hours: Math.max(0, end.diff(afterDays, 'hour') || 0) };
}

/** On a card: "01 Mar, 2026 - 31 Mar, 2026" */
export const cardPeriodText = (mission: Period) => datesOf(mission, 'DD MMM, YYYY').join(' - ');

/** On a card: "2 gün 5 saat". Empty during the last hour. */
export function cardTimeLeft({ EndTime }: End, now = new Date(serverNow())): string {
  const { days, hours } = EndTime ? daysAndHours(EndTime, now) : { days: 0, hours: 0 };
  if (!days && !hours) return '';
  return `${days ? `${days} ${t('days')}` : ''} ${hours ? `${hours} ${t('hours')}` : ''}`;
}

/** Above a mission: "01.03.2026 - 31.03.2026 tarihleri arasında (3 gün 5 saat)". After the end, "(31 Mar 2026)". */
export function headerPeriodText(mission: Period, now = new Date(serverNow())): string {
  const dates = datesOf(mission, 'DD.MM.YYYY');
  const period =
    dates.length > 1 ? `${t('mission_date_text_1')} ${dates.join(' - ')} ${t('mission_date_text_2')}` : dates.join('');
  if (!mission.EndTime) return period;
  const { days, hours } = daysAndHours(mission.EndTime, now);
  const left = [
    days ? `${days} ${t('days')}` : '',
    hours ? `${hours} ${t('hours')}` : '',
    dayjs(mission.EndTime).diff(now, 'minute') <= -1 ? dateText(mission.EndTime, 'DD MMM YYYY') : '',
  ];
  const rest = left.filter(Boolean).join(' ');
  return (rest ? `${period} (${rest})` : period).trim();
}

/** On the home screen: "03-28 Mar", or "25 Mar-05 Nis" if the months differ. */
export function shortPeriodText({ BeginTime, EndTime }: Period): string {
  const isOneMonth = dateText(BeginTime, 'M') === dateText(EndTime, 'M');
  return [dateText(BeginTime, isOneMonth ? 'DD' : 'DD MMM'), dateText(EndTime, 'DD MMM')].filter(Boolean).join('-');
}

const units: ['day' | 'hour' | 'minute', TextKey][] = [
  ['day', 'mission_days_left'],
  ['hour', 'mission_hours_left'],
  ['minute', 'mission_minutes_left'],
];

/** On the home screen: "2 gün kaldı", in hours during the last day, in minutes during the last hour. */
export function shortTimeLeft({ EndTime }: End, now = new Date(serverNow())): string {
  const end = dayjs(EndTime ?? null);
  if (!end.isValid() || isEndless(EndTime)) return '';
  for (const [unit, text] of units) {
    const left = end.diff(now, unit);
    if (left >= 1) return `${left} ${t(text)}`;
  }
  return `0 ${t('mission_minutes_left')}`;
}
