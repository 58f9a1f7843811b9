import { useCallback } from 'react';
import { onReturn } from '#/platform/appState';
import { useScreenFocusEffect } from './useIsScreenFocused';
import { useLatest } from './useLatest';

/**
 * Tries again by itself what could not be loaded, as soon as somebody comes back to the application, or the browser is
 * online again. Null where nothing has failed.
 */
export function useRetryOnAppFocus(retry: (() => void) | null): void {
  const latest = useLatest(retry);
  const hasFailed = retry !== null;
  const listen = useCallback(
    () => (hasFailed ? onReturn(() => latest.current?.()) : () => undefined),
    [hasFailed, latest],
  );
  useScreenFocusEffect(listen);
}
