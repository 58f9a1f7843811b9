import { createContext, use, useCallback } from 'react';
import { useSelector } from 'react-redux';
import { failedTriggers, type RequestOrRootType, type RequestStates, useScreenStore } from '#/data/core';
import type { SliceOf } from './connectSlice';
import { useLatest } from './useLatest';

/** Sends the failed requests again. */
export type Retry = () => void;

/** Tells why a value is missing: it is loading, its request has failed (then `retry` is set), or there is none. */
export interface LoadStatus {
  isLoading: boolean;
  retry: Retry | null;
}

/** Provided by `connectSlice`. */
export const LoadStatusContext = createContext<LoadStatus>({ isLoading: false, retry: null });

export const useLoadStatus = (): LoadStatus => use(LoadStatusContext);

/** Returns a function that sends the failed requests again, or null if none has failed. */
export const useErrorRetry = (): Retry | null => use(LoadStatusContext).retry;

/** Does the same for requests that you name, also outside of `connectSlice`. */
export function useRetry<State>(
  sliceName: SliceOf<State, object>,
  requests: readonly RequestOrRootType[],
): Retry | null {
  const store = useScreenStore<Record<string, Partial<RequestStates>>>();
  const hasFailed = useSelector(
    (state: Record<string, Partial<RequestStates>>) => failedTriggers(state[sliceName], requests).length > 0,
  );
  const latest = useLatest(requests);
  const retry = useCallback(() => store.retry(sliceName, latest.current), [store, sliceName, latest]);
  return hasFailed ? retry : null;
}
