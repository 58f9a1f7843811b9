import { forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import type { PagedResult } from '../records';
import type { ActionRecord } from './actions';
import { withPage } from './queryKeyOf';

export type AnyPage = Partial<PagedResult<unknown>>;

/** How far somebody has followed a list. */
export interface ListProgress {
  /** What asks for its first page, and a text for what is asked. */
  trigger: ActionRecord;
  listKey: string;
  /** Its first question. It stays the same until something else is asked for in its place. */
  startedAt: number;
  /** How many of its pages are there, and how many of them fill the screen of somebody at its top. */
  pageCount: number;
  pageCountAtTop: number;
  isScrolledDown: boolean;
}

/** Copies of a page keep this, so a list can go on wherever its pages have been put together. */
const listProgress = Symbol('followed');

export const listProgressOf = (page: AnyPage): ListProgress | undefined =>
  (page as { [listProgress]?: ListProgress })[listProgress];

/** Whether two pages belong to one list, whichever of its pages each of them is, and nobody has left it meanwhile. */
export const isSameList = (one: AnyPage, other: AnyPage): boolean =>
  listProgressOf(one)?.startedAt === listProgressOf(other)?.startedAt;

const isPage = (response: unknown): response is AnyPage =>
  typeof response === 'object' && response !== null && 'PageNumber' in response;

/** A page that remembers how far its list was followed. Anything else stays as it is. */
export const withListProgress = (response: unknown, list: ListProgress): unknown =>
  // A page without rows is the last one, whatever it says.
  isPage(response)
    ? { ...response, HasNext: response.HasNext && !!response.Data?.length, [listProgress]: list }
    : response;

/** Whoever stands at the top of a list needs no more of it than is in sight there. */
export function setScrolledDown(page: AnyPage, isScrolledDown: boolean): void {
  const list = listProgressOf(page);
  if (list) list.isScrolledDown = isScrolledDown;
}

/** Several pages as if they were one. */
function joinPages(pages: readonly ActionRecord[][]): ActionRecord[] {
  const [[first, ...following] = []] = pages;
  const answers = pages.map(([response]) => response?.payload as AnyPage | null);
  const last = answers.at(-1);
  if (!first || !isPage(last)) return pages[0] ?? [];
  const Data = answers.flatMap((page) => page?.Data ?? []);
  const payload = { ...last, HasNext: last.HasNext && !!last.Data?.length, PageNumber: 1, Data };
  return [{ ...first, payload, pageCount: pages.length }, ...following];
}

/**
 * Asks for a list with all of its pages that are there, and answers in one go: rows move between pages when others come
 * or go. One page that fails is the answer for all.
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
        // Somebody may have read on meanwhile.
        return countPages() > pages.length ? fetchAfter(pages) : of(joinPages(pages));
      }),
    );
  };
  return fetchAfter([]);
}
