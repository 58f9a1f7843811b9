import { useCallback, useEffect, useRef, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { ageOf, type CacheTag, onTagsInvalidated, staleTimeMs } from '#/data/core';
import { onReturn } from '#/platform/appState';
import { useScreenFocusEffect } from './useIsScreenFocused';
import { useLatest } from './useLatest';

interface AsyncDataOptions {
  /** Loads again when this value changes. The old data stays meanwhile, and also if that fails. */
  resetKey?: unknown;
  /** Loads again when a mutation invalidates this tag. */
  tag?: CacheTag;
}

/**
 * Loads data that only one component shows, without a store. `data` is undefined while it loads, and null after a
 * failure. Another `key` drops the data and loads again; an empty one loads nothing. Stale data is loaded again when the
 * user returns to the screen or the app, as in stores.
 */
export function useAsyncData<Data>(
  key: string,
  load: () => Observable<Data>,
  { resetKey, tag }: AsyncDataOptions = {},
) {
  const [state, setState] = useState<{ key: string; data?: Data | null }>({ key });
  const [attempt, setAttempt] = useState(0);
  const loadedAt = useRef(0);
  const latest = useLatest(load);
  const reload = () => setAttempt((before) => before + 1);
  const retry = () => {
    setState({ key });
    reload();
  };
  useEffect(() => {
    if (!key) return;
    loadedAt.current = Date.now();
    const handleData = (data: Data) => setState({ key, data });
    const handleError = () => {
      loadedAt.current = 0;
      setState((before) => (before.key === key && before.data ? before : { key, data: null }));
    };
    const subscription = defer(latest.current).subscribe({ next: handleData, error: handleError });
    return () => subscription.unsubscribe();
  }, [key, resetKey, attempt, latest]);
  const latestRetry = useLatest(retry);
  useEffect(() => onTagsInvalidated((tags) => tag && tags.includes(tag) && latestRetry.current()), [tag, latestRetry]);
  const data = state.key === key ? state.data : undefined;

  const latestReload = useLatest(() => {
    if (key && ageOf(loadedAt.current) >= staleTimeMs) (data ? reload : retry)();
  });
  useScreenFocusEffect(
    useCallback(() => {
      const refetchStale = () => latestReload.current();
      refetchStale();
      return onReturn(refetchStale);
    }, [latestReload]),
  );
  return { data, retry };
}
