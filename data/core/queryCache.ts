import type { ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import { ageOf } from './ageOf';
import { wereInvalidatedSince, nextSequenceNumber } from './tags';
import type { ListProgress } from './listPages';
import type { NamedSlice } from './namedSlice';
import { requestHandlerOf } from './epics';
import { pageOf, queryKeyOf, baseKeyOf, withPage } from './queryKeyOf';

/** What a trigger asks. */
export interface CachedQuery {
  trigger: ActionRecord;
  rootType: string;
  /** Questions with one key take each other's place. */
  key: string;
  queryKey: string;
  /** Coarser than the subject: content about the same may stay until the answer is there. */
  baseKey: string;
  /** The values that hold the answer. */
  values: readonly string[];
  /** Its answer stands beside others: it takes no place, and nobody takes it away. */
  isKeyed: boolean;
  /** Steps follow from its answer: a page has asked, and not the store. */
  runsEpics: boolean;
  /** Which of two was asked later. */
  order: number;
  sentAt: number;
  status: 'answered' | 'failed' | null;
  /** What was sent meanwhile has changed a row, of which its answer may not know. */
  isInvalidated?: boolean;
}

/** The answer that values hold, with the question for its first page. */
interface CachedData extends ListProgress {
  query: CachedQuery;
}

/** How long an answer passes for the present state. */
export const staleTimeMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

/** Sees to it that a value never holds anything but what was asked for last, as the server tells it now. */
export function createQueryCache(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  /** The last question of each key. For a list that is the one for its first page. */
  const latestQueries = new Map<string, CachedQuery>();
  const cachedData = new Map<string, CachedData>();

  const isStale = ({ trigger, order, isInvalidated }: CachedQuery) =>
    isInvalidated || wereInvalidatedSince(requestHandlerOf(trigger.type)?.tags ?? [], order);
  const isSameQuery = (one: CachedQuery, other: CachedQuery) =>
    one.baseKey === other.baseKey && one.queryKey === other.queryKey;
  const listKeyOf = ({ baseKey, queryKey }: CachedQuery) => `${baseKey}|${queryKey}`;
  const firstPageOf = (query: CachedQuery) => {
    const last = latestQueries.get(query.key);
    return last && pageOf(query.trigger.payload) > 1 && isSameQuery(last, query) ? last : query;
  };

  const clearAction = ({ rootType, trigger }: CachedQuery): ActionRecord => ({
    type: successOf(rootType),
    payload: null,
    meta: { name: trigger.meta?.name, clearing: true },
  });

  /** What all its values hold of the same. */
  function dataOf(query: CachedQuery): CachedData | null {
    const [data, ...others] = query.values.map((value) => cachedData.get(value));
    const hasData = [data, ...others].every((cached) => cached && isSameQuery(cached.query, query));
    return (hasData && data) || null;
  }

  /** Rows of a list that somebody has followed stay until the new ones come, or can't be had. */
  const keepsStaleData = ({ query, pageCount }: CachedData) => query.isKeyed || pageCount > 1;

  /** Only the latest question counts, and only its latest answer. A further page has to follow on what is there. */
  function isCurrent(query: CachedQuery): boolean {
    const last = latestQueries.get(query.key);
    if (!last || !isSameQuery(last, query)) return false;
    const data = dataOf(query);
    if (firstPageOf(query) !== query) return data?.pageCount === pageOf(query.trigger.payload) - 1;
    return !data || data.query.order <= query.order;
  }

  /** Takes away what a question does not ask for. */
  function clear(query: CachedQuery, isOther: (data: CachedData) => boolean): ActionRecord | null {
    const cached = query.values.flatMap((value) => cachedData.get(value) ?? []);
    if (query.isKeyed || !cached.some(isOther)) return null;
    for (const value of query.values) cachedData.delete(value);
    return clearAction(query);
  }

  return {
    isStale,
    isCurrent,

    /** Null where answers to a trigger never get in each other's way. */
    createQuery(trigger: ActionRecord, runsEpics: boolean): CachedQuery | null {
      const { name, for: metaFor } = trigger.meta ?? {};
      const [rootType = ''] = stageOf(trigger.type) ?? [];
      const reads = !!requestHandlerOf(trigger.type)?.isQuery;
      if (metaFor === undefined && !reads) return null;
      const slice = sliceOf(name);
      const filled = (reads && slice?.valuesOf(successOf(rootType))) || [];
      const isKeyed = !!slice?.isKeyed(successOf(rootType));
      const queryKey = queryKeyOf(trigger.payload);
      return {
        trigger,
        rootType,
        key: `${name}|${rootType}${isKeyed ? `|${queryKey}` : ''}`,
        queryKey,
        baseKey: `${rootType}|${baseKeyOf(trigger.payload)}`,
        values: filled.map((value) => `${name}|${value}${isKeyed ? `|${rootType}|${queryKey}` : ''}`),
        isKeyed,
        runsEpics,
        order: nextSequenceNumber(),
        sentAt: Date.now(),
        status: null,
      };
    },

    /** Whether a question on its way is still the one that would be asked now. */
    isLatest: (query: CachedQuery) => latestQueries.get(query.key) === firstPageOf(query) && !isStale(query),

    /** Whether a list is still what was asked for last. Once people look for something else, it has no further page. */
    isListCurrent: ({ listKey }: ListProgress) =>
      [...latestQueries.values()].some((last) => listKeyOf(last) === listKey),

    isLaterPage: (query: CachedQuery | null, first: CachedQuery) =>
      !!query && query.order < first.order && pageOf(query.trigger.payload) > 1 && isSameQuery(query, first),

    /** Whether its answer is there, or what will do until it comes. */
    hasData(query: CachedQuery): boolean {
      const data = dataOf(query);
      if (!data || (isStale(data.query) && !keepsStaleData(data))) return false;
      return data.pageCount >= pageOf(query.trigger.payload);
    },

    /** From now on this is asked for. What has to go for that is returned. */
    start(query: CachedQuery): ActionRecord | null {
      if (firstPageOf(query) !== query) return null;
      const { key, values } = query;
      for (const [other, last] of latestQueries) {
        // What fills the same values in another way has had its turn.
        if (other !== key && last.values.length && last.values.every((value) => values.includes(value))) {
          latestQueries.delete(other);
        }
      }
      latestQueries.set(key, query);
      return clear(query, (data) => data.query.baseKey !== query.baseKey);
    },

    /** How many pages belong to the answer: whoever asks for a list again gets it as far as somebody has followed it. */
    countPages(query: CachedQuery): number {
      const data = dataOf(query);
      if (!data || query.isKeyed) return 1;
      return data.isScrolledDown ? data.pageCount : data.pageCountAtTop;
    },

    /** From now on its values hold the answer. Null where that comes too late to count. */
    succeed(query: CachedQuery, pageCount = pageOf(query.trigger.payload)): ListProgress | null {
      if (!isCurrent(query) || isStale(query)) return null;
      const first = firstPageOf(query);
      const before = dataOf(query);
      // A further page makes those before it no newer.
      const source = before && first !== query ? before.query : first;
      const isScrolledDown = !!before?.isScrolledDown;
      const pageCountAtTop = isScrolledDown ? Math.min(before!.pageCountAtTop, pageCount) : pageCount;
      const trigger = { ...first.trigger, payload: withPage(first.trigger.payload, 1) };
      const data = {
        query: source,
        trigger,
        listKey: listKeyOf(first),
        startedAt: before?.startedAt ?? first.order,
        pageCount,
        pageCountAtTop,
        isScrolledDown,
      };
      for (const value of query.values) cachedData.set(value, data);
      source.status = 'answered';
      return data;
    },

    /** What has to go once it can't be had. */
    fail(query: CachedQuery): ActionRecord | null {
      query.status = 'failed';
      if (firstPageOf(query) !== query) return null;
      return clear(query, ({ query: cached }) => !isSameQuery(cached, query) || isStale(cached));
    },

    /** Values of a slice have been set or emptied: whatever was known of them is over. */
    forget({ type, meta }: ActionRecord, values: readonly string[]): void {
      const { name } = meta ?? {};
      const [rootType] = stageOf(type) ?? [];
      // What has been emptied stays empty, whatever is still on its way.
      if (meta?.clearing) {
        for (const [key, last] of latestQueries) {
          if (last.rootType === rootType && last.trigger.meta?.name === name) latestQueries.delete(key);
        }
      }
      for (const value of values) {
        const valueKey = `${name}|${value}`;
        for (const cached of [...cachedData.keys()]) {
          if (cached === valueKey || cached.startsWith(`${valueKey}|`)) cachedData.delete(cached);
        }
      }
    },

    /** Something sent has changed rows of these values: what is still on its way for them has to be asked again. */
    invalidate(name: string | undefined, values: readonly string[]): void {
      const valueKeys = values.map((value) => `${name}|${value}`);
      for (const last of latestQueries.values()) {
        last.isInvalidated ||= !last.status && last.values.some((one) => valueKeys.includes(one));
      }
    },

    /** Something sent may have changed what is shown: the records that take it away. */
    clearStale(): ActionRecord[] {
      const stale = [...new Set(cachedData.values())].filter((data) => isStale(data.query) && !keepsStaleData(data));
      return stale.map(({ query }) => clearAction(query));
    },

    /**
     * What to ask again: what something sent may have changed, what has been there for long, and what could not be had.
     */
    refetches(maxAgeMs: number, hasGainedFocus: boolean): { trigger: ActionRecord; isHeard: boolean }[] {
      const due = [...latestQueries.values()].filter((last) => {
        const cached = dataOf(last)?.query;
        if (last.isInvalidated) return true;
        if (cached) return isStale(cached) || ageOf(cached.sentAt) > maxAgeMs;
        // What has been put there since by hand is left alone, and what could not be had is for those who come to see it.
        return last.status !== 'answered' && (hasGainedFocus || !last.status) && last.values.length > 0;
      });
      return due.map(({ trigger, runsEpics, status }) => ({
        trigger: { ...trigger, payload: withPage(trigger.payload, 1) },
        isHeard: runsEpics && status !== 'answered',
      }));
    },

    /** What has filled values of a slice, to be taken away and asked for as if for the first time. */
    reset(name: string, values: Iterable<string>): { clearAction: ActionRecord; trigger: ActionRecord }[] {
      const filled = new Set([...values].flatMap((value) => cachedData.get(`${name}|${value}`) ?? []));
      return [...filled].map(({ query, trigger }) => ({ clearAction: clearAction(query), trigger }));
    },
  };
}
