import { type RefObject, useEffect, useRef } from 'react';

/** The value of the last drawing, for what is made once and runs later: timers, gestures, listeners. */
export function useLatest<T>(value: T): Readonly<RefObject<T>> {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  return latest;
}
