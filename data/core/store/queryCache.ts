import type { ActionRecord } from '../actions';
import { stageOf } from '../actionStatuses';
import { ageOf } from '../values/ageOf';
import { wereInvalidatedSince, nextSequenceNumber } from '../tags';
import type { ListProgress } from '../listPages';
import type { NamedSlice } from './namedSlice';
import { requestHandlerOf } from '../requestHandlers';
import { pageOf, queryKeyOf, baseKeyOf, withPage } from '../queryKeyOf';

/** A query as it was sent once. */
export interface CachedQuery {
  trigger: ActionRecord;
  /** Such as `MYCOMMUNICATION/LOADTOPICPOSTS`. The examples below are those of a search in this list. */
  rootType: string;
  /** `currentInfo|MYCOMMUNICATION/LOADTOPICPOSTS`. A query replaces earlier ones with the same request key. */
  requestKey: string;
  /** `MYCOMMUNICATION/LOADTOPICPOSTS|{"TopicId":7,"Query":"red"}`. All pages of a list have the same query key. */
  queryKey: string;
  /** `MYCOMMUNICATION/LOADTOPICPOSTS|{"TopicId":7}`. While it stays the same, the old data stays visible. */
  baseKey: string;
  /** The values that its response fills, such as `currentInfo|topicPosts`. */
  values: readonly string[];
  /**
   * Its values keep the responses to several payloads side by side, see `onKeyed`. `requestKey` and `values` then
   * contain the payload, too.
   */
  isKeyed: boolean;
  /** False for automatic refetches of data that was loaded before. */
  runsEpics: boolean;
  /** A sequence number that queries and invalidations share: the higher one came later. */
  order: number;
  sentAt: number;
  /** Null while it is running. */
  status: 'succeeded' | 'failed' | null;
  /** A mutation has changed its values while it was running, so the response may be outdated. */
  isOvertaken?: boolean;
}

/** Says where the data of a value comes from. */
interface CachedData extends ListProgress {
  /** For a list, the query that has loaded the first page. */
  query: CachedQuery;
}

export const staleTimeMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

export type QueryCache = ReturnType<typeof createQueryCache>;

/**
 * Tracks which query has filled which value, and so which responses to ignore, what to clear and what to refetch. The
 * values themselves are in the state: `reduce` clears them there.
 */
export function createQueryCache(
  sliceOf: (name: string | undefined) => NamedSlice | undefined,
  reduce: (record: ActionRecord) => void,
) {
  /** The latest queries by request key. For a list, it is the one for the first page. */
  const latestQueries = new Map<string, CachedQuery>();
  /** By value, such as `currentInfo|topicPosts`. */
  const cachedData = new Map<string, CachedData>();

  const wasInvalidated = ({ trigger, order, isOvertaken }: CachedQuery) =>
    isOvertaken || wereInvalidatedSince(requestHandlerOf(trigger.type)?.tags ?? [], order);
  const isSameQuery = (one: CachedQuery, other: CachedQuery) => one.queryKey === other.queryKey;
  /** For a later page of the current list, returns the query for the first page. Returns other queries themselves. */
  const firstPageOf = (query: CachedQuery) => {
    const latest = latestQueries.get(query.requestKey);
    return latest && pageOf(query.trigger.payload) > 1 && isSameQuery(latest, query) ? latest : query;
  };
  const isLaterPage = (query: CachedQuery) => firstPageOf(query) !== query;

  const clearAction = ({ rootType, trigger }: CachedQuery): ActionRecord => ({
    type: successOf(rootType),
    payload: null,
    meta: { name: trigger.meta?.name, clearing: true },
  });

  /** A keyed value has data for each payload. */
  function dataKeysOf(name: string | undefined, value: string): string[] {
    const valueKey = `${name}|${value}`;
    return [...cachedData.keys()].filter((key) => key === valueKey || key.startsWith(`${valueKey}|`));
  }

  /** Returns null unless all values of the query hold a response to it. */
  function dataOf(query: CachedQuery): CachedData | null {
    const cached = query.values.map((value) => cachedData.get(value));
    return (cached.every((data) => data && isSameQuery(data.query, query)) && cached[0]) || null;
  }

  /** A list with several pages keeps its rows during a refetch, so that the user doesn't lose their place. */
  const keepsInvalidatedData = ({ query, pageCount }: CachedData) => query.isKeyed || pageCount > 1;

  /** Only responses to the latest query count, and a later page must follow the last one that is loaded. */
  function acceptsResponse(query: CachedQuery): boolean {
    const latest = latestQueries.get(query.requestKey);
    if (!latest || !isSameQuery(latest, query)) return false;
    const data = dataOf(query);
    if (isLaterPage(query)) return data?.pageCount === pageOf(query.trigger.payload) - 1;
    return !data || data.query.order <= query.order;
  }

  /** Clears the values of a query if `isOther` is true for the data of any of them. */
  function clearIf(isOther: (data: CachedData) => boolean, query: CachedQuery): void {
    const cached = query.values.flatMap((value) => cachedData.get(value) ?? []);
    if (query.isKeyed || !cached.some(isOther)) return;
    for (const value of query.values) cachedData.delete(value);
    reduce(clearAction(query));
  }

  return {
    acceptsResponse,

    /**
     * Returns null for a mutation, because each of its responses counts. With `meta.for`, only the latest one does, as
     * for a query.
     */
    createQuery(trigger: ActionRecord, runsEpics: boolean): CachedQuery | null {
      const { name, for: metaFor } = trigger.meta ?? {};
      const [rootType = ''] = stageOf(trigger.type) ?? [];
      const isQuery = !!requestHandlerOf(trigger.type)?.isQuery;
      if (metaFor === undefined && !isQuery) return null;
      const slice = sliceOf(name);
      const filled = (isQuery && slice?.valuesOf(successOf(rootType))) || [];
      const isKeyed = !!slice?.isKeyed(successOf(rootType));
      const queryKey = queryKeyOf(rootType, trigger.payload);
      return {
        trigger,
        rootType,
        requestKey: `${name}|${isKeyed ? queryKey : rootType}`,
        queryKey,
        baseKey: baseKeyOf(rootType, trigger.payload),
        values: filled.map((value) => `${name}|${value}${isKeyed ? `|${queryKey}` : ''}`),
        isKeyed,
        runsEpics,
        order: nextSequenceNumber(),
        sentAt: Date.now(),
        status: null,
      };
    },

    /** False if another query has replaced it, or if a mutation may have changed its response. */
    canBeJoined: (query: CachedQuery) =>
      latestQueries.get(query.requestKey) === firstPageOf(query) && !wasInvalidated(query),

    /** False once another query has replaced the list, such as a search. Then there are no further pages to load. */
    isListCurrent: ({ queryKey }: ListProgress) =>
      [...latestQueries.values()].some((latest) => latest.queryKey === queryKey),

    /** True if `query` was sent for a later page of the list before `refetch` began to load the list again. */
    isPageReplacedBy: (query: CachedQuery, refetch: CachedQuery) =>
      query.order < refetch.order && pageOf(query.trigger.payload) > 1 && isSameQuery(query, refetch),

    /** Whether the values already hold a response that can stay visible while it loads. */
    hasData(query: CachedQuery): boolean {
      const data = dataOf(query);
      if (!data || (wasInvalidated(data.query) && !keepsInvalidatedData(data))) return false;
      return data.pageCount >= pageOf(query.trigger.payload);
    },

    /** Makes this the latest query for its values, and clears old data that must not stay visible. */
    start(query: CachedQuery): void {
      if (isLaterPage(query)) return;
      const { requestKey, values } = query;
      for (const [key, latest] of latestQueries) {
        // This query replaces older ones that fill the same values.
        if (key !== requestKey && latest.values.length && latest.values.every((value) => values.includes(value))) {
          latestQueries.delete(key);
        }
      }
      latestQueries.set(requestKey, query);
      clearIf((data) => data.query.baseKey !== query.baseKey, query);
    },

    /** How many pages a refetch has to load, so that the user keeps their place in the list. */
    countPages(query: CachedQuery): number {
      const data = dataOf(query);
      if (!data || query.isKeyed) return 1;
      return data.isScrolledDown ? data.pageCount : data.pageCountAtTop;
    },

    /** Call this with each response. Returns null if it came too late and must be ignored. */
    succeed(query: CachedQuery, pageCount = pageOf(query.trigger.payload)): ListProgress | null {
      if (!acceptsResponse(query) || wasInvalidated(query)) return null;
      const first = firstPageOf(query);
      const before = dataOf(query);
      // A later page doesn't make the first ones any newer.
      const source = before && first !== query ? before.query : first;
      const pageCountAtTop = before?.isScrolledDown ? Math.min(before.pageCountAtTop, pageCount) : pageCount;
      const trigger = { ...first.trigger, payload: withPage(first.trigger.payload, 1) };
      const data = {
        query: source,
        trigger,
        queryKey: first.queryKey,
        startedAt: before?.startedAt ?? first.order,
        pageCount,
        pageCountAtTop,
        isScrolledDown: !!before?.isScrolledDown,
      };
      for (const value of query.values) cachedData.set(value, data);
      source.status = 'succeeded';
      return data;
    },

    /** Clears data that was only kept until the response: that of another search, or invalidated data. */
    fail(query: CachedQuery): void {
      query.status = 'failed';
      if (isLaterPage(query)) return;
      clearIf(({ query: cached }) => !isSameQuery(cached, query) || wasInvalidated(cached), query);
    },

    /** Call this when values were set or cleared by anything but a query. */
    forget({ type, meta }: ActionRecord, values: readonly string[]): void {
      const { name } = meta ?? {};
      const [rootType] = stageOf(type) ?? [];
      // A late response must not fill cleared values again.
      if (meta?.clearing) {
        for (const [key, latest] of latestQueries) {
          if (latest.rootType === rootType && latest.trigger.meta?.name === name) latestQueries.delete(key);
        }
      }
      for (const value of values) for (const key of dataKeysOf(name, value)) cachedData.delete(key);
    },

    /** Call this when a mutation has changed rows of these values: running queries for them have to be sent again. */
    markOvertaken(name: string | undefined, values: readonly string[]): void {
      const valueKeys = values.map((value) => `${name}|${value}`);
      for (const latest of latestQueries.values()) {
        latest.isOvertaken ||= !latest.status && latest.values.some((one) => valueKeys.includes(one));
      }
    },

    /** Clears what mutations may have changed. */
    clearInvalidated(): void {
      for (const data of new Set(cachedData.values())) {
        if (wasInvalidated(data.query) && !keepsInvalidatedData(data)) reduce(clearAction(data.query));
      }
    },

    /**
     * Returns the queries to refetch: those that were invalidated or failed, or whose data is older than `maxAgeMs`.
     * Also returns running ones, which the refetch joins unless they have become stale.
     */
    refetches(maxAgeMs: number, hasGainedFocus: boolean): { trigger: ActionRecord; runsEpics: boolean }[] {
      const due = [...latestQueries.values()].filter((latest) => {
        const cached = dataOf(latest)?.query;
        if (latest.isOvertaken) return true;
        if (cached) return wasInvalidated(cached) || ageOf(cached.sentAt) > maxAgeMs;
        // A successful query without data was overwritten by hand: leave that alone. Retry failed ones only on focus.
        return latest.status !== 'succeeded' && (hasGainedFocus || !latest.status) && latest.values.length > 0;
      });
      return due.map(({ trigger, runsEpics, status }) => ({
        trigger: { ...trigger, payload: withPage(trigger.payload, 1) },
        runsEpics: runsEpics && status !== 'succeeded',
      }));
    },

    /** Forgets all queries. Stop them before: they would be stored again. */
    clear(): void {
      latestQueries.clear();
      cachedData.clear();
    },

    /** Returns the actions that clear these values, with the triggers that load them again. */
    resets(name: string, values: Iterable<string>): { clearAction: ActionRecord; trigger: ActionRecord }[] {
      const keys = [...values].flatMap((value) => dataKeysOf(name, value));
      const filled = new Set(keys.flatMap((key) => cachedData.get(key) ?? []));
      return [...filled].map(({ query, trigger }) => ({ clearAction: clearAction(query), trigger }));
    },
  };
}
