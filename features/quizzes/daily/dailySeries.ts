import dayjs from 'dayjs';
import type { Form, Mission, MissionNode } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { dateText } from '#/ui-kit/texts';
import { tenantNow } from '#/ui-kit/texts/dateText';

export type DayMark = 'done' | 'failed' | 'open' | 'blank';

export interface SeriesDay {
  key: string | number;
  /** Such as "Pzt". Empty while the series is unknown. */
  name: string;
  isToday: boolean;
  mark: DayMark;
  /** The day doesn't count for this user. */
  isFaint: boolean;
}

type Today = Form | null | undefined;

/** True if there is a question today that the user hasn't answered yet. */
export function isPending(today: Today): boolean {
  return !!today && (!today.Stat || today.Stat.Status === 'CON' || today.Stat.Status === 'WTG');
}

const isDone = (status: string | undefined) => status === 'CMP' || status === 'FIN';
const firstStat = (day: MissionNode) => day.Tasks?.[0]?.Stat;

/** A day without an answer doesn't count as failed. */
const hasFailed = (day: MissionNode) => day.Stat?.Status === 'FLR' && !!firstStat(day)?.LastItemTime;

function markOfToday(day: MissionNode, { Stat }: Form): DayMark {
  const rightAnswers = Stat?.CorrectAnswer;
  if (isDone(Stat?.Status) && Number(rightAnswers) > 0) return 'done';
  if (Stat?.Status === 'CON') return 'open';
  return rightAnswers === 0 || hasFailed(day) ? 'failed' : 'open';
}

function markOf(day: MissionNode | null, isToday: boolean, today: Today): DayMark {
  if (!day?.Stat) {
    const status = isToday ? today?.Stat?.Status : undefined;
    return status === 'CMP' ? 'done' : status === 'FLR' ? 'failed' : 'blank';
  }
  if (isToday && today?.IsJoin) return markOfToday(day, today);
  if (isDone(day.Stat.Status)) return 'done';
  return hasFailed(day) ? 'failed' : 'open';
}

const unknownWeek = Array.from({ length: 7 }, () => null);

/** Returns the days of the series, in the order of its levels. */
export function seriesDays(series: Mission | null | undefined, today: Today, now = new Date(serverNow())): SeriesDay[] {
  const days: readonly (MissionNode | null)[] = series?.Nodes ?? unknownWeek;
  return days.map((day, index) => {
    const begins = day && firstStat(day)?.TransactionBeginTime;
    const name = dateText(begins, 'ddd');
    const isToday = !!name && name === tenantNow(begins, now)?.format('ddd');
    const mark = markOf(day, isToday, today);
    return { key: day?.MissionNodeId ?? index, name, isToday, mark, isFaint: !day?.Stat };
  });
}

/** Returns how many hours are left until the next question, or that none is waiting. */
export function waitingText(series: Mission | null | undefined, now = new Date(serverNow())): string {
  if (!series) return '';
  const times = series.Nodes?.map((day) => firstStat(day)?.TransactionBeginTime) ?? [];
  const weekday = tenantNow(times.find(Boolean), now)?.day() ?? now.getDay();
  const opens = times[weekday];
  const hours = opens ? dayjs(opens).diff(now, 'hour') : 0;
  return hours > 0 ? `${hours} saat kaldı` : 'Bekleyen Soru Bulunmuyor.';
}
