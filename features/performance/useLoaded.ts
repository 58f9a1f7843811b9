import { useEffect, useState } from 'react';
import type { Observable } from 'rxjs';
import { type Fact, onFactsChanged } from '#/data/core';
import { useLatest } from '#/ui-kit/useLatest';

/**
 * What a call brings for a component that shows it alone. Undefined while it runs, null after a failure. Another key
 * asks anew and lets go of what was there, and so does whatever is sent that changes the fact; an empty one asks nothing.
 */
export function useLoaded<Answer>(key: string, load: () => Observable<Answer>, fact?: Fact) {
  const [answer, setAnswer] = useState<Answer | null>();
  const [attempt, setAttempt] = useState(0);
  const latest = useLatest(load);
  useEffect(() => {
    setAnswer(undefined);
    if (!key) return;
    const running = latest.current().subscribe({ next: setAnswer, error: () => setAnswer(null) });
    return () => running.unsubscribe();
  }, [key, attempt, latest]);
  useEffect(
    () => onFactsChanged((facts) => fact && facts.includes(fact) && setAttempt((before) => before + 1)),
    [fact],
  );
  return { answer, retry: () => setAttempt(attempt + 1) };
}
