import { useCallback } from 'react';
import { onReturn } from '#/platform/appState';
import { useScreenFocusEffect } from './useIsScreenFocused';
import { useLatest } from './useLatest';

/**
 * Calls `retry` when the user returns to the app, or the device is online again. Pass null while nothing has failed.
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
