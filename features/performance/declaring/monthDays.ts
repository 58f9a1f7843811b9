import { dateText } from '#/ui-kit/texts';

/** A calendar day without a time zone, such as "2024-03-31". */
export type Day = string;

const dayMs = 24 * 60 * 60 * 1000;
const dayOf = (time: number): Day => new Date(time).toISOString().slice(0, 10);

/** Returns the day in the phone's time zone, which is the one that the form shows. */
export const localDay = (time: number): Day => dateText(new Date(time).toISOString(), 'YYYY-MM-DD');

/** Returns the weeks of a month, each with seven days from Monday on. Some are in the months before and after. */
export function weeksOf(month: Day): Day[][] {
  const first = new Date(`${month.slice(0, 7)}-01T00:00:00Z`);
  const sinceMonday = (first.getUTCDay() + 6) % 7;
  const start = first.getTime() - sinceMonday * dayMs;
  const last = Date.UTC(first.getUTCFullYear(), first.getUTCMonth() + 1, 0);
  const weekCount = Math.ceil((last - start + dayMs) / (7 * dayMs));
  return Array.from({ length: weekCount }, (_, week) =>
    Array.from({ length: 7 }, (_day, day) => dayOf(start + (week * 7 + day) * dayMs)),
  );
}

export function monthAfter(month: Day, months: number): Day {
  const date = new Date(`${month.slice(0, 7)}-01T00:00:00Z`);
  return dayOf(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + months, 1));
}
