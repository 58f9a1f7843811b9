import { useEffect, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { type CacheTag, onTagsInvalidated } from '#/data/core';
import { useLatest } from './useLatest';
import { useRetryOnAppFocus } from './useRetryOnAppFocus';

interface AsyncDataOptions {
  /** Loads again when this value changes. The old data stays meanwhile, and also if that fails. */
  resetKey?: unknown;
  /** Loads again when a mutation invalidates this tag. */
  tag?: CacheTag;
}

/**
 * Loads data that only one component shows, without a store. `data` is undefined while it loads, and null after a
 * failure. Another `key` drops the data and loads again; an empty one loads nothing.
 */
export function useAsyncData<Data>(
  key: string,
  load: () => Observable<Data>,
  { resetKey, tag }: AsyncDataOptions = {},
) {
  const [state, setState] = useState<{ key: string; data?: Data | null }>({ key });
  const [attempt, setAttempt] = useState(0);
  const latest = useLatest(load);
  const retry = () => {
    setState({ key });
    setAttempt((before) => before + 1);
  };
  useEffect(() => {
    if (!key) return;
    const handleData = (data: Data) => setState({ key, data });
    const handleError = () => setState((before) => (before.key === key && before.data ? before : { key, data: null }));
    const subscription = defer(latest.current).subscribe({ next: handleData, error: handleError });
    return () => subscription.unsubscribe();
  }, [key, resetKey, attempt, latest]);
  const latestRetry = useLatest(retry);
  useEffect(() => onTagsInvalidated((tags) => tag && tags.includes(tag) && latestRetry.current()), [tag, latestRetry]);
  const data = state.key === key ? state.data : undefined;
  useRetryOnAppFocus(data === null ? retry : null);
  return { data, retry };
}
