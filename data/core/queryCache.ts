import type { ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import { ageOf } from './ageOf';
import { wereInvalidatedSince, nextSequenceNumber } from './tags';
import type { ListProgress } from './listPages';
import type { NamedSlice } from './namedSlice';
import { requestHandlerOf } from './epics';
import { pageOf, queryKeyOf, baseKeyOf, withPage } from './queryKeyOf';

/** A query as it was sent once. */
export interface CachedQuery {
  trigger: ActionRecord;
  rootType: string;
  /** A query replaces earlier ones with the same key. */
  key: string;
  queryKey: string;
  /** The query key without search text, order and details. While it stays the same, the old data stays visible. */
  baseKey: string;
  /** The values that its response fills. */
  values: readonly string[];
  /** Its values keep the responses to several payloads side by side, see `onKeyed`. */
  isKeyed: boolean;
  /** False for automatic refetches of data that was loaded before. */
  runsEpics: boolean;
  /** A sequence number that queries and invalidations share: the higher one came later. */
  order: number;
  sentAt: number;
  status: 'succeeded' | 'failed' | null;
  /** A mutation has changed its values while it was running, so the response may be outdated. */
  isInvalidated?: boolean;
}

/** The response that values hold. `query` is the one for the first page. */
interface CachedData extends ListProgress {
  query: CachedQuery;
}

export const staleTimeMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

/** Tracks which query has filled which value, and so which responses to ignore, what to clear and what to refetch. */
export function createQueryCache(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  /** The latest query for each key. For a list it is the one for the first page. */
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

  /** Returns null unless all values of the query hold a response to it. */
  function dataOf(query: CachedQuery): CachedData | null {
    const [data, ...others] = query.values.map((value) => cachedData.get(value));
    const hasData = [data, ...others].every((cached) => cached && isSameQuery(cached.query, query));
    return (hasData && data) || null;
  }

  /** A list with several pages keeps its rows during a refetch, so that the user doesn't lose their place. */
  const keepsStaleData = ({ query, pageCount }: CachedData) => query.isKeyed || pageCount > 1;

  /** Only responses to the latest query count, and a later page must follow the last one that is loaded. */
  function isCurrent(query: CachedQuery): boolean {
    const last = latestQueries.get(query.key);
    if (!last || !isSameQuery(last, query)) return false;
    const data = dataOf(query);
    if (firstPageOf(query) !== query) return data?.pageCount === pageOf(query.trigger.payload) - 1;
    return !data || data.query.order <= query.order;
  }

  /** If `isOther` is true for any data of the query's values, forgets it and returns the action that clears them. */
  function clear(query: CachedQuery, isOther: (data: CachedData) => boolean): ActionRecord | null {
    const cached = query.values.flatMap((value) => cachedData.get(value) ?? []);
    if (query.isKeyed || !cached.some(isOther)) return null;
    for (const value of query.values) cachedData.delete(value);
    return clearAction(query);
  }

  return {
    isStale,
    isCurrent,

    /** Returns null for mutations, of which every response counts, unless they have a `meta.for`. */
    createQuery(trigger: ActionRecord, runsEpics: boolean): CachedQuery | null {
      const { name, for: metaFor } = trigger.meta ?? {};
      const [rootType = ''] = stageOf(trigger.type) ?? [];
      const isQuery = !!requestHandlerOf(trigger.type)?.isQuery;
      if (metaFor === undefined && !isQuery) return null;
      const slice = sliceOf(name);
      const filled = (isQuery && slice?.valuesOf(successOf(rootType))) || [];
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

    /** False if another query has replaced it, or if a mutation may have changed its response. */
    isLatest: (query: CachedQuery) => latestQueries.get(query.key) === firstPageOf(query) && !isStale(query),

    /** False once another query has replaced the list, such as a search. Then there are no further pages to load. */
    isListCurrent: ({ listKey }: ListProgress) =>
      [...latestQueries.values()].some((last) => listKeyOf(last) === listKey),

    isLaterPage: (query: CachedQuery | null, first: CachedQuery) =>
      !!query && query.order < first.order && pageOf(query.trigger.payload) > 1 && isSameQuery(query, first),

    /** Whether the values already hold a response that can stay visible while it loads. */
    hasData(query: CachedQuery): boolean {
      const data = dataOf(query);
      if (!data || (isStale(data.query) && !keepsStaleData(data))) return false;
      return data.pageCount >= pageOf(query.trigger.payload);
    },

    /** Makes this the latest query for its values. Returns an action if their old data must not stay visible. */
    start(query: CachedQuery): ActionRecord | null {
      if (firstPageOf(query) !== query) return null;
      const { key, values } = query;
      for (const [other, last] of latestQueries) {
        // This query replaces older ones that fill the same values.
        if (other !== key && last.values.length && last.values.every((value) => values.includes(value))) {
          latestQueries.delete(other);
        }
      }
      latestQueries.set(key, query);
      return clear(query, (data) => data.query.baseKey !== query.baseKey);
    },

    /** How many pages a refetch has to load, so that the user keeps their place in the list. */
    countPages(query: CachedQuery): number {
      const data = dataOf(query);
      if (!data || query.isKeyed) return 1;
      return data.isScrolledDown ? data.pageCount : data.pageCountAtTop;
    },

    /** Call this with each response. Returns null if it came too late and must be ignored. */
    succeed(query: CachedQuery, pageCount = pageOf(query.trigger.payload)): ListProgress | null {
      if (!isCurrent(query) || isStale(query)) return null;
      const first = firstPageOf(query);
      const before = dataOf(query);
      // A later page doesn't make the first ones any newer.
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
      source.status = 'succeeded';
      return data;
    },

    /**
     * Returns an action if the values hold data that was only kept until the response: that of another search, or
     * outdated data.
     */
    fail(query: CachedQuery): ActionRecord | null {
      query.status = 'failed';
      if (firstPageOf(query) !== query) return null;
      return clear(query, ({ query: cached }) => !isSameQuery(cached, query) || isStale(cached));
    },

    /** Call this when values were set or cleared by anything but a query. */
    forget({ type, meta }: ActionRecord, values: readonly string[]): void {
      const { name } = meta ?? {};
      const [rootType] = stageOf(type) ?? [];
      // A late response must not fill cleared values again.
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

    /** Call this when a mutation has changed rows of these values: running queries for them have to be sent again. */
    invalidate(name: string | undefined, values: readonly string[]): void {
      const valueKeys = values.map((value) => `${name}|${value}`);
      for (const last of latestQueries.values()) {
        last.isInvalidated ||= !last.status && last.values.some((one) => valueKeys.includes(one));
      }
    },

    /** Returns the actions that clear what mutations may have changed. */
    clearStale(): ActionRecord[] {
      const stale = [...new Set(cachedData.values())].filter((data) => isStale(data.query) && !keepsStaleData(data));
      return stale.map(({ query }) => clearAction(query));
    },

    /**
     * Returns the queries to refetch: those that were invalidated or failed, or whose data is older than `maxAgeMs`.
     */
    refetches(maxAgeMs: number, hasGainedFocus: boolean): { trigger: ActionRecord; runsEpics: boolean }[] {
      const due = [...latestQueries.values()].filter((last) => {
        const cached = dataOf(last)?.query;
        if (last.isInvalidated) return true;
        if (cached) return isStale(cached) || ageOf(cached.sentAt) > maxAgeMs;
        // A successful query without data was overwritten by hand: leave that alone. Retry failed ones only on focus.
        return last.status !== 'succeeded' && (hasGainedFocus || !last.status) && last.values.length > 0;
      });
      return due.map(({ trigger, runsEpics, status }) => ({
        trigger: { ...trigger, payload: withPage(trigger.payload, 1) },
        runsEpics: runsEpics && status !== 'succeeded',
      }));
    },

    /** Returns the actions that clear these values, with the triggers that load them again. */
    reset(name: string, values: Iterable<string>): { clearAction: ActionRecord; trigger: ActionRecord }[] {
      const filled = new Set([...values].flatMap((value) => cachedData.get(`${name}|${value}`) ?? []));
      return [...filled].map(({ query, trigger }) => ({ clearAction: clearAction(query), trigger }));
    },
  };
}
