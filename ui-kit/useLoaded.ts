import { useEffect, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { type CacheTag, onTagsInvalidated } from '#/data/core';
import { useLatest } from './useLatest';
import { useRetryAtReturn } from './useRetryAtReturn';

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
export function useLoaded<Answer>(key: string, load: () => Observable<Answer>, { resetKey, tag }: Reasons = {}) {
  const [held, hold] = useState<{ key: string; answer?: Answer | null }>({ key });
  const [attempt, setAttempt] = useState(0);
  const latest = useLatest(load);
  const retry = () => {
    hold({ key });
    setAttempt((before) => before + 1);
  };
  useEffect(() => {
    if (!key) return;
    const keep = (answer: Answer) => hold({ key, answer });
    const fail = () => hold((before) => (before.key === key && before.answer ? before : { key, answer: null }));
    const running = defer(latest.current).subscribe({ next: keep, error: fail });
    return () => running.unsubscribe();
  }, [key, resetKey, attempt, latest]);
  const again = useLatest(retry);
  useEffect(() => onTagsInvalidated((tags) => tag && tags.includes(tag) && again.current()), [tag, again]);
  const answer = held.key === key ? held.answer : undefined;
  useRetryAtReturn(answer === null ? retry : null);
  return { answer, retry };
}
