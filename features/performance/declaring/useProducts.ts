import { useEffect, useState } from 'react';
import { turkishToLower } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Activity, PagedResult } from '#/data/records';
import { useLoaded } from '#/ui-kit/useLoaded';
import { useTimer } from '#/ui-kit/useTimer';

const Expand = 'ParentActivity';
const shortestQuery = 2;
const pauseMs = 500;
const firstPageSize = 100;

export type Catalog = ReturnType<typeof useProducts>;

/** What can be declared: what is offered first, or what a search of the server has found. Not offered, it asks nobody. */
export function useProducts(isOffered = true) {
  const [text, setText] = useState('');
  const [query, setQuery] = useState('');
  const [further, setFurther] = useState<Activity[]>([]);
  const [page, setPage] = useState(1);
  const pause = useTimer();

  const search = (typed: string) => {
    setText(typed);
    const wanted = typed.length >= shortestQuery ? turkishToLower(typed) : '';
    pause.start(() => {
      setQuery(wanted);
      setPage(1);
      setFurther([]);
    }, typed ? pauseMs : 0);
  };

  const first = useLoaded(isOffered ? `1 ${query}` : '', () =>
    myMechanicApi.getCurrentUserActivityCatalog(
      query ? { query, PageNumber: 1, Expand } : { PageSize: firstPageSize, Expand },
    ),
  );
  const next = useLoaded<PagedResult<Activity>>(page > 1 ? `${page} ${query}` : '', () =>
    myMechanicApi.getCurrentUserActivityCatalog({ query, PageNumber: page, Expand }),
  );
  useEffect(() => {
    const rows = next.answer?.Data;
    if (rows) setFurther((before) => [...before, ...rows]);
  }, [next.answer]);

  const last = page > 1 ? next : first;
  return {
    text,
    search,
    isSearched: !!query,
    products: first.answer && [...first.answer.Data, ...further],
    isLoading: first.answer === undefined,
    retry: last.answer === null ? last.retry : null,
    loadMore: () => query && last.answer?.HasNext && setPage(page + 1),
  };
}
