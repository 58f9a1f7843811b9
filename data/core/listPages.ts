import { forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import type { PagedResult } from '../records';
import type { ActionRecord } from './actions';
import { withPage } from './queryKeyOf';

export type AnyPage = Partial<PagedResult<unknown>>;

/** How much of a list is loaded. */
export interface ListProgress {
  /** Loads the first page. */
  trigger: ActionRecord;
  queryKey: string;
  /** The sequence number of the query that first loaded this list. Refetches don't change it. */
  startedAt: number;
  /** The number of loaded pages. */
  pageCount: number;
  /** How many of them were loaded before the user scrolled down. At the top, a refetch loads only these. */
  pageCountAtTop: number;
  isScrolledDown: boolean;
}

/** A symbol is copied with the page, so the next page can still be loaded for a list that a reducer has merged. */
const listProgress = Symbol('listProgress');

export const listProgressOf = (page: AnyPage): ListProgress | undefined =>
  (page as { [listProgress]?: ListProgress })[listProgress];

/** False if another query has replaced the list in between. Different pages of one list are the same list. */
export const isSameList = (one: AnyPage, other: AnyPage): boolean =>
  listProgressOf(one)?.startedAt === listProgressOf(other)?.startedAt;

const isPage = (response: unknown): response is AnyPage =>
  typeof response === 'object' && response !== null && 'PageNumber' in response;

/** Stores the progress in a page. Other responses stay as they are. */
export const withListProgress = (response: unknown, list: ListProgress): unknown =>
  // A page without rows is the last one, whatever `HasNext` says.
  isPage(response)
    ? { ...response, HasNext: response.HasNext && !!response.Data?.length, [listProgress]: list }
    : response;

/** At the top of a list, a refetch only loads the pages that are needed there. */
export function setScrolledDown(page: AnyPage, isScrolledDown: boolean): void {
  const list = listProgressOf(page);
  if (list) list.isScrolledDown = isScrolledDown;
}

function joinPages(pages: readonly ActionRecord[][]): ActionRecord[] {
  const [[first, ...following] = []] = pages;
  const responses = pages.map(([response]) => response?.payload as AnyPage | null);
  const last = responses.at(-1);
  if (!first || !isPage(last)) return pages[0] ?? [];
  const Data = responses.flatMap((page) => page?.Data ?? []);
  const payload = { ...last, HasNext: last.HasNext && !!last.Data?.length, PageNumber: 1, Data };
  return [{ ...first, payload, pageCount: pages.length }, ...following];
}

/**
 * Loads several pages of a list and emits them as one response, because rows move between pages when others are added
 * or removed. If one page fails, the whole list does.
 */
export function fetchAllPages(
  trigger: ActionRecord,
  fetchPage: (trigger: ActionRecord) => Observable<ActionRecord[]>,
  countPages: () => number,
): Observable<ActionRecord[]> {
  const fetchAfter = (known: readonly ActionRecord[][]): Observable<ActionRecord[]> => {
    const numbers = Array.from({ length: Math.max(1, countPages()) - known.length }, (_, i) => known.length + i + 1);
    const [first, ...others] = numbers.map((number) =>
      fetchPage({ ...trigger, payload: withPage(trigger.payload, number) }),
    );
    return (others.length ? forkJoin([first!, ...others]) : first!.pipe(map((page) => [page]))).pipe(
      mergeMap((more) => {
        const pages = [...known, ...more];
        const failed = pages.find(([response]) => response?.error);
        if (failed) return of(failed);
        // The user may have loaded another page meanwhile.
        return countPages() > pages.length ? fetchAfter(pages) : of(joinPages(pages));
      }),
    );
  };
  return fetchAfter([]);
}
