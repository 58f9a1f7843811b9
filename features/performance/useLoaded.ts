import { useEffect, useState } from 'react';
import type { Observable } from 'rxjs';
import { useLatest } from '#/ui-kit/useLatest';

/**
 * What a call brings for a component that shows it alone. Undefined while it runs, null after a failure. Another key
 * asks anew and lets go of what was there; an empty one asks nothing.
 */
export function useLoaded<Answer>(key: string, load: () => Observable<Answer>) {
  const [answer, setAnswer] = useState<Answer | null>();
  const [attempt, setAttempt] = useState(0);
  const latest = useLatest(load);
  useEffect(() => {
    setAnswer(undefined);
    if (!key) return;
    const running = latest.current().subscribe({ next: setAnswer, error: () => setAnswer(null) });
    return () => running.unsubscribe();
  }, [key, attempt, latest]);
  return { answer, retry: () => setAttempt(attempt + 1) };
}
