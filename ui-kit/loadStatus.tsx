import { createContext, use, useCallback } from 'react';
import { useSelector } from 'react-redux';
import { failedTriggers, type NamedRequest, type RequestStates, useScreenStore } from '#/data/core';
import type { SliceOf } from './connectSlice';
import { useLatest } from './useLatest';

/** Sends again what could not be loaded. */
export type Retry = () => void;

/** How it stands with what is not there: on its way, not to be had, or simply nothing. */
export interface LoadStatus {
  isLoading: boolean;
  retry: Retry | null;
}

/** Set around whatever shows the answers of requests. */
export const LoadStatusContext = createContext<LoadStatus>({ isLoading: false, retry: null });

export const useLoadStatus = (): LoadStatus => use(LoadStatusContext);

/** What to do about the failed load whose answer belongs here; null where all is well. */
export const useErrorRetry = (): Retry | null => use(LoadStatusContext).retry;

/** The same for a page that asks about its requests itself. */
export function useRetry<State>(sliceName: SliceOf<State, object>, requests: readonly NamedRequest[]): Retry | null {
  const store = useScreenStore<Record<string, Partial<RequestStates>>>();
  const hasFailed = useSelector(
    (state: Record<string, Partial<RequestStates>>) => failedTriggers(state[sliceName], requests).length > 0,
  );
  const latest = useLatest(requests);
  const retry = useCallback(() => store.retry(sliceName, latest.current), [store, sliceName, latest]);
  return hasFailed ? retry : null;
}
