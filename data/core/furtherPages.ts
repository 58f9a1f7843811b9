import { forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import type { PagedResult } from '../records';
import type { ActionRecord } from './actions';
import { withPage } from './subjectOf';

export type AnyPage = Partial<PagedResult<unknown>>;

/** How far somebody has followed a list. */
export interface Followed {
  /** What asks for its first page, and a text for what is asked. */
  trigger: ActionRecord;
  subject: string;
  /** Its first question. It stays the same until something else is asked for in its place. */
  begunAt: number;
  /** How many of its pages are there, and how many of them fill the screen of somebody at its top. */
  pageCount: number;
  countAtTop: number;
  isFurtherDown: boolean;
}

/** Copies of a page keep this, so a list can go on wherever its pages have been put together. */
const followed = Symbol('followed');

export const followedOf = (page: AnyPage): Followed | undefined => (page as { [followed]?: Followed })[followed];

/** Whether two pages belong to one list, whichever of its pages each of them is, and nobody has left it meanwhile. */
export const isSameList = (one: AnyPage, other: AnyPage): boolean =>
  followedOf(one)?.begunAt === followedOf(other)?.begunAt;

const isPage = (answer: unknown): answer is AnyPage =>
  typeof answer === 'object' && answer !== null && 'PageNumber' in answer;

/** A page that remembers how far its list was followed. Anything else stays as it is. */
export const asFollowed = (answer: unknown, list: Followed): unknown =>
  // A page without rows is the last one, whatever it says.
  isPage(answer) ? { ...answer, HasNext: answer.HasNext && !!answer.Data?.length, [followed]: list } : answer;

/** Whoever stands at the top of a list needs no more of it than is in sight there. */
export function keepPlace(page: AnyPage, isFurtherDown: boolean): void {
  const list = followedOf(page);
  if (list) list.isFurtherDown = isFurtherDown;
}

/** Several pages as if they were one. */
function joined(pages: readonly ActionRecord[][]): ActionRecord[] {
  const [[first, ...following] = []] = pages;
  const answers = pages.map(([answer]) => answer?.payload as AnyPage | null);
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
export function askForAll(
  trigger: ActionRecord,
  ask: (trigger: ActionRecord) => Observable<ActionRecord[]>,
  countPages: () => number,
): Observable<ActionRecord[]> {
  const askFrom = (known: readonly ActionRecord[][]): Observable<ActionRecord[]> => {
    const numbers = Array.from({ length: Math.max(1, countPages()) - known.length }, (_, i) => known.length + i + 1);
    const [first, ...others] = numbers.map((number) => ask({ ...trigger, payload: withPage(trigger.payload, number) }));
    return (others.length ? forkJoin([first!, ...others]) : first!.pipe(map((page) => [page]))).pipe(
      mergeMap((more) => {
        const pages = [...known, ...more];
        const failed = pages.find(([answer]) => answer?.error);
        if (failed) return of(failed);
        // Somebody may have read on meanwhile.
        return countPages() > pages.length ? askFrom(pages) : of(joined(pages));
      }),
    );
  };
  return askFrom([]);
}
