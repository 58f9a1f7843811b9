import { settings } from '#/config/settings';
import type { PeriodDefinition } from '#/data/records';
import { dayStart, monthStart, timeText } from './clock';
import { localized } from './texts';

export const periodKinds: PeriodDefinition[] = [
  { PeriodDefinitionId: settings.dayPeriodId, PeriodTypeCode: 'DLY', Name: localized('Günlük', 'Daily'), Ordinal: 1 },
  {
    PeriodDefinitionId: settings.weekPeriodId,
    PeriodTypeCode: 'WLY',
    Name: localized('Haftalık', 'Weekly'),
    Ordinal: 2,
  },
  {
    PeriodDefinitionId: settings.monthPeriodId,
    PeriodTypeCode: 'MLY',
    Name: localized('Aylık', 'Monthly'),
    Ordinal: 3,
  },
];

export interface Span {
  begin: number;
  end: number;
}

function span(code: string, time: number, back = 0): Span {
  if (code === 'DLY') return { begin: dayStart(time, -back), end: dayStart(time, 1 - back) };
  if (code === 'WLY') {
    const sinceMonday = (new Date(time).getDay() + 6) % 7;
    return {
      begin: dayStart(time, -sinceMonday - back * 7),
      end: dayStart(time, 7 - sinceMonday - back * 7),
    };
  }
  return { begin: monthStart(time, -back), end: monthStart(time, 1 - back) };
}

function codeOf(kindId: string): string {
  return periodKinds.find((kind) => kind.PeriodDefinitionId === kindId)?.PeriodTypeCode ?? 'MLY';
}

/** Returns the last periods of a kind, beginning with the current one. */
export function lastPeriods(now: number, kindId: string, count: number): Span[] {
  return Array.from({ length: count }, (_, back) => span(codeOf(kindId), now, back));
}

/** Returns the id of a period in trends, such as "MLY_2026-12-01". */
export function periodValue(kindId: string, { begin }: Span): string {
  return `${codeOf(kindId)}_${timeText(begin).slice(0, 10)}`;
}

/** Returns the period with this id. The id of a period kind stands for its current period. */
export function periodOf(value: string, now: number): Span {
  const [code = '', date = ''] = value.split('_');
  const time = new Date(`${date}T00:00:00`).getTime();
  return Number.isNaN(time) ? span(codeOf(value), now) : span(code, time);
}
