import { type RefObject, useEffect, useRef } from 'react';

/** Returns a ref to the value of the last render, for timers, gestures and listeners that are created only once. */
export function useLatest<T>(value: T): Readonly<RefObject<T>> {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  return latest;
}
