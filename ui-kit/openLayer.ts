import { useEffect, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';

const fadeMs = 500;
const watchers = new Set<() => void>();
let openLayers = 0;

function count(change: 1 | -1) {
  openLayers += change;
  watchers.forEach((watcher) => watcher());
}

/** For what opens over a screen in a window of its own, apart from dialogs. */
export function useOpenLayer(isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen || Platform.OS !== 'ios') return;
    count(1);
    return () => void setTimeout(() => count(-1), fadeMs);
  }, [isOpen]);
}

function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => watchers.delete(watcher);
}
const isAnyOpen = () => openLayers > 0;

/** True while a dialog has to wait: iOS never shows one that opens beside another window, or before that has faded. */
export const useIsLayerOpen = (): boolean => useSyncExternalStore(watch, isAnyOpen, isAnyOpen);
