import { useEffect, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { type CacheTag, onTagsInvalidated } from '#/data/core';
import { useLatest } from './useLatest';
import { useRetryOnAppFocus } from './useRetryOnAppFocus';

interface Reasons {
  /** The record that the answer belongs to: a new one has a new answer. */
  resetKey?: unknown;
  /** What is sent may have changed it. */
  tag?: CacheTag;
}

/**
 * What a call brings for a component that shows it alone. Undefined while it runs, null after a failure. Another key
 * asks about something else, and an empty one asks nothing. What is there stays without a word while it is asked again.
 */
export function useAsyncData<Answer>(key: string, load: () => Observable<Answer>, { resetKey, tag }: Reasons = {}) {
  const [state, setState] = useState<{ key: string; data?: Answer | null }>({ key });
  const [attempt, setAttempt] = useState(0);
  const latest = useLatest(load);
  const retry = () => {
    setState({ key });
    setAttempt((before) => before + 1);
  };
  useEffect(() => {
    if (!key) return;
    const handleData = (data: Answer) => setState({ key, data });
    const handleError = () => setState((before) => (before.key === key && before.data ? before : { key, data: null }));
    const running = defer(latest.current).subscribe({ next: handleData, error: handleError });
    return () => running.unsubscribe();
  }, [key, resetKey, attempt, latest]);
  const latestRetry = useLatest(retry);
  useEffect(() => onTagsInvalidated((tags) => tag && tags.includes(tag) && latestRetry.current()), [tag, latestRetry]);
  const data = state.key === key ? state.data : undefined;
  useRetryOnAppFocus(data === null ? retry : null);
  return { data, retry };
}
