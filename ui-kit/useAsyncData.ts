import { useCallback, useEffect, useRef, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { ageOf, type CacheTag, onTagsInvalidated, staleTimeMs } from '#/data/core';
import { onReturn } from '#/platform/appState';
import { useScreenFocusEffect } from './useIsScreenFocused';
import { useLatest } from './useLatest';

interface AsyncDataOptions {
  /**
   * Loads again when this value changes, such as a record that was refetched. The old data stays meanwhile, and also if
   * that fails.
   */
  resetKey?: unknown;
  /** With this text, a new `resetKey` only matters if the text has changed, too, or if the data is stale. */
  changeKey?: string;
  /** Drops the data and loads again when a mutation invalidates this tag. */
  tag?: CacheTag;
}

/**
 * Loads data that only one component shows, without a store. `data` is undefined while it loads, and null after a
 * failure. Another `key` drops the data and loads again; an empty one loads nothing. Without a `resetKey`, stale data is
 * loaded again when the user returns to the screen or the app, as in stores.
 */
export function useAsyncData<Data>(
  key: string,
  load: () => Observable<Data>,
  { resetKey, changeKey, tag }: AsyncDataOptions = {},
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
  const change = changeKey ?? resetKey;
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
  }, [key, change, attempt, latest]);
  const latestRetry = useLatest(retry);
  useEffect(() => onTagsInvalidated((tags) => tag && tags.includes(tag) && latestRetry.current()), [tag, latestRetry]);
  const data = state.key === key ? state.data : undefined;

  const reloadStale = useLatest(() => {
    if (key && ageOf(loadedAt.current) >= staleTimeMs) (data ? reload : retry)();
  });
  useEffect(() => reloadStale.current(), [resetKey, reloadStale]);
  const handleReturn = useLatest(() => {
    if (data === null || resetKey === undefined) reloadStale.current();
  });
  useScreenFocusEffect(
    useCallback(() => {
      const run = () => handleReturn.current();
      run();
      return onReturn(run);
    }, [handleReturn]),
  );
  return { data, retry };
}
