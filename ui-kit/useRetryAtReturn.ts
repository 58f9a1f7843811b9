import { useCallback } from 'react';
import { onAppStateChange } from '#/platform/appState';
import { useWhileInFront } from './useIsInFront';
import { useLatest } from './useLatest';

/**
 * Tries again by itself what could not be loaded, as soon as somebody comes back to the application: most often the line
 * was gone and is there again. Null where nothing has failed.
 */
export function useRetryAtReturn(retry: (() => void) | null): void {
  const latest = useLatest(retry);
  const hasFailed = retry !== null;
  const listen = useCallback(
    () => (hasFailed ? onAppStateChange((state) => state === 'active' && latest.current?.()) : () => undefined),
    [hasFailed, latest],
  );
  useWhileInFront(listen);
}
