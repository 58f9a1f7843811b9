import type { PagedResult } from '#/data/records';
import type { Query } from './router';

const usualSize = 25;
const largestSize = 1000;

/** The page that the query asks for. */
export function page<T>(rows: readonly T[], query: Query): PagedResult<T> {
  const PageNumber = Math.max(1, Math.floor(query.number('pageNumber')) || 1);
  const PageSize = Math.min(largestSize, Math.max(1, Math.floor(query.number('pageSize')) || usualSize));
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

/** Whether a text holds what somebody typed, without regard to letter case as Turkish has it. */
export function holds(text: string | undefined, typed: string): boolean {
  return !typed || (text ?? '').toLocaleLowerCase('tr').includes(typed.toLocaleLowerCase('tr'));
}
