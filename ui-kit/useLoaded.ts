import { useEffect, useState } from 'react';
import { defer, type Observable } from 'rxjs';
import { type Fact, onFactsChanged } from '#/data/core';
import { useLatest } from './useLatest';
import { useRetryAtReturn } from './useRetryAtReturn';

interface Reasons {
  /** The record that the answer belongs to: a new one has a new answer. */
  of?: unknown;
  /** What is sent may have changed it. */
  fact?: Fact;
}

/**
 * What a call brings for a component that shows it alone. Undefined while it runs, null after a failure. Another key
 * asks about something else, and an empty one asks nothing. What is there stays without a word while it is asked again.
 */
export function useLoaded<Answer>(key: string, load: () => Observable<Answer>, { of, fact }: Reasons = {}) {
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
  }, [key, of, attempt, latest]);
  const again = useLatest(retry);
  useEffect(() => onFactsChanged((facts) => fact && facts.includes(fact) && again.current()), [fact, again]);
  const answer = held.key === key ? held.answer : undefined;
  useRetryAtReturn(answer === null ? retry : null);
  return { answer, retry };
}
