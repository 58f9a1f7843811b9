import type { PagedResult } from '#/data/records';
import type { Query } from './Query';
import { inLanguage } from './world/texts';

const defaultSize = 10;
const largestSize = 1000;

/** Returns the page of the rows that the query requests. */
export function page<T>(rows: readonly T[], query: Query): PagedResult<T> {
  const PageNumber = query.count('pageNumber', 1, 1_000_000);
  const PageSize = query.count('pageSize', defaultSize, largestSize);
  const end = PageNumber * PageSize;
  return {
    Data: rows.slice(end - PageSize, end),
    PageNumber,
    PageSize,
    HasNext: end < rows.length,
    TotalPageCount: Math.ceil(rows.length / PageSize),
    TotalRecordCount: rows.length,
  };
}

/** Returns a filter for times from the query's `beginTime` to its `endTime`. */
export function isWithin(query: Query): (time: number) => boolean {
  const begin = query.time('beginTime') ?? -Infinity;
  const end = query.time('endTime') ?? Infinity;
  return (time) => time >= begin && time < end;
}

export function newestFirst<T extends { time: number }>(rows: readonly T[]): T[] {
  return rows.toSorted((a, b) => b.time - a.time);
}

const folded = (text: string) => text.toLocaleLowerCase('tr').replaceAll('ı', 'i');

/** Whether a text contains what the user has typed, in either language. I, İ, ı and i count as the same letter. */
export function matchesSearch(text: string | undefined, typed: string): boolean {
  return (['tr', 'en'] as const).some((language) => folded(inLanguage(text ?? '', language)).includes(folded(typed)));
}

export const nextId = (rows: readonly { id: number }[]): number => Math.max(0, ...rows.map((row) => row.id)) + 1;
