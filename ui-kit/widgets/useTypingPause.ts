import { useCallback, useEffect, useRef } from 'react';

/** Runs what it is given once nobody has typed for so many ms: each call takes the place of the last one. */
export function useTypingPause(ms: number): (report: () => void) => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Somebody who has left must not have the list behind them filtered by what no field shows any more.
  useEffect(() => () => clearTimeout(timer.current), []);
  return useCallback(
    (report) => {
      clearTimeout(timer.current);
      timer.current = setTimeout(report, ms);
    },
    [ms],
  );
}
